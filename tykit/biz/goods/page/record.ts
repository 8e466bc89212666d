import {
  type DetailedSku,
  type MarketingPluginLabelVO,
  SaleType,
  type SkuDetail,
  type SpuSpec,
} from '~/api/records/goods';
import { isSameId } from '~/core/util/sameId';
import { timeOf } from '~/tykit/biz/choose/spu/phases';
import { chooserPart, type SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import type { GoodsPageState } from './state';

/** Pictures of other SKUs are added up to this number. */
const MOST_PICTURES = 10;

/** The server's record of a SKU with all of its goods. Each way of selling adds fields of its own. */
export type PageRecord = SkuDetail & Pick<SpuContext, 'wholesaleSkus'>;

/** The specs of a record that holds every SKU. */
export const specsIn = ({ goodsSpecs, goodsSpecDetails, goodsInfos = [] }: PageRecord): SpuSpec => ({
  goodsSpecList: goodsSpecs,
  goodsSpecDetailList: goodsSpecDetails,
  goodsInfoSpecDetailRelList: goodsInfos.flatMap(({ goodsInfoId, mockSpecDetailIds = [] }) =>
    mockSpecDetailIds.map((specDetailId) => ({ goodsInfoId, specDetailId })),
  ),
});

/**
 * The pictures of the goods, without duplicates. A retail SKU's own picture comes first. Pictures of the other SKUs are
 * added, up to ten in all, for goods without specs, and for wholesale goods whose record holds every SKU.
 */
export function galleryOf(record: PageRecord, sku?: DetailedSku, holdsAllSkus = false): string[] {
  const { goods, goodsSpecDetails, goodsInfos = [] } = record;
  const isByBatch = goods?.saleType === SaleType.WHOLESALE;
  const pictures = (record.images ?? []).flatMap(({ artworkUrl }) => artworkUrl || []);
  const first = goods?.saleType === SaleType.RETAIL && sku?.goodsInfoImg;
  const gallery = first ? [first, ...pictures] : isByBatch || goods?.saleType === SaleType.RETAIL ? pictures : [];
  const fillsUp = !goodsSpecDetails || (holdsAllSkus && isByBatch);
  const ofSkus = fillsUp ? goodsInfos.flatMap(({ goodsInfoImg }) => goodsInfoImg || []) : [];
  return [...new Set([...gallery, ...ofSkus])].slice(0, Math.max(MOST_PICTURES, gallery.length));
}

/** The names of a SKU's spec values, in the order of the values. */
const specTextOf = ({ mockSpecDetailIds = [] }: DetailedSku, values: NonNullable<PageRecord['goodsSpecDetails']>) =>
  values
    .filter(({ specDetailId }) => mockSpecDetailIds.some((id) => isSameId(id, specDetailId)))
    .map(({ detailName }) => detailName)
    .join(' ');

const RUSHES: (number | undefined)[] = [
  MarketingTypeEnum.FlashSale,
  MarketingTypeEnum.SnapUp,
  MarketingTypeEnum.Groupon,
];

/** Separates an activity that has not begun yet: the page announces it, but its price doesn't hold yet. */
export function splitLabels(labels: readonly MarketingPluginLabelVO[] | undefined, now: number) {
  const isAhead = ({ marketingType, startTime }: MarketingPluginLabelVO) =>
    RUSHES.includes(marketingType) && timeOf(startTime) > now;
  return {
    preMarketing: labels?.find(isAhead),
    marketingPluginLabels: labels?.filter((label) => !isAhead(label)),
  };
}

/** The coupons for any of the SKUs, without duplicates. */
const couponsOf = (skus: readonly DetailedSku[]) =>
  skus
    .flatMap(({ couponLabels = [] }) => couponLabels)
    .filter(({ couponInfoId }, at, all) => all.findIndex((label) => isSameId(label.couponInfoId, couponInfoId)) === at);

interface PageQuestion {
  skuId: string;
  now: number;
  /** The record holds every SKU as it is sold. Otherwise the displayed SKU gets the price for this buyer. */
  holdsAllSkus?: boolean;
}

/** The page's state for a SKU, from its record and its goods' specs. Without the specs the buyer can't choose yet. */
export function pageOf(
  record: PageRecord,
  { skuId, now, holdsAllSkus }: PageQuestion,
  specs?: SpuSpec,
): Partial<GoodsPageState> | undefined {
  const named =
    record.goodsInfo ??
    record.goodsInfos?.find(({ goodsInfoId }) => isSameId(goodsInfoId, skuId)) ??
    (holdsAllSkus ? record.goodsInfos?.find(({ addedFlag }) => addedFlag === 1) : undefined);
  if (!record.goods || !named) return undefined;
  const { preMarketing, marketingPluginLabels } = splitLabels(named.marketingPluginLabels, now);
  const sku = { ...named, marketingPluginLabels };
  const detail = { ...record, goodsInfo: sku, wholesaleSkus: record.wholesaleSkus ?? record.goodsInfos };
  const { goodsInfos, ...chooser } = chooserPart(detail, specs ?? {});
  const values = chooser.goodsSpecDetails ?? record.goodsSpecDetails;
  const offered = holdsAllSkus && record.goodsInfos?.length ? record.goodsInfos : goodsInfos;
  // The server may say only for the displayed SKU whether it is available at the address.
  const { isShowTips, showTipsText } = named;
  const skus = offered.map((one) => ({
    ...one,
    ...(values?.length && { specText: specTextOf(one, values) }),
    ...(isShowTips !== undefined && isSameId(one.goodsInfoId, named.goodsInfoId) && { isShowTips, showTipsText }),
  }));
  const goodsInfo = skus.find(({ goodsInfoId }) => isSameId(goodsInfoId, sku.goodsInfoId)) ?? skus[0] ?? sku;

  const images = galleryOf(record, sku, holdsAllSkus);
  const isByBatch = holdsAllSkus && record.goods.saleType === SaleType.WHOLESALE;
  const texts = (record.goodsTabRelas ?? []).filter(({ tabDetail }) => tabDetail);
  return {
    skuId: goodsInfo.goodsInfoId,
    goods: record.goods,
    goodsInfo,
    goodsInfos: skus,
    preMarketing,
    goodsSpecs: chooser.goodsSpecs ?? [],
    goodsInfoSpecDetailRelList: chooser.goodsInfoSpecDetailRelList ?? [],
    goodsIntervalPrices: record.goodsIntervalPrices ?? [],
    images,
    topBtnKey: record.goods.goodsVideo && !images.length ? 1 : 0,
    couponLabels: isByBatch ? couponsOf(skus) : (sku.couponLabels ?? []),
    storeGoodsTabs: (record.storeGoodsTabs ?? []).filter(({ tabId }) =>
      texts.some((text) => isSameId(text.tabId, tabId)),
    ),
    storeGoodsTabContent: texts,
    spuContext: specs && {
      ...detail,
      ...chooser,
      images: record.images?.filter(({ artworkUrl }) => artworkUrl),
      skuId: goodsInfo.goodsInfoId,
      goodsInfos: skus,
      goodsInfo,
    },
  };
}
