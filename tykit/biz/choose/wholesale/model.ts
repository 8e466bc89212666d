import type { CartLine } from '~/api/records/cart';
import type { Id } from '~/api/records/common';
import { isSameId } from '~/core/util/sameId';
import * as specs from '../retail/model';
import type { OfferedSku, SpuContext } from '../spu/spuContext';
import { returnStockFlag } from '../spu/stock';
import { BY_COUNT, getIntervalPrices, goodsSteps, type IntervalPriceStep, priceFor } from './steps';

/** A SKU with its own count. */
export interface SkuRow {
  sku: OfferedSku;
  /** Its value of the last spec. */
  detailName?: string;
  intervalPrices: readonly IntervalPriceStep[];
  num: number;
  /** The price of one piece at this count. */
  price: number;
  /** The smallest and the largest count that can be bought. A largest count of 0 means that the SKU can't be bought. */
  minCount: number;
  maxCount: number;
}

/** Wholesale goods: the buyer chooses a value for every spec but the last, and a count for each SKU that has them. */
export interface WholesaleModel {
  context: SpuContext;
  /** The SKU that the chooser was opened on. */
  goodsInfo?: OfferedSku;
  /** Every spec but the last. */
  choice: specs.SpecChooseModel;
  /** The last spec; goods without specs have none. */
  rowSpec?: specs.SpecChoice;
  /** Pieces by SKU, also of SKUs that the choice hides now. */
  counts: Readonly<Record<string, number>>;
}

export function createImmutableData(context: SpuContext, before?: WholesaleModel): WholesaleModel {
  const { goodsInfos = [], goodsSpecDetails } = context;
  const goodsInfo = goodsInfos.find((sku) => isSameId(sku.goodsInfoId, context.skuId)) ?? goodsInfos[0];
  const goodsSpecs = goodsSpecDetails?.length ? context.goodsSpecs : [];
  const all = specs.createImmutableData({ ...context, goodsSpecs, skuId: goodsInfo?.goodsInfoId });
  return {
    context,
    goodsInfo,
    choice: specs.chooseAgain(
      specs.calculateSpeInfo({ ...all, goodsSpecs: all.goodsSpecs.slice(0, -1) }),
      before?.choice,
    ),
    rowSpec: all.goodsSpecs.at(-1),
    counts: before?.counts ?? {},
  };
}

const carries = (sku: OfferedSku, value: Id | null) =>
  sku.mockSpecDetailIds?.some((id) => isSameId(id, value)) ?? false;

/** The SKUs that match the choice, in the order of the last spec's values. */
export function skuRows(model: WholesaleModel): SkuRow[] {
  const { context, goodsInfo, choice, rowSpec } = model;
  if (!rowSpec) return goodsInfo ? [rowOf(model, goodsInfo)] : [];
  const left = (context.goodsInfos ?? []).filter((sku) =>
    choice.goodsSpecs.every(({ defaultVal }) => carries(sku, defaultVal)),
  );
  return rowSpec.specDetails.flatMap(({ specDetailId, detailName }) =>
    left.filter((sku) => carries(sku, specDetailId)).map((sku) => rowOf(model, sku, detailName)),
  );
}

/** The price steps that all rows share. If there are none, each SKU has its own. */
export function commonSteps({ context, goodsInfo, rowSpec }: WholesaleModel): IntervalPriceStep[] {
  const { goods, goodsIntervalPrices } = context;
  if (!rowSpec) return goodsInfo ? getIntervalPrices(goods, goodsInfo, goodsIntervalPrices) : [];
  return goods?.priceType === BY_COUNT && goods.allowPriceSet === 0 ? goodsSteps(goodsIntervalPrices) : [];
}

function rowOf(model: WholesaleModel, sku: OfferedSku, detailName?: string): SkuRow {
  const { context, rowSpec, counts } = model;
  const { stock = 0, count, startSaleNum, maxCount } = sku;
  const common = commonSteps(model);
  const intervalPrices = common.length ? common : getIntervalPrices(context.goods, sku, context.goodsIntervalPrices);
  const minCount = Math.max(1, startSaleNum ?? 0, count ?? 0);
  const most = Math.min(stock, maxCount || stock);
  const isShort = most < minCount || (!rowSpec && returnStockFlag(stock, count));
  const num = Math.min(counts[sku.goodsInfoId] ?? 0, isShort ? 0 : most);
  return {
    sku,
    detailName,
    intervalPrices,
    num,
    price: priceFor(intervalPrices, num),
    minCount,
    maxCount: isShort ? 0 : most,
  };
}

/** The lines to buy: the visible rows that have a count. */
export const buyGoodsInfos = (rows: readonly SkuRow[]): CartLine[] =>
  rows
    .filter(({ num }) => num > 0)
    .map(({ sku, num, price }) => ({ goodsInfoId: sku.goodsInfoId, buyCount: num, price }));

export const piecesOf = (lines: readonly CartLine[]): number => lines.reduce((sum, { buyCount }) => sum + buyCount, 0);

/** Null removes the choice. */
export const changeSpecDetail = (model: WholesaleModel, value: Id | null, specIndex: number): WholesaleModel => ({
  ...model,
  choice: specs.changeSpecDetail(model.choice, value, specIndex),
});

export const changeNum = (model: WholesaleModel, { sku, maxCount }: SkuRow, num: number): WholesaleModel => ({
  ...model,
  counts: { ...model.counts, [sku.goodsInfoId]: Math.min(num, maxCount) },
});

/** Resets the counts of lines that were bought. */
export const resetBuyInfos = (model: WholesaleModel, lines: readonly CartLine[]): WholesaleModel => ({
  ...model,
  counts: { ...model.counts, ...Object.fromEntries(lines.map(({ goodsInfoId }) => [goodsInfoId, 0])) },
});

/** The lowest and the highest price of the goods. */
export function getPriceRange({ goods, goodsInfos = [] }: SpuContext): [lowest: number, highest: number] {
  const prices = goodsInfos.flatMap(({ salePrice, intervalMinPrice, intervalMaxPrice }) =>
    (goods?.priceType === BY_COUNT ? [intervalMinPrice, intervalMaxPrice] : [salePrice]).flatMap(
      (price) => price ?? [],
    ),
  );
  return prices.length ? [Math.min(...prices), Math.max(...prices)] : [0, 0];
}
