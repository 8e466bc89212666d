import { StyleSheet, View } from 'react-native';
import { Text } from '~/tykit/Text';

/** The server's status of goods. 0: can be bought, 1: sold out, any other value: no longer available. */
export type GoodsStatus = number;

const SOLD_OUT = 1;

export const isInvalid = (status?: GoodsStatus): boolean => Boolean(status) && status !== SOLD_OUT;

/** The cart's text for each status. Lists only distinguish sold-out goods from those that are no longer available. */
export const statusTexts: Record<number, string | undefined> = { 1: '缺货', 2: '失效', 3: '无购买权限', 4: '商品无货' };

interface StatusCoverProps {
  status?: GoodsStatus;
  text?: string;
}

/** A cover over the picture of goods that can't be bought. */
export function StatusCover({ status, text = isInvalid(status) ? '失效' : '缺货' }: StatusCoverProps) {
  if (!status) return null;
  return (
    <View pointerEvents="none" style={styles.cover}>
      <View style={styles.disc}>
        <Text style={[styles.text, text.length > 2 && { fontSize: 10 }]}>{text}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    padding: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.85)',
  },
  text: { fontSize: 12, textAlign: 'center' },
});
