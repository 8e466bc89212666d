import { goodsOfCoupon } from '../couponPlans';
import { type Mall, picture } from '../mall';
import { isForWelfareCard } from '../welfareCards';
import { type Brand, type Category, catalogue, type Goods, type Sku } from './catalogue';
import { promotionsOf } from './promotions';
import { goodsLabelsOf, labelsOf, priceOf, type Viewer } from './record';
import { isSelling } from './shops';
import { stockOf } from './stock';

/** Filters of goods lists. Other lists send these fields too, with any values. */
export interface Query {
  keywords?: string | null;
  cateId?: number | string | null;
  cateIds?: (number | string)[] | null;
  /** A store's own categories. The sandbox gives every store those of the mall. */
  storeCateIds?: (number | string)[] | null;
  brandIds?: (number | string)[] | null;
  labelIds?: (number | string)[] | null;
  goodsIds?: (number | string)[] | null;
  storeId?: number | string | null;
  storeIds?: (number | string)[] | null;
  marketingId?: number | string | null;
  /** Only goods that this coupon can pay for. */
  couponId?: string | null;
  propDetails?: { propId: number; detailIds: (number | string)[] }[] | null;
  /** "0": only goods of the platform's own stores. */
  companyType?: string | number | null;
  /** "2": only goods that distributors may sell, or that cost enterprises less. */
  distributionGoodsAudit?: string | number | null;
  enterPriseGoodsStatus?: string | number | null;
  pointsUsageFlag?: boolean | null;
  stockFlag?: number | null;
  /** Only goods that this welfare-point card of the customer pays for. */
  activityCustomerId?: number | string | null;
  salePriceLow?: number | string | null;
  salePriceHigh?: number | string | null;
  sortFlag?: number | null;
}

/** The SKU that represents goods in a list: the first one in stock. */
export const faceOf = (mall: Mall, { skus }: Goods): Sku =>
  skus.find((sku) => stockOf(mall, sku) > 0) ?? (skus[0] as Sku);

const [FLASH_SALE, SNAP_UP, GROUP] = [5, 111, 101];

/**
 * The price that a list shows, and by which it sorts: that of a rush or a group, or else the lowest. For goods that
 * distributors sell it is the price of one piece.
 */
function shownPrice(viewer: Viewer, sku: Sku): number {
  const { commission, buyPoint } = sku.goods.traits;
  const types = [FLASH_SALE, SNAP_UP, ...(commission || buyPoint ? [] : [GROUP])];
  const activity = labelsOf(viewer, sku).find(
    ({ marketingType, pluginPrice }) => types.includes(marketingType) && pluginPrice !== undefined,
  );
  return activity?.pluginPrice ?? priceOf(viewer, sku, commission ? 1 : Number.POSITIVE_INFINITY);
}

export function lineage(category: Category): Category[] {
  return category.parent ? [...lineage(category.parent), category] : [category];
}

/** The picture of a category: that of its first goods. */
export const categoryPicture = (category: Category): string =>
  catalogue.goods.find((goods) => lineage(goods.category).includes(category))?.pictures[0] ?? '';

const holds = (list: unknown, ...ids: (number | string)[]): boolean =>
  !Array.isArray(list) || list.length === 0 || ids.some((id) => list.map(String).includes(String(id)));
const isGiven = (value: unknown) => value !== undefined && value !== null && value !== '';

/** The text that is searched. It leaves out the department: "茶" must not find the wine in 茶饮酒水. */
const textOf = ({ name, brand, category, shop, specs }: Goods) =>
  [
    name,
    brand.name,
    brand.nickName,
    ...lineage(category)
      .slice(1)
      .map(({ cateName }) => cateName),
    shop.storeName,
    ...specs.flatMap(({ values }) => values.map(({ detailName }) => detailName)),
  ]
    .join(' ')
    .toLowerCase();
const texts = new Map(catalogue.goods.map((goods) => [goods, textOf(goods)]));

/** Searches are often written without spaces: "声野耳机" finds goods with both "声野" and "耳机". */
function speaksOf(goods: string, words: string): boolean {
  if (goods.includes(words)) return true;
  for (let end = words.length - 2; end >= 2; end -= 1)
    if (goods.includes(words.slice(0, end)) && speaksOf(goods, words.slice(end))) return true;
  return false;
}

