import { COUPON_RULES, type Coupon, couponInHands } from './coupons';
import { type Category, catalogue, departments, type Goods, shops } from './goods/catalogue';
import { known } from './goods/known';
import { GENEROUS, type Promotion } from './goods/promotions';
import type { Mall } from './mall';

export const PLATFORM = -1;

/** An activity that gives each customer one coupon on request, until `total` coupons are taken. */
export interface Offer {
  activityId: string;
  total: number;
  /** Customers who had taken it before the mall opened. */
  takenBefore?: number;
  /** Days for which the coupon is valid, from when it is taken. */
  days: number;
  /** The offer ends this many hours after the mall has opened. */
  hours?: number;
  /** Categories of the coupon centre that show the offer. */
  cateIds: readonly number[];
  coupon: Omit<Coupon, 'startTime' | 'endTime'>;
}

/** Only goods with promotions take coupons. */
const takesCoupons = ({ traits }: Goods) => Boolean(traits.promotions?.length);
const skusOf = (goods: readonly Goods[]) => goods.flatMap(({ skus }) => skus.map(({ goodsInfoId }) => goodsInfoId));
const skusAt = (storeId: number) =>
  skusOf(
    catalogue.goods.filter((goods) => takesCoupons(goods) && (storeId === PLATFORM || storeId === goods.shop.storeId)),
  );

const BEST = 1;
/** Categories of the coupon centre. A store's coupons stand under the department of its first goods. */
export const couponCates = [
  { couponCateId: BEST, couponCateName: '精选好券' },
  ...catalogue.categories.map(({ cateId, cateName }) => ({ couponCateId: 100 + cateId, couponCateName: cateName })),
];
const rootOf = (category: Category): Category => (category.parent ? rootOf(category.parent) : category);
const cateOf = (storeId: number): number[] => {
  const goods = catalogue.goods.find(({ shop }) => shop.storeId === storeId);
  return goods ? [100 + rootOf(goods.category).cateId] : [];
};

export const offer = (
  { cateIds, ...terms }: Partial<Omit<Offer, 'coupon'>>,
  coupon: Pick<Coupon, 'couponId' | 'couponName' | 'denomination' | 'storeId'> & Partial<Coupon>,
): Offer => ({
  activityId: `offer-${coupon.couponId}`,
  total: 500,
  days: 7,
  cateIds: cateIds ?? cateOf(coupon.storeId),
  ...terms,
  coupon: {
    couponType: coupon.storeId === PLATFORM ? 0 : 1,
    couponMarketingType: 0,
    fullBuyType: 1,
    scopeType: 4,
    scopeIds: coupon.scopeIds ?? skusAt(coupon.storeId),
    ...coupon,
  },
});

const isKnown = (goods: readonly Goods[]) =>
  skusOf(goods).some((id) => (Object.values(known) as string[]).includes(id));

/** Coupons for all goods of a brand. The first three end soon, and one has none left. */
const brandOffers = departments.flatMap(({ brands }, at) => {
  const found = brands
    .map(({ name }) => ({
      name,
      goods: catalogue.goods.filter(({ brand }) => brand.name === name).filter(takesCoupons),
    }))
    .find(({ goods }) => goods.length && !isKnown(goods));
  if (!found) return [];
  return [
    offer(
      {
        cateIds: [BEST],
        total: 200,
        takenBefore: at === 3 ? 200 : 30 + at * 10,
        hours: at < 3 ? 5 + at * 8 : undefined,
      },
      {
        couponId: `brand${at}`,
        couponName: `${found.name}品牌券`,
        couponDesc: COUPON_RULES,
        denomination: 15,
        fullBuyPrice: 150,
        storeId: PLATFORM,
        scopeType: 1,
        scopeNames: [found.name],
        scopeIds: skusOf(found.goods),
      },
    ),
  ];
});

/** Coupons of stores that pay a part of the delivery. */
const freightOffers = shops
  .filter(({ storeId, closed }) => !closed && !isKnown(catalogue.goods.filter(({ shop }) => shop.storeId === storeId)))
  .map(({ storeId }) =>
    offer(
      { cateIds: [BEST, ...cateOf(storeId)] },
      {
        couponId: `freight-${storeId}`,
        couponName: '店铺运费券',
        couponType: 2,
        couponMarketingType: 2,
        denomination: 6,
        fullBuyType: 0,
        storeId,
      },
    ),
  );

export const offers: Offer[] = [
  offer(
    { cateIds: [BEST], takenBefore: 310 },
    {
      couponId: 'mall30',
      couponName: '精选好物满减券',
      denomination: 30,
      fullBuyPrice: 300,
      storeId: PLATFORM,
      couponDesc: COUPON_RULES,
    },
  ),
  ...shops
    .filter(({ closed }) => !closed)
    .flatMap(({ storeId }) => [
      offer(
        {},
        { couponId: `shop10-${storeId}`, couponName: '店铺满减券', denomination: 10, fullBuyPrice: 99, storeId },
      ),
      offer(
        {},
        {
          couponId: `shop9-${storeId}`,
          couponName: '店铺折扣券',
          couponMarketingType: 1,
          denomination: 0.9,
          fullBuyPrice: 199,
          storeId,
        },
      ),
    ]),
  ...brandOffers,
  ...freightOffers,
];

/** Coupons that a promotion gives back are valid for this many days after the goods are received. */
export const RETURNED_DAYS = 30;
export const fromReceipt = { rangeDayType: 1, effectiveDays: RETURNED_DAYS };

/** Coupons that stores give back for large orders. Customers can't take them by themselves. */
export const returnedCoupons = [10, 30].map(
  (denomination) =>
    offer(
      {},
      {
        couponId: `back${denomination}-${GENEROUS}`,
        couponName: '满返优惠券',
        couponDesc: COUPON_RULES,
        denomination,
        fullBuyPrice: denomination * 5,
        storeId: GENEROUS,
      },
    ).coupon,
);

const byGoods = new Map<Goods, Offer[]>();
for (const one of offers) {
  const ids = new Set(one.coupon.scopeIds);
  for (const goods of catalogue.goods) {
    if (goods.skus.some(({ goodsInfoId }) => ids.has(goodsInfoId)))
      byGoods.set(goods, [...(byGoods.get(goods) ?? []), one]);
  }
}
/** All offers of coupons that can pay for the goods. */
export const offersFor = (goods: Goods): Offer[] => byGoods.get(goods) ?? [];

/** A coupon by its own id, also one that only some customer holds. */
export const couponById = (mall: Mall, couponId: unknown): Offer['coupon'] | undefined =>
  [...offers.map(({ coupon }) => coupon), ...returnedCoupons].find((coupon) => coupon.couponId === couponId) ??
  couponInHands(mall, couponId);

/** Returns a test for the goods that the coupon can pay for. */
export function goodsOfCoupon(mall: Mall, couponId: unknown): (goods: Goods) => boolean {
  const { storeId, scopeType, scopeIds } = couponById(mall, couponId) ?? { storeId: 0, scopeType: 4 };
  const ids = new Set(scopeIds);
  return ({ shop, skus }) =>
    (storeId === PLATFORM || storeId === shop.storeId) &&
    (scopeType === 0 || skus.some(({ goodsInfoId }) => ids.has(goodsInfoId)));
}

/** Records of the coupons that a promotion gives back. */
export const couponsOfPromotion = ({ levels }: Promotion) =>
  returnedCoupons
    .filter(({ couponId }) => levels.some(({ coupons }) => coupons?.includes(couponId)))
    .map(({ scopeIds, ...coupon }) => ({ ...coupon, platformFlag: 0, ...fromReceipt }));
