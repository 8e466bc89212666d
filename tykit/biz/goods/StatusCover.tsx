import { StyleSheet, View } from 'react-native';
import { Text } from '../../Text';

/** The server's word on whether goods can be bought: 0 yes, 1 sold out, anything else: no longer. */
export type GoodsStatus = number | null;

const SOLD_OUT = 1;

export const isInvalid = (status?: GoodsStatus): boolean => Boolean(status) && status !== SOLD_OUT;

/** Lies over the picture of goods that can't be bought. */
export function StatusCover({ status }: { status?: GoodsStatus }) {
  if (!status) return null;
  return (
    <View pointerEvents="none" style={styles.cover}>
      <View style={styles.disc}>
        <Text style={styles.text}>{isInvalid(status) ? '失效' : '缺货'}</Text>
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
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.85)',
  },
  text: { fontSize: 12 },
});
