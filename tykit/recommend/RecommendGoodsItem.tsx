import { StyleSheet, View } from 'react-native';
import { AddCart } from '../buttons/AddCart';
import { TYImage } from '../image/TYImage';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { look } from '../look';
import { Price } from '../price/Price';
import { Tap } from '../Tap';
import { Text } from '../Text';
import type { RecommendedGoods } from './webapi';

interface RecommendGoodsItemProps {
  goods: RecommendedGoods;
  /** Of the card; its picture is a square. */
  width: number;
  onPress: () => void;
  onAdd: () => void;
}

/** A card of recommended goods. Goods that are delivered can be put into the cart from it. */
export function RecommendGoodsItem({ goods, width, onPress, onAdd }: RecommendGoodsItemProps) {
  const { goodsInfoName = '', goodsInfoId, goodsId } = goods;
  return (
    <View style={[styles.card, { width }]}>
      <Tap label={goodsInfoName} onPress={onPress}>
        <TYImage src={goods.goodsImg || goods.goodsInfoImg} style={{ width, height: width }} />
        <Text numberOfLines={2} style={styles.name}>
          {goods.companyType === 0 && <SelfSalesLabel />}
          {goodsInfoName}
        </Text>
      </Tap>
      <View style={styles.bottom}>
        <Price price={goods.marketPrice} buyPoint={goods.buyPoint} color={{ color: look.ink }} />
        {goods.goodsType === 0 && (
          <AddCart disableAdd={false} skuId={goodsInfoId} goodsId={goodsId} spuAddCartFunc={onAdd} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 6, overflow: 'hidden', backgroundColor: look.card },
  name: { height: 37, marginTop: 6, marginHorizontal: 8, fontSize: 12, lineHeight: 18 },
  bottom: {
    height: 34,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
