import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** A white card for related content on the page of goods. */
export const DetailCard = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.card, style]}>{children}</View>
);

interface DetailRowProps {
  label: string;
  /** Without this function the row can't be pressed. */
  onPress?: () => void;
  /** A text, or the views that replace it. */
  children: ReactNode;
}

/** A row with one fact about the goods. A tap shows more about it. */
export function DetailRow({ label, onPress, children }: DetailRowProps) {
  return (
    <Tap label={label} disabled={!onPress} onPress={onPress} style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.content}>
        {typeof children === 'string' ? <Text numberOfLines={1}>{children}</Text> : children}
      </View>
      {onPress && <Icon name="next" size={16} color={look.soft} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: look.edge,
    paddingHorizontal: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  row: { minHeight: 48, paddingVertical: 10, flexDirection: 'row', alignItems: 'center' },
  label: { width: 44, color: look.soft },
  content: { flex: 1, marginRight: 4 },
});
