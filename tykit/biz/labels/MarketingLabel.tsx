import { StyleSheet, View } from 'react-native';
import type { GoodsLabelVO } from '~/api/records/discovery';
import { hooks } from '~/core/hooks';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { getMarketing, type MarketingPluginLabelVO, MarketingTypeEnum } from '../price/marketing';
import { goodsLabelNames, type Promotions, promotionTags } from './tags';

interface MarketingLabelProps extends Promotions {
  goodsLabel?: readonly GoodsLabelVO[];
  /** The tags are in a list with one product per row. */
  listView?: boolean;
  pluginType?: number;
  showSellLabel?: boolean;
  showGoodsLabel?: boolean;
}

/** The tags under a product's name: the operator's labels, then the promotions. */
export function MarketingLabel({
  goodsLabel,
  listView,
  pluginType = 0,
  showSellLabel = true,
  showGoodsLabel = true,
  ...promotions
}: MarketingLabelProps) {
  const icon = hooks.cbIcon(pluginType);
  const names = showGoodsLabel ? goodsLabelNames(goodsLabel) : [];
  const tags = showSellLabel ? promotionTags(promotions) : [];
  // An empty row would still leave a gap.
  if (!icon && !names.length && !tags.length) return null;
  return (
    <View style={[styles.row, listView && { marginTop: 2 }]}>
      {icon}
      {names.map((name, at) => (
        <KitLabel key={at} type="red" name={name} />
      ))}
      {tags.map((text) => (
        <KitLabel key={text} name={text} />
      ))}
      <LinearGradient {...fade} style={styles.fade} />
    </View>
  );
}

interface GoodsItemMarketingLabelsProps {
  marketingLabels?: readonly MarketingPluginLabelVO[];
  goodsLabel?: readonly GoodsLabelVO[];
  listView?: boolean;
}

/** `MarketingLabel` for goods whose activities and prices come in one list. */
export function GoodsItemMarketingLabels({ marketingLabels, ...props }: GoodsItemMarketingLabelsProps) {
  const groupon = getMarketing(marketingLabels, MarketingTypeEnum.Groupon);
  const coupon = getMarketing(marketingLabels, MarketingTypeEnum.Coupon);
  return (
    <MarketingLabel
      {...props}
      marketingLabels={marketingLabels}
      grouponLabel={groupon ? { grouponActivityId: String(groupon.marketingId) } : undefined}
      couponLabels={coupon ? [{ couponActivityId: String(coupon.marketingId) }] : undefined}
    />
  );
}

const fade = gradient('rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 1)');

const styles = StyleSheet.create({
  // One line high: tags that don't fit wrap to a hidden second line.
  row: { flexDirection: 'row', flexWrap: 'wrap', maxHeight: 14, paddingRight: 2, overflow: 'hidden' },
  fade: { position: 'absolute', right: 0, width: 2, height: '100%' },
});
