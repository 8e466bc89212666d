import type { DetailedSku, MarketingPluginLabelVO, SkuDetail, SpuSpec } from '../../../api/records/goods';
import type { PointsGoodsVO } from '../../../api/records/membership';
import { timeOf } from '../../../tykit/biz/choose/spu/phases';
import { chooserPart, type SpuContext } from '../../../tykit/biz/choose/spu/spuContext';
import { MarketingTypeEnum } from '../../../tykit/biz/price/marketing';
import type { DetailState } from '../state';

const WHOLESALE = 0;
const RETAIL = 1;
const MOST_PICTURES = 10;

/** A SKU with all of its goods, as the server sends it; in the points mall with what each costs there. */
export type PageRecord = SkuDetail & Pick<SpuContext, 'wholesaleSkus'> & { pointsGoodsList?: PointsGoodsVO[] };

export const isSameId = (a: unknown, b: unknown): boolean => String(a ?? '') === String(b ?? '');

/** The pictures of the goods; of a retail SKU its own one first. Goods that tell no specs show those of their SKUs too. */
export function galleryOf({ goods, images, goodsInfos, goodsSpecDetails }: PageRecord, sku?: DetailedSku): string[] {
  const pictures = (images ?? []).flatMap(({ artworkUrl }) => artworkUrl || []);
  const own = sku?.goodsInfoImg;
  const gallery =
    goods?.saleType === RETAIL
      ? [...(own ? [own] : []), ...pictures.filter((picture) => picture !== own)]
      : goods?.saleType === WHOLESALE
        ? pictures
        : [];
  const ofSkus = goodsSpecDetails ? [] : (goodsInfos ?? []).flatMap(({ goodsInfoImg }) => goodsInfoImg || []);
  return [...gallery, ...ofSkus].slice(0, MOST_PICTURES);
}

/** The names of a SKU's spec values, in the order of the values. */
const specTextOf = ({ mockSpecDetailIds = [] }: DetailedSku, values: NonNullable<PageRecord['goodsSpecDetails']>) =>
  values
    .filter(({ specDetailId }) => mockSpecDetailIds.some((id) => isSameId(id, specDetailId)))
    .map(({ detailName }) => detailName)
    .join(' ');

/** The codes that decide how goods are shown and sold. The server may write them as text. */
const GOODS_CODES = ['saleType', 'goodsType', 'priceType'] as const;
const SKU_CODES = [
  'priceType',
  'thirdPlatformType',
  'isBuyCycle',
  'addedFlag',
  'vendibility',
  'goodsStatus',
  'isShowTips',
] as const;

function withNumbers<Key extends string, Holder extends { [K in Key]?: number | null }>(
  record: Holder,
  keys: readonly Key[],
): Holder {
  const codes = keys.filter((key) => record[key] != null).map((key) => [key, Number(record[key])]);
  return { ...record, ...Object.fromEntries(codes) };
}

const RUSHES: (number | undefined)[] = [
  MarketingTypeEnum.FlashSale,
  MarketingTypeEnum.SnapUp,
  MarketingTypeEnum.Groupon,
];

/** An activity that is still to begin is announced. Until then it makes no price. */
export function splitLabels(labels: readonly MarketingPluginLabelVO[] | undefined, now: number) {
  const isAhead = ({ marketingType, startTime }: MarketingPluginLabelVO) =>
    RUSHES.includes(marketingType) && timeOf(startTime) > now;
  return {
    preMarketing: labels?.find(isAhead),
    marketingPluginLabels: labels?.filter((label) => !isAhead(label)),
  };
}

/** The page's state for a SKU, out of its record and the specs of its goods. Without the specs nothing can be chosen yet. */
export function pageOf(
  given: PageRecord,
  question: { skuId: string; pointsGoodsId?: string | null; now: number },
  specs?: SpuSpec,
): Partial<DetailState> | undefined {
  const { skuId, pointsGoodsId, now } = question;
  const named = given.goodsInfo ?? given.goodsInfos?.find(({ goodsInfoId }) => isSameId(goodsInfoId, skuId));
  if (!given.goods || !named) return undefined;
  const found = withNumbers(named, SKU_CODES);
  const record = {
    ...given,
    goods: withNumbers(given.goods, GOODS_CODES),
    goodsInfos: given.goodsInfos?.map((one) => withNumbers(one, SKU_CODES)),
    wholesaleSkus: given.wholesaleSkus?.map((one) => withNumbers(one, SKU_CODES)),
  };

  const { preMarketing, marketingPluginLabels } = splitLabels(found.marketingPluginLabels, now);
  const sku = { ...found, marketingPluginLabels };
  const detail = { ...record, goodsInfo: sku, wholesaleSkus: record.wholesaleSkus ?? record.goodsInfos };
  const { goodsInfos, ...chooser } = chooserPart(detail, specs ?? {});
  const values = chooser.goodsSpecDetails ?? record.goodsSpecDetails;
  // In the points mall every SKU has a price of its own.
  const offered = pointsGoodsId && record.goodsInfos?.length ? record.goodsInfos : goodsInfos;
  const skus = offered.map((one) => (values?.length ? { ...one, specText: specTextOf(one, values) } : one));
  const goodsInfo = skus.find(({ goodsInfoId }) => isSameId(goodsInfoId, skuId)) ?? skus[0] ?? sku;

  const images = galleryOf(record, sku);
  const pointsGoodsList = record.pointsGoodsList ?? [];
  const texts = (record.goodsTabRelas ?? []).filter(({ tabDetail }) => tabDetail);
  return {
    skuId: goodsInfo.goodsInfoId,
    pointsGoodsId: pointsGoodsId ?? '',
    goods: record.goods,
    goodsInfo,
    goodsInfos: skus,
    preMarketing,
    goodsSpecs: chooser.goodsSpecs ?? [],
    goodsInfoSpecDetailRelList: chooser.goodsInfoSpecDetailRelList ?? [],
    goodsIntervalPrices: record.goodsIntervalPrices ?? [],
    images,
    topBtnKey: record.goods.goodsVideo && !images.length ? 1 : 0,
    pointsGoodsList,
    pointsGoods: pointsGoodsList.find((one) => isSameId(one.pointsGoodsId, pointsGoodsId)),
    isShowTips: sku.isShowTips ?? 0,
    showTipsText: sku.showTipsText ?? '',
    couponLabels: sku.couponLabels ?? [],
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
      pointsGoodsId,
      pointsGoodsList,
    },
  };
}
