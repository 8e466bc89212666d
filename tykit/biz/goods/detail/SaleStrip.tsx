import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface SaleStripProps {
  /** The activity in a word, large. */
  title?: string;
  /** More about it, behind the title. */
  children?: ReactNode;
  /** What the time counts to. */
  caption?: string;
  countDown?: ReactNode;
  /** Under the time. */
  note?: string;
  colors?: readonly [string, string];
  /** Nothing is left. */
  isOver?: boolean;
}

/** The band under the pictures that names the activity in which the goods are sold, and its time. */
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
