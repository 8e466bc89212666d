import type { Id } from '~/api/records/common';
import type { GoodsInfoSpecDetailRelVO, GoodsSpecDetailVO, GoodsSpecVO } from '~/api/records/goods';
import { isSameId } from '~/core/util/sameId';
import type { OfferedSku, SpuContext } from '../spu/spuContext';
import { returnStockFlag } from '../spu/stock';

/** A SKU with the count that is chosen for it. */
export type CountedSku = OfferedSku & { num: number };

export interface SpecChoice extends GoodsSpecVO {
  /** A disabled value does not go with the choices for the other specs. */
  specDetails: (GoodsSpecDetailVO & { disabled?: boolean })[];
  /** The chosen value's id. */
  defaultVal: Id | null;
}

/** The state of a choice. `goodsInfo` is the SKU that the chosen values determine, if its record is loaded. */
export interface SpecChooseModel extends Pick<SpuContext, 'goods' | 'images' | 'goodsIntervalPrices'> {
  goodsInfos: readonly CountedSku[];
  goodsInfo?: CountedSku;
  /** The SKU that was chosen last, with a picture of the goods if it has none of its own. */
  goodsInfoCache?: CountedSku;
  goodsSpecs: readonly SpecChoice[];
}

/** The spec values of all SKUs of the goods. */
export type Relations = readonly GoodsInfoSpecDetailRelVO[];

const idsOf = (sku?: OfferedSku) => sku?.mockSpecDetailIds?.map(String) ?? [];

/** The initial model, with the context's SKU chosen. */
export function createImmutableData(context: SpuContext): SpecChooseModel {
  const { skuId = '', goods, images, goodsIntervalPrices, goodsSpecs = [], goodsSpecDetails = [] } = context;
  const goodsInfos = (context.goodsInfos ?? []).map((sku) => {
    const num = returnStockFlag(sku.stock, sku.count) ? 0 : 1;
    return { ...sku, num: Math.max(num, sku.startSaleNum ?? 0) };
  });
  const goodsInfo = goodsInfos.find((sku) => isSameId(sku.goodsInfoId, skuId));
  const chosen = idsOf(goodsInfo);
  return {
    goods,
    images,
    goodsIntervalPrices,
    goodsInfos,
    goodsInfo,
    goodsSpecs: goodsSpecs.map((spec) => {
      const specDetails = goodsSpecDetails.filter(({ specId }) => isSameId(specId, spec.specId));
      const value = specDetails.findLast(({ specDetailId }) => chosen.includes(String(specDetailId)));
      return { ...spec, specDetails, defaultVal: value?.specDetailId ?? null };
    }),
  };
}

/** The values of each SKU, in the order of the specs. */
export function groupBySpecDetailRelList(relations: Relations = []): Map<string, string[]> {
  const groups = new Map<string, string[]>();
  for (const { goodsInfoId, specDetailId } of relations) {
    const values = groups.get(String(goodsInfoId)) ?? [];
    values.push(String(specDetailId));
    groups.set(String(goodsInfoId), values);
  }
  return groups;
}

/** All SKUs of the goods, also those whose records are not loaded. */
const combinations = ({ goodsInfos }: SpecChooseModel, relations?: Relations): Map<string, string[]> =>
  relations?.length
    ? groupBySpecDetailRelList(relations)
    : new Map(goodsInfos.map((sku) => [String(sku.goodsInfoId), idsOf(sku)]));

/** Disables the values that can't be chosen any more, and finds the chosen SKU. */
export function calculateSpeInfo(model: SpecChooseModel, relations?: Relations): SpecChooseModel {
  const skus = [...combinations(model, relations).values()];
  const choices = model.goodsSpecs.map(({ defaultVal }) => defaultVal && String(defaultVal));
  const goodsSpecs = model.goodsSpecs.map((spec, at) => {
    const others = choices.filter((value, spot) => value && spot !== at);
    const open = new Set(skus.filter((values) => others.every((value) => values.includes(String(value)))).flat());
    const specDetails = spec.specDetails.map((value) => ({
      ...value,
      disabled: !open.has(String(value.specDetailId)),
    }));
    return { ...spec, specDetails };
  });
  const matching = model.goodsInfos.filter((sku) => idsOf(sku).every((value) => choices.includes(value)));
  const goodsInfo = matching.length === 1 ? matching[0] : undefined;
  const goodsInfoImg = goodsInfo?.goodsInfoImg || model.images?.[0]?.artworkUrl;
  return {
    ...model,
    goodsSpecs,
    goodsInfo,
    goodsInfoCache: goodsInfo ? { ...goodsInfo, goodsInfoImg } : model.goodsInfoCache,
  };
}

/** Chooses another value for a spec, or none (null). */
export function changeSpecDetail(
  model: SpecChooseModel,
  value: Id | null,
  specIndex: number,
  relations?: Relations,
): SpecChooseModel {
  const goodsSpecs = model.goodsSpecs.map((spec, at) => (at === specIndex ? { ...spec, defaultVal: value } : spec));
  return calculateSpeInfo({ ...model, goodsSpecs }, relations);
}

/** Applies an earlier choice to reloaded data of the same goods, or returns `model` if it is no longer available. */
export function chooseAgain(model: SpecChooseModel, before?: SpecChooseModel): SpecChooseModel {
  if (!before || !isSameId(before.goods?.goodsId, model.goods?.goodsId)) return model;
  const goodsSpecs = model.goodsSpecs.map((spec) => {
    const { defaultVal = null } = before.goodsSpecs.find(({ specId }) => isSameId(specId, spec.specId)) ?? {};
    return { ...spec, defaultVal };
  });
  const again = calculateSpeInfo({ ...model, goodsSpecs });
  const isThere = again.goodsSpecs.every(
    ({ defaultVal, specDetails }) =>
      defaultVal === null || specDetails.some((value) => isSameId(value.specDetailId, defaultVal) && !value.disabled),
  );
  return isThere ? again : model;
}

/** Sets another count, and the price that the goods' outside source may have for it. */
export function changeNum(
  model: SpecChooseModel,
  { num, goodsInfoId, vopPrice }: { num: number; goodsInfoId?: string; vopPrice?: number | null },
): SpecChooseModel {
  const change = { num, ...(vopPrice && vopPrice > 0 && { salePrice: vopPrice }) };
  return {
    ...model,
    goodsInfo: model.goodsInfo && { ...model.goodsInfo, ...change },
    goodsInfos: model.goodsInfos.map((sku) => (isSameId(sku.goodsInfoId, goodsInfoId) ? { ...sku, ...change } : sku)),
  };
}

/**
 * `target` is the SKU that the chosen values determine, whether or not its record is loaded. `fallback` is a SKU that
 * has at least the value chosen last, in case the target is not available.
 */
export function namedSku(model: SpecChooseModel, lastValue: Id | null, relations?: Relations) {
  const skus = [...combinations(model, relations)];
  const choice = model.goodsSpecs.map(({ defaultVal }) => String(defaultVal));
  const [target] = skus.find(([, values]) => values.join() === choice.join()) ?? [];
  const [fallback] = skus.findLast(([, values]) => values.includes(String(lastValue))) ?? [];
  return { target, fallback };
}
