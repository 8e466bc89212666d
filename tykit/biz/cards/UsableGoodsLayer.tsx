import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';
import type { SplitGoodsLine } from '../checkout/cardSplit';
import { GoodsRow } from '../checkout/GoodsLines';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';

/** Groups the goods by store. Within a store, goods bought at a special price come last. */
function byStore(lines: readonly SplitGoodsLine[]) {
  const ids = [...new Set(lines.map(({ storeInfo }) => String(storeInfo.storeId)))];
  return ids.map((id) => {
    const storeLines = lines.filter(({ storeInfo }) => String(storeInfo.storeId) === id);
    return [...storeLines.filter((line) => !line.isPreferential), ...storeLines.filter((line) => line.isPreferential)];
  });
}

const lineOf = ({ skuId, skuName = '', specDetails, pic, num, price, isPreferential }: SplitGoodsLine) => ({
  ...{ skuId, skuName, specDetails, pic, num, price, isPreferential },
  splitPrice: price,
});

/** Shows the goods of an order that a card may pay for. It is closed while there are none. */
export function UsableGoodsLayer({ lines, onClose }: { lines: readonly SplitGoodsLine[]; onClose: () => void }) {
  return (
    <BottomPanel title="可用商品" visible={lines.length > 0} onClose={onClose}>
      {byStore(lines).map((goods) => (
        <View key={String(goods[0]?.storeInfo.storeId)} style={styles.store}>
          <View style={styles.head}>
            {Boolean(goods[0]?.storeInfo.isSelf) && <SelfSalesLabel />}
            <Text numberOfLines={1}>{goods[0]?.storeInfo.storeName}</Text>
          </View>
          {goods.map((line, at) => (
            <GoodsRow key={at} line={lineOf(line)} />
          ))}
        </View>
      ))}
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  store: { borderRadius: look.radius, backgroundColor: look.card },
  head: { padding: look.edge, paddingBottom: 4, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
