import { StyleSheet, View } from 'react-native';
import {
  type DetailedSku,
  type GoodsInfoSpecDetailRelVO,
  type GoodsVO,
  SaleType,
  ThirdPlatformType,
} from '~/api/records/goods';
import { jdImage } from '~/tykit/image/jdImage';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { DetailRow } from './DetailRow';

const SHOWN = 5;

interface GoodsDetailSpecProps {
  sku: DetailedSku;
  goods?: GoodsVO;
  /** All SKUs of wholesale goods. */
  skus: readonly DetailedSku[];
  relations: readonly GoodsInfoSpecDetailRelVO[];
  onPress: () => void;
}

/** One entry for each SKU. */
export function variantsOf(relations: readonly GoodsInfoSpecDetailRelVO[], sku: DetailedSku) {
  const ids = relations.map(({ goodsInfoId }) => String(goodsInfoId));
  const variants = relations.filter(({ goodsInfoId }, at) => ids.indexOf(String(goodsInfoId)) === at);
  return variants.length ? variants : [sku];
}

/** The displayed SKU. A tap opens the chooser with the others. */
export function GoodsDetailSpec({ sku, goods, skus, relations, onPress }: GoodsDetailSpecProps) {
  const isWholesale = goods?.saleType === SaleType.WHOLESALE;
  if (isWholesale ? skus.length <= 1 : !sku.specText) return null;
  const chosen = isWholesale ? `${skus.length}种` : sku.specText;
  if (sku.thirdPlatformType !== ThirdPlatformType.JD) {
    return (
      <DetailRow label="规格" onPress={onPress}>
        {chosen}
      </DetailRow>
    );
  }
  const variants = variantsOf(relations, sku);
  return (
    <DetailRow label="选择" onPress={onPress}>
      <View style={styles.pictures}>
        {variants.slice(0, SHOWN).map(({ goodsInfoId, goodsInfoImg }) => (
          <TYImage key={goodsInfoId} src={goodsInfoImg && jdImage(goodsInfoImg, 's80x80_')} style={styles.picture} />
        ))}
        <Text style={styles.chip}>{`共${variants.length}款`}</Text>
      </View>
      <Text numberOfLines={1} style={styles.chosen}>{`已选：${chosen}`}</Text>
    </DetailRow>
  );
}

const styles = StyleSheet.create({
  pictures: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  picture: { width: 32, height: 32, borderRadius: 4 },
  chip: {
    paddingHorizontal: 6,
    paddingVertical: 4,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    color: look.soft,
    backgroundColor: look.muted,
  },
  chosen: { marginTop: 6, fontSize: 12 },
});
