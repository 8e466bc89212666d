import { StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import type { RecommendedGoods } from '~/api/records/recommendations';
import { AddCart } from '~/tykit/buttons/AddCart';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { useOffer } from '../price/offer';
import { Price } from '../price/Price';

interface RecommendGoodsItemProps {
  goods: RecommendedGoods;
  /** Width of the card and its square picture. */
  width: number;
  onPress: () => void;
  onAdd: () => void;
}

/** A card of recommended goods. Goods with a delivery have a cart button. */
export function RecommendGoodsItem({ goods, width, onPress, onAdd }: RecommendGoodsItemProps) {
  const { goodsInfoName = '', goodsInfoId, goodsId, buyPoint } = goods;
  const { price, isFrom } = useOffer(goods);
  return (
    <View style={[styles.card, { width }]}>
      <Tap label={goodsInfoName} onPress={onPress}>
        <TYImage src={goods.goodsImg || goods.goodsInfoImg} style={{ width, height: width }} />
        <Text numberOfLines={2} style={styles.name}>
          {goods.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          {goodsInfoName}
        </Text>
      </Tap>
      <View style={styles.bottom}>
        <Price
          price={price}
          isFrom={isFrom}
          buyPoint={buyPoint}
          color={{ color: look.ink }}
          boxStyle={{ maxWidth: '100%' }}
        />
        {goods.goodsType === 0 && (
          <View style={styles.add}>
            <AddCart disableAdd={false} skuId={goodsInfoId} goodsId={goodsId} spuAddCartFunc={onAdd} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 6, overflow: 'hidden', backgroundColor: look.card },
  name: { height: 37, marginTop: 6, marginHorizontal: 8, fontSize: 12, lineHeight: 18 },
  // If the price takes the whole width, the cart button moves below it.
  bottom: {
    minHeight: 34,
    paddingLeft: 8,
    paddingRight: 4,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
  },
  add: { marginLeft: 'auto' },
});
