import type { Id } from '~/api/records/common';
import type { GoodsPropVO } from '~/api/records/goods';
import { isSameId } from '~/core/util/sameId';

/** The chosen values of a property. */
export interface ChosenDetails {
  propId: Id;
  detailIds: readonly Id[];
}

/** The filters of a list of goods, and the unfolded sections of their panel. */
export interface Filters {
  isJDLogistics: boolean | null;
  /** Goods of the platform's own stores. */
  selectSelfCompany: boolean;
  selectedBrandIds: readonly Id[];
  selectedCateIds: readonly Id[];
  propDetails: readonly ChosenDetails[];
  brandExpanded: boolean;
  cateExpanded: boolean;
  /** By the property's id. */
  expandProp: Readonly<Record<string, boolean>>;
  /** Goods on which a distributor earns. */
  selectShareProfits: boolean;
  /** Hides goods that are already in the distributor's own shop. */
  selectHideGoods: boolean;
  /** 1: goods from abroad. */
  pluginType: 0 | 1;
  /** Goods that are cheaper for enterprises. */
  isIep: boolean;
  /** Goods that can be paid with points in part. */
  pointsUsageFlag: boolean;
  selectedLabelIds: readonly Id[];
  /** Both are 1 if sold-out goods are hidden. */
  isOutOfStockShow: 1 | null;
  stockFlag: 1 | null;
  /** In yuan, as typed. */
  salePriceLow: string | null;
  salePriceHigh: string | null;
}

export const NO_FILTERS: Filters = {
  isJDLogistics: null,
  selectSelfCompany: false,
  selectedBrandIds: [],
  selectedCateIds: [],
  propDetails: [],
  brandExpanded: false,
  cateExpanded: false,
  expandProp: {},
  selectShareProfits: false,
  selectHideGoods: false,
  pluginType: 0,
  isIep: false,
  pointsUsageFlag: false,
  selectedLabelIds: [],
  isOutOfStockShow: null,
  stockFlag: null,
  salePriceLow: null,
  salePriceHigh: null,
};

/** The filters that stay when another category is opened. Brands, categories and properties depend on the category. */
export function clearFilters(filters: Filters): Filters {
  const { isJDLogistics, selectSelfCompany, pointsUsageFlag, brandExpanded, expandProp } = NO_FILTERS;
  const { selectedBrandIds, selectedCateIds, propDetails } = NO_FILTERS;
  return {
    ...filters,
    isJDLogistics,
    selectSelfCompany,
    pointsUsageFlag,
    selectedBrandIds,
    selectedCateIds,
    propDetails,
    brandExpanded,
    expandProp,
  };
}

/** Ids are numbers in the server's records and texts in links. */
export const has = (ids: readonly Id[], id: Id): boolean => ids.some((one) => isSameId(one, id));
export const toggled = (ids: readonly Id[], id: Id): Id[] =>
  has(ids, id) ? ids.filter((one) => !isSameId(one, id)) : [...ids, id];

/** Selects or deselects a value of a property. A property without any selected value is left out. */
export function toggleDetail(chosen: readonly ChosenDetails[], propId: Id, detailId: Id): ChosenDetails[] {
  const detailIds = toggled(detailsOf(chosen, propId), detailId);
  const others = chosen.filter((one) => !isSameId(one.propId, propId));
  return detailIds.length ? [...others, { propId, detailIds }] : others;
}
export const detailsOf = (chosen: readonly ChosenDetails[], propId: Id): readonly Id[] =>
  chosen.find((one) => isSameId(one.propId, propId))?.detailIds ?? [];

/** Swaps the limits of a price range that was typed the wrong way round. */
export function inOrder(filters: Filters): Filters {
  const { salePriceLow: low, salePriceHigh: high } = filters;
  return low && high && Number(low) > Number(high) ? { ...filters, salePriceLow: high, salePriceHigh: low } : filters;
}

/** The filters as fields of the request. The state of the panel itself is not sent. */
export const questionOf = (filters: Filters) => ({
  companyType: filters.selectSelfCompany ? '0' : '',
  pointsUsageFlag: filters.pointsUsageFlag,
  brandIds: filters.selectedBrandIds,
  cateIds: filters.selectedCateIds,
  propDetails: filters.propDetails,
  distributionGoodsAudit: filters.selectShareProfits ? '2' : '',
  distributionGoodsStatus: '',
  enterPriseGoodsStatus: filters.isIep ? '2' : '',
  labelIds: filters.selectedLabelIds,
  isOutOfStockShow: filters.isOutOfStockShow,
  stockFlag: filters.stockFlag,
  salePriceLow: filters.salePriceLow,
  salePriceHigh: filters.salePriceHigh,
  pluginType: null,
  isJDLogistics: filters.isJDLogistics,
});

/** The values that a property offers, in the server's order if it gives one. */
export const valuesOf = ({ goodsPropDetails, detailMap }: GoodsPropVO): { id: Id; name: string }[] =>
  goodsPropDetails?.length
    ? goodsPropDetails.map(({ detailId, detailName = '' }) => ({ id: detailId, name: detailName }))
    : Object.entries(detailMap ?? {}).map(([id, name]) => ({ id, name }));

/** Sorts the properties of a third-level category in the operator's order. */
export const inSortOrder = (properties: readonly GoodsPropVO[]): GoodsPropVO[] =>
  [...properties].sort((a, b) => (a.sort ? a.sort - (b.sort ?? 0) : Number(a.propId) - Number(b.propId)));
