import { StyleSheet, View } from 'react-native';
import type { DetailedSku, GoodsVO } from '~/api/records/goods';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { TYkit } from '~/tykit/biz/TYkit';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { Text } from '~/tykit/Text';
import { DetailRow } from './DetailRow';
import { promotionsOf, promotionTag } from './promotions';

interface GoodsDetailPromotionProps {
  sku?: DetailedSku;
  goods?: GoodsVO;
  /** Opens the panel with more about the promotions. */
  onPress: () => void;
}

/** The promotions in which the goods take part. */
export function GoodsDetailPromotion({ sku, goods, onPress }: GoodsDetailPromotionProps) {
  const promotions = promotionsOf(sku);
  if (!promotions.length) return null;
  // Virtual goods can't be collected to reach a threshold. For them the panel opens only if coupons are returned.
  const isOpen =
    !TYkit.isVirtualGoods(goods?.goodsType) ||
    promotions.some(({ marketingType }) => marketingType === MarketingTypeEnum.FullCoupon);
  return (
    <DetailRow label="促销" onPress={isOpen ? onPress : undefined}>
      <View style={{ gap: 6 }}>
        {promotions.map((label) => (
          <View key={`${label.marketingType}${label.marketingId}`} style={styles.line}>
            <KitLabel name={promotionTag(label)} />
            <Text numberOfLines={1} style={{ flex: 1 }}>
              {label.marketingDesc}
            </Text>
          </View>
        ))}
      </View>
    </DetailRow>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center' } });
