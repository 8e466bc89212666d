import { type DetailedSku, type GoodsVO, SaleType } from '~/api/records/goods';
import { getMarketingFull, type MarketingPluginLabelVO, MarketingTypeEnum } from '~/tykit/biz/price/marketing';

const { FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice, Preferential, FullCoupon } = MarketingTypeEnum;

const TAGS: Record<number, string> = {
  [FullReduction]: '满减',
  [FullFold]: '满折',
  [FullGift]: '满赠',
  [FinalPrice]: '一口价优惠',
  [Preferential]: '加价购',
  [FullCoupon]: '满返',
};

/** A short name for a promotion. */
export const promotionTag = ({ marketingType = -1, marketingDesc = '' }: MarketingPluginLabelVO): string =>
  marketingType === SecondHalfPrice ? marketingDesc : (TAGS[marketingType] ?? '');

type Labels = readonly MarketingPluginLabelVO[];

/** Promotions come in a list of their own, or only among the other labels. */
const labelsOf = ({ marketingLabels, marketingPluginLabels }: DetailedSku): Labels =>
  marketingLabels?.length ? marketingLabels : getMarketingFull(marketingPluginLabels);

const onePerPromotion = (labels: Labels): MarketingPluginLabelVO[] => {
  const ids = labels.map(({ marketingId }) => String(marketingId));
  return labels.filter(({ marketingId }, at) => marketingId && ids.indexOf(String(marketingId)) === at);
};

/** The promotions that the row of a SKU shows, in its order. */
export const promotionsOf = (sku?: DetailedSku): MarketingPluginLabelVO[] => getMarketingFull(sku && labelsOf(sku));
/** The promotions of a SKU, sorted by type. */
export const marketOne = (sku: DetailedSku): MarketingPluginLabelVO[] =>
  labelsOf(sku).toSorted((a, b) => (a.marketingType ?? 0) - (b.marketingType ?? 0));
export const marketAllByOne = (sku?: DetailedSku): MarketingPluginLabelVO[] =>
  sku ? onePerPromotion(marketOne(sku)) : [];
/** The promotions of several SKUs, each listed once. */
export const marketAll = (skus: readonly DetailedSku[]): MarketingPluginLabelVO[] =>
  onePerPromotion(skus.flatMap(labelsOf));

/** The promotions of the displayed SKU, or of all SKUs of wholesale goods. */
export const promotionsOfPage = (goods?: GoodsVO, sku?: DetailedSku, skus: readonly DetailedSku[] = []) =>
  goods?.saleType === SaleType.RETAIL ? marketAllByOne(sku) : marketAll(skus);
