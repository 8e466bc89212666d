import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface SaleStripProps {
  /** The name of the activity, in large type. */
  title?: string;
  /** Further content, after the title. */
  children?: ReactNode;
  /** The event to which the countdown runs. */
  caption?: string;
  countDown?: ReactNode;
  /** Shown under the countdown. */
  note?: string;
  colors?: readonly [string, string];
  /** The goods are sold out. */
  isOver?: boolean;
}

/** The strip under the pictures: the activity in which the goods are sold, and its countdown. */
export function SaleStrip({
  title,
  children,
  caption,
  countDown,
  note,
  colors = theme.getLinearColor(),
  isOver,
}: SaleStripProps) {
  const onTheme = { color: theme.getThemeTextColor() };
  return (
    <LinearGradient {...gradient(...colors)} style={[styles.strip, isOver && { opacity: 0.4 }]}>
      {title ? <Text style={[styles.title, onTheme]}>{title}</Text> : null}
      {children}
      <View style={styles.time}>
        {caption ? <Text style={[{ fontSize: 10 }, onTheme]}>{caption}</Text> : null}
        {countDown}
        {note ? <Text style={[{ fontSize: 10 }, onTheme]}>{note}</Text> : null}
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  strip: {
    minHeight: 52,
    paddingHorizontal: look.edge,
    paddingVertical: 6,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { fontSize: 20, fontWeight: '700' },
  time: { flex: 1, alignItems: 'flex-end', gap: 3 },
});