/** Orders by `sortFlag`. 2 and 3 sort by price, below; all other flags keep the catalogue's order. */
const orders: Record<number, (a: Goods, b: Goods) => number> = {
  1: (a, b) => b.novelty - a.novelty,
  4: (a, b) => b.sales - a.sales,
  5: (a, b) => b.evaluations - a.evaluations,
  6: (a, b) => b.liked / b.evaluations - a.liked / a.evaluations,
  7: (a, b) => b.followers - a.followers,
};

/** Goods on sale that match the query, sorted as it asks. */
export function findGoods(viewer: Viewer, query: Query): Goods[] {
  const { mall } = viewer;
  const words = String(query.keywords ?? '')
    .toLowerCase()
    .split(/\s+/)
    .filter(Boolean);
  const isPayable = query.couponId ? goodsOfCoupon(mall, query.couponId) : () => true;
  const found = catalogue.goods.filter((goods) => {
    const { traits, shop, category, brand } = goods;
    const cateIds = lineage(category).map(({ cateId }) => cateId);
    return (
      !traits.offShelf &&
      isSelling(mall, shop) &&
      isPayable(goods) &&
      words.every((word) => speaksOf(texts.get(goods) ?? '', word)) &&
      (!isGiven(query.cateId) || cateIds.includes(Number(query.cateId))) &&
      holds(query.cateIds, ...cateIds) &&
      holds(query.storeCateIds, ...cateIds) &&
      holds(query.brandIds, brand.brandId) &&
      holds(query.goodsIds, goods.goodsId) &&
      holds(query.storeIds, shop.storeId) &&
      holds(isGiven(query.storeId) ? [query.storeId] : [], shop.storeId) &&
      holds(query.labelIds, ...goodsLabelsOf(goods).map(({ goodsLabelId }) => goodsLabelId)) &&
      holds(
        isGiven(query.marketingId) ? [query.marketingId] : [],
        ...promotionsOf(goods).map(({ marketingId }) => marketingId),
      ) &&
      (!Array.isArray(query.propDetails) ||
        query.propDetails.every((chosen) => holds(chosen?.detailIds, ...goods.propDetailIds))) &&
      (!isGiven(query.companyType) || shop.companyType === Number(query.companyType)) &&
      (String(query.distributionGoodsAudit) !== '2' || Boolean(traits.commission)) &&
      (String(query.enterPriseGoodsStatus) !== '2' || Boolean(traits.enterprise)) &&
      (!query.pointsUsageFlag || Boolean(traits.buyPoint)) &&
      (!isGiven(query.activityCustomerId) || isForWelfareCard(mall, viewer.me, query.activityCustomerId, goods)) &&
      (query.stockFlag !== 1 || stockOf(mall, faceOf(mall, goods)) > 0)
    );
  });
  const sortFlag = Number(query.sortFlag);
  // Goods with the searched words in their name come before those that match in another field.
  const isNamed = new Set(found.filter(({ name }) => words.every((word) => speaksOf(name.toLowerCase(), word))));
  const order = orders[sortFlag] ?? ((a, b) => Number(isNamed.has(b)) - Number(isNamed.has(a)));
  const byPrice = sortFlag === 2 || sortFlag === 3;
  if (!byPrice && !isGiven(query.salePriceLow) && !isGiven(query.salePriceHigh)) return found.sort(order);
  const prices = new Map(found.map((goods) => [goods, shownPrice(viewer, faceOf(mall, goods))]));
  const price = (goods: Goods) => prices.get(goods) ?? 0;
  return found
    .filter(
      (goods) =>
        (!isGiven(query.salePriceLow) || price(goods) >= Number(query.salePriceLow)) &&
        (!isGiven(query.salePriceHigh) || price(goods) <= Number(query.salePriceHigh)),
    )
    .sort(byPrice ? (a, b) => (price(a) - price(b)) * (sortFlag === 3 ? 1 : -1) : order);
}

export const brandRecord = ({ brandId, name, nickName, logo }: Brand) => ({
  brandId,
  brandName: name,
  nickName: nickName ?? null,
  logo: logo && picture(logo),
});
