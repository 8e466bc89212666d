import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import { storeLabelOf } from '~/tykit/biz/goods/facts';
import { openGoods } from '~/tykit/biz/goods/open';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { useOffer } from '~/tykit/biz/price/offer';
import { Price } from '~/tykit/biz/price/Price';
import { AddCart } from '~/tykit/buttons/AddCart';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Goods in a narrow card, beside the column of categories. */
export const GoodsCard = memo(({ goods, onAdd }: { goods: ListedSku; onAdd: (skuId: string) => void }) => {
  const { goodsInfoId, goodsInfoName = '', isJDLogistics } = goods;
  const label = storeLabelOf(goods, false);
  const { price, isFrom } = useOffer(goods, 'list');
  return (
    <View style={styles.card}>
      <Tap label={goodsInfoName} onPress={() => openGoods(goods)} style={styles.row}>
        <TYImage src={goods.goodsInfoImg} resizeMode="cover" style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {label && <SelfSalesLabel {...label} />}
            {goodsInfoName}
          </Text>
          <Text numberOfLines={1} style={styles.spec}>
            {goods.specText}
          </Text>
          <Price price={price} isFrom={isFrom} buyPoint={goods.buyPoint} boxStyle={{ marginTop: 'auto' }} />
          <View style={{ alignSelf: 'flex-start' }}>
            <KitLabel name={isJDLogistics ? '京东物流' : '第三方物流'} type={isJDLogistics ? 'red' : 'other'} />
          </View>
        </View>
      </Tap>
      <AddCart disableAdd={false} skuId={goodsInfoId} spuAddCartFunc={onAdd} style={styles.add} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { backgroundColor: look.card },
  row: { padding: look.gap, flexDirection: 'row', gap: look.gap },
  picture: { width: 100, height: 100, borderRadius: 6, backgroundColor: look.ground },
  texts: { flex: 1, minHeight: 100, gap: 2 },
  spec: { fontSize: 12, color: look.soft },
  add: { position: 'absolute', right: look.edge, bottom: look.edge },
});
