import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FitText } from '../FitText';
import { Icon } from '../Icon';
import { CountBadge } from '../labels/CountBadge';
import { look } from '../look';
import { type Drawing, Picture } from '../Picture';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface CardProps {
  title?: string;
  /** Shown next to the title. */
  beside?: ReactNode;
  /** Shown at the other end of the title's line. */
  right?: ReactNode;
  children: ReactNode;
}

/** A white block of a page, with an optional title. */
export const Card = ({ title, beside, right, children }: CardProps) => (
  <View style={styles.card}>
    {title && (
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {beside}
        <View style={{ flex: 1 }} />
        {right}
      </View>
    )}
    {children}
  </View>
);

/** A link from a card to the full list. */
export const More = ({ text, color = look.soft, onPress }: { text: string; color?: string; onPress: () => void }) => (
  <Tap label={text} reach={12} onPress={onPress} style={{ flexDirection: 'row', alignItems: 'center' }}>
    <Text style={{ fontSize: 12, color }}>{text}</Text>
    <Icon name="next" size={12} color={color} />
  </Tap>
);

export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

interface ItemProps {
  text: string;
  /** The number of items in a row. */
  perRow: number;
  onPress: () => void;
}

interface FigureProps extends Omit<ItemProps, 'onPress'> {
  value: string;
  color?: string;
  /** Without it the number can't be pressed. */
  onPress?: () => void;
}

/** All numbers of a row share one size, small enough for "1234.56" to fit with some space. */
const figureSize = (windowWidth: number, perRow: number) => Math.min(18, Math.floor(windowWidth / perRow / 4.8));

/** A number above its name. */
export function Figure({ text, perRow, onPress, value, color }: FigureProps) {
  const fontSize = figureSize(useWindowDimensions().width, perRow);
  const style = [styles.item, { width: `${100 / perRow}%` } as const];
  const figure = (
    <>
      <FitText style={[styles.value, { fontSize }, color !== undefined && { color }]}>{value}</FitText>
      <Text style={styles.note}>{text}</Text>
    </>
  );
  if (!onPress) return <View style={style}>{figure}</View>;
  return (
    <Tap label={`${text} ${value}`} onPress={onPress} style={style}>
      {figure}
    </Tap>
  );
}

/** A picture above its name. */
export const Entry = ({
  text,
  perRow,
  onPress,
  picture,
  count = 0,
}: ItemProps & { picture: Drawing | ReactNode; count?: number }) => (
  <Tap label={count ? `${text} ${count}` : text} onPress={onPress} style={[styles.item, { width: `${100 / perRow}%` }]}>
    <View>
      {typeof picture === 'string' ? <Picture of={picture as Drawing} size={28} /> : picture}
      <CountBadge count={count} style={styles.badge} />
    </View>
    <FitText style={{ fontSize: 12 }}>{text}</FitText>
  </Tap>
);

const styles = StyleSheet.create({
  card: { borderRadius: look.radius, backgroundColor: look.card, paddingVertical: 4 },
  head: { paddingHorizontal: look.edge, height: 40, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { fontSize: 16, fontWeight: '600' },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  item: { height: 64, alignItems: 'center', justifyContent: 'center', gap: 6 },
  value: { maxWidth: '88%', lineHeight: 24, fontWeight: '600' },
  note: { fontSize: 12, color: look.soft },
  badge: { top: -6, left: 18 },
});
