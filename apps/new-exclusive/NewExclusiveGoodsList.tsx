import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NewcomerOffers } from '~/api/records/coupons';
import type { ListedSku } from '~/api/records/discovery';
import { theme } from '~/core/theme';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { only } from '~/tykit/biz/goods/columns';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { openGoods } from '~/tykit/biz/goods/open';
import { loadDisplayField } from '~/tykit/biz/goods/settings';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface NewExclusiveGoodsListProps {
  goods: NewcomerOffers['goods'];
  /** 0: rows, 1: cards side by side; otherwise cards with only the price. */
  layout: number;
  onAdd: (sku: ListedSku) => void;
  onShare: (sku: ListedSku) => void;
}

const BRIEF = only('price', 'self_label', 'shopping_cart');

/** Goods for new buyers. Distributors can share them. */
export function NewExclusiveGoodsList({ goods, layout, onAdd, onShare }: NewExclusiveGoodsListProps) {
  const [displayField, setDisplayField] = useState<readonly number[]>();
  useEffect(() => void loadDisplayField().then(setDisplayField), []);
  const stroke = gradient('rgba(255, 255, 255, 0)', theme.getThemeColor());
  return (
    <>
      <View style={styles.head}>
        <LinearGradient {...stroke} style={styles.stroke} />
        <Text style={styles.title}>新人专享优惠</Text>
        <LinearGradient {...stroke} colors={[...stroke.colors].reverse() as [string, string]} style={styles.stroke} />
      </View>
      <View style={layout ? styles.cards : styles.rows}>
        {goods.map(({ goodsInfo, ...row }) => {
          const sku = goodsInfo ?? row;
          return (
            <GoodsItem
              key={sku.goodsInfoId}
              goods={sku}
              form={layout ? 'card' : 'row'}
              displayField={layout > 1 ? BRIEF : displayField}
              tellsSales
              isDistributor={isDistributor()}
              onPress={openGoods}
              onAdd={onAdd}
              onShare={onShare}
            />
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: look.gap },
  stroke: { width: 40, height: 2 },
  title: { fontSize: 16, fontWeight: '500' },
  rows: { paddingVertical: 6, backgroundColor: look.card },
  cards: {
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: look.edge,
  },
});
