import { StyleSheet, View } from 'react-native';
import type { ResoldSku } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { addZero } from '~/core/util/format';
import { commissionOf } from '~/tykit/biz/goods/commission';
import { useOffer } from '~/tykit/biz/price/offer';
import { Price } from '~/tykit/biz/price/Price';
import { KitButton } from '~/tykit/buttons/KitButton';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface MatterGoodsProps {
  goods: ResoldSku;
  onShare: (goods: ResoldSku) => void;
}

/** The goods that a text promotes, with the distributor's commission. */
export function MatterGoods({ goods, onShare }: MatterGoodsProps) {
  const { goodsInfoId: skuId, goodsInfoName = '', goodsInfoImg, stock } = goods;
  const { price } = useOffer(goods);
  return (
    <View style={styles.card}>
      <Tap
        label={goodsInfoName}
        onPress={() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
        style={styles.goods}
      >
        <TYImage src={goodsInfoImg} style={styles.picture} />
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={1}>{goodsInfoName}</Text>
          <Price price={price} buyPoint={goods.buyPoint} />
        </View>
      </Tap>
      <KitButton size="middle" disabled={!stock} onPress={() => onShare(goods)}>
        {`分享赚${addZero(commissionOf(goods))}元`}
      </KitButton>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: look.gap,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
    borderRadius: 4,
    backgroundColor: look.ground,
  },
  goods: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  picture: { width: 48, height: 48, borderRadius: 4 },
});
