import { StyleSheet, View } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import type { PayingMemberLevelVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { celebrate } from '~/tykit/biz/cart/added';
import { purchaseNumAdd } from '~/tykit/biz/cart/customerCart';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { RecommendBannerTitle } from '~/tykit/biz/recommend/RecommendBannerTitle';
import { ListNoMore } from '~/tykit/list/ListNoMore';
import { look } from '~/tykit/look';

async function add({ goodsInfoId, goodsInfoImg: picture }: ListedSku): Promise<void> {
  const answer = await purchaseNumAdd(goodsInfoId, 1);
  if (succeeded(answer)) celebrate([goodsInfoId], { picture, count: 1 });
  else tipFailure(answer);
}

/** Goods for which the membership pays off. */
export function RecommendedGoods({ level: { payingMemberRecommendRelVOS = [] } }: { level: PayingMemberLevelVO }) {
  const goods = payingMemberRecommendRelVOS.flatMap(({ goodsInfoVO }) => goodsInfoVO ?? []);
  if (!goods.length) return null;
  return (
    <View style={{ marginTop: 16 }}>
      <RecommendBannerTitle title="为您推荐" />
      <View style={styles.cards}>
        {goods.map((sku) => (
          <GoodsItem
            key={sku.goodsInfoId}
            goods={sku}
            form="card"
            tellsMembership
            onPress={({ goodsInfoId: skuId }) => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
            onAdd={(added) => void add(added)}
          />
        ))}
      </View>
      <ListNoMore />
    </View>
  );
}

const styles = StyleSheet.create({
  cards: {
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 10,
  },
});
