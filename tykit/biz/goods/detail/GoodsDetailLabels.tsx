import { StyleSheet, View } from 'react-native';
import type { GoodsVO } from '~/api/records/goods';
import { CrossBorderIcon } from '~/tykit/biz/labels/CrossBorderIcon';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

/** The labels that the mall sets on goods. In a flash sale there are none. */
export function GoodsDetailLabels({ goods, flashsaleGoodsFlag }: { goods?: GoodsVO; flashsaleGoodsFlag?: boolean }) {
  if (flashsaleGoodsFlag) return null;
  const labels = (goods?.goodsLabelList ?? [])
    .filter(({ labelVisible }) => labelVisible)
    .toSorted((a, b) => (a.labelSort ?? 0) - (b.labelSort ?? 0));
  return (
    <View style={styles.row}>
      <CrossBorderIcon />
      {labels.map(({ labelName }, at) => (
        <LinearGradient key={at} {...red} style={styles.badge}>
          <Text style={styles.text}>{labelName}</Text>
        </LinearGradient>
      ))}
    </View>
  );
}

const red = gradient('#FF6666', '#FF0A0A');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  badge: { height: 14, paddingHorizontal: 4, borderRadius: 2, justifyContent: 'center' },
  text: { fontSize: 10, lineHeight: 14, fontWeight: '500', color: '#FFFFFF' },
});
