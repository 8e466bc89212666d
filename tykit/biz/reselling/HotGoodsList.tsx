import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

interface HotGoodsListProps<Goods> {
  /** Undefined until they are loaded. */
  goods?: readonly Goods[];
  renderGoods: (goods: Goods) => ReactNode;
}

/** Popular goods that the customer can share. */
export const HotGoodsList = <Goods extends ListedSku>({ goods, renderGoods }: HotGoodsListProps<Goods>) =>
  goods ? (
    <View>
      <Text style={styles.title}>热销商品</Text>
      {goods.length === 0 && <TYEmpty emptyImg="goods" desc="暂无热销商品" marginTop={500} />}
      <View style={styles.card}>
        {goods.map((sku) => (
          <View key={sku.goodsInfoId}>{renderGoods(sku)}</View>
        ))}
      </View>
    </View>
  ) : null;

const styles = StyleSheet.create({
  title: { marginVertical: look.edge, fontSize: 16, fontWeight: '600', textAlign: 'center' },
  card: { borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
});
