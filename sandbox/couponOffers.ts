import type { CouponInfoVO } from '../api/records/coupons';
import type { EntryCoupons } from '../api/records/stores';
import { type Offer, offer, offers, offersFor, PLATFORM } from './couponPlans';
import { type CouponCode, codesOf, giveCoupon } from './coupons';
import { findSku, type Goods, shops, skuOf } from './goods/catalogue';
import { shopRecord } from './goods/shops';
import { type Area, type Asked, held, type Mall, refuse, type Visit } from './mall';
import type { Customer } from './people';
import { newcomerPack, welcome } from './welcome';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Ids of the customers who have taken an offer, by the offer's id. */
const takersByOffer = held(() => new Map<string, Set<string>>());
const takersOf = (mall: Mall, activityId: string) => takersByOffer(mall).get(activityId) ?? new Set<string>();
const countTaken = (mall: Mall, { activityId, takenBefore = 0 }: Offer) =>
  takenBefore + takersOf(mall, activityId).size;

/** The time of the first request for coupons. Offers end a number of hours later. */
const opened = held((mall) => mall.now());
/** Milliseconds for which the offer can still be taken. */
const timeLeft = (mall: Mall, { hours }: Offer): number =>
  hours === undefined ? Number.POSITIVE_INFINITY : opened(mall) + hours * HOUR - mall.now();

export const hasEnded = (mall: Mall, one: Offer): boolean => timeLeft(mall, one) <= 0;
const ENDED = '优惠券活动已结束';

function take({ mall, me }: Pick<Asked, 'mall' | 'me'>, one: Offer): CouponCode {
  const { activityId, total, days, coupon } = one;
  const takers = takersOf(mall, activityId);
  if (takers.has(me.customerId)) refuse('K080009', '您已领取过该优惠券');
  if (hasEnded(mall, one)) refuse('K080008', ENDED);
  if (countTaken(mall, one) >= total) refuse('K080010', '优惠券已抢光');
  takersByOffer(mall).set(activityId, takers.add(me.customerId));
  return giveCoupon(mall, me, { ...coupon, startTime: mall.now(), endTime: mall.now() + days * DAY });
}

/** Whether the customer could take the offer now. */
export const isOpenTo = (mall: Mall, me: Customer, one: Offer): boolean =>
  !takersOf(mall, one.activityId).has(me.customerId) && countTaken(mall, one) < one.total && !hasEnded(mall, one);

/** Coupons for these goods that the customer could still take, as if he had taken them. */
export function couponsToTake({ mall, me }: Pick<Asked, 'mall' | 'me'>, skuIds: readonly string[]): CouponCode[] {
  const offered = new Set(skuIds.flatMap((id) => offersFor(skuOf(id).goods)));
  return [...offered]
    .filter((one) => isOpenTo(mall, me, one))
    .map(({ activityId, days, coupon }) => ({
      couponCodeId: activityId,
      coupon: { ...coupon, startTime: mall.now(), endTime: mall.now() + days * DAY },
    }));
}

/** An offer as a customer or a visitor sees it. */
export function offerRecord({ mall, me }: Pick<Visit, 'mall' | 'me'>, one: Offer): CouponInfoVO {
  const { activityId, total, days, coupon } = one;
  const { scopeIds, ...face } = coupon;
  const left = timeLeft(mall, one);
  const hasFetched = Boolean(me && takersOf(mall, activityId).has(me.customerId));
  const code = me && hasFetched && codesOf(mall, me).findLast((one) => one.coupon.couponId === coupon.couponId);
  return {
    ...face,
    activityId,
    activityConfigId: activityId,
    platformFlag: coupon.storeId === PLATFORM ? 1 : 0,
    storeName: shops.find(({ storeId }) => storeId === coupon.storeId)?.storeName,
    rangeDayType: 1,
    effectiveDays: days,
    hasFetched,
    couponStarted: hasFetched,
    ...(code && { couponCodeId: code.couponCodeId }),
    leftFlag: countTaken(mall, one) < total && left > 0,
    fetchPercent: countTaken(mall, one) / total,
    activityWillEnd: left < DAY,
    ...(left < DAY && { activityCountDown: Math.max(0, left) }),
  };
}

const inWords = ({ couponMarketingType, fullBuyPrice, denomination }: Offer['coupon']): string =>
  couponMarketingType === 1 ? `满${fullBuyPrice}享${denomination * 10}折` : `满${fullBuyPrice}减${denomination}`;

/** Labels in a SKU's record for the coupons that can be taken for it. */
export const couponLabels = (goods: Goods) =>
  offersFor(goods).map(({ activityId, coupon }) => ({
    couponActivityId: activityId,
    couponInfoId: coupon.couponId,
    couponDesc: inWords(coupon),
  }));

function views(visit: Pick<Visit, 'mall' | 'me'>, skuIds: readonly unknown[]) {
  const goods = skuIds.flatMap((id) => findSku(id)?.goods ?? []);
  return {
    couponViews: [...new Set(goods.flatMap(offersFor))].map((one) => offerRecord(visit, one)),
    storeMap: Object.fromEntries(goods.map(({ shop }) => [String(shop.storeId), shopRecord(shop)])),
  };
}
const forSku = (visit: Visit<object, 'skuId'>) => views(visit, [skuOf(visit.params.skuId).goodsInfoId]);
const forSkus = (visit: Visit<readonly string[]>) => views(visit, Object.values(visit.body));

/** The coupon pack for newcomers. */
const PACK = 'newcomer';
export const hasPack = (mall: Mall, { customerId }: Customer): boolean => takersOf(mall, PACK).has(customerId);

function takePack({ mall, me }: Asked): void {
  if (hasPack(mall, me)) refuse('K080091', '您已领取过新人优惠券');
  takersByOffer(mall).set(PACK, takersOf(mall, PACK).add(me.customerId));
  giveAll(mall, me, newcomerPack);
}

function giveAll(mall: Mall, customer: Customer, gifts: typeof newcomerPack): void {
  for (const { effectiveDays, totalCount, ...coupon } of gifts) {
    const face = { couponType: 0, couponMarketingType: 0, storeId: PLATFORM, scopeType: 0 } as const;
    const times = { startTime: mall.now(), endTime: mall.now() + effectiveDays * DAY };
    const given = { ...coupon, ...face, ...times, fullBuyType: coupon.fullBuyType ? 1 : 0 } as const;
    for (let left = totalCount; left > 0; left -= 1) giveCoupon(mall, customer, given);
  }
}
/** Gives a new member the welcome coupons. */
export const giveWelcome = (mall: Mall, customer: Customer): void => giveAll(mall, customer, welcome.couponList);

/** The coupon that customers get when they first enter a store. */
const entryOf = (storeId: number): Offer => {
  const face = { couponId: `entry-${storeId}`, couponName: '进店礼券', denomination: 5, fullBuyPrice: 50 };
  return offer({}, { ...face, storeId, scopeType: 0, scopeIds: [] });
};

function enterStore({ mall, me, params }: Asked<unknown, 'storeId' | 'customerId'>): EntryCoupons {
  const { storeId } = shops.find((shop) => !shop.closed && String(shop.storeId) === params.storeId) ?? {};
  const isAsked = storeId !== undefined && params.customerId === me.customerId;
  const entry = entryOf(storeId ?? 0);
  if (!isAsked || takersOf(mall, entry.activityId).has(me.customerId)) return { couponList: [] };
  take({ mall, me }, entry);
  return { title: '进店有礼', desc: '优惠券已放入您的账户', couponList: [offerRecord({ mall, me }, entry)] };
}

/** Coupons that can be taken for goods. */
export const couponOffers: Area = {
  everybody: {
    'GET /coupon-info/front/goods-detail/:skuId': forSku,
    'POST /coupon-info/front/goods-list': forSkus,
  },
  customers: {
    'GET /store/storeCoupons/:storeId/:customerId': enterStore,
    'GET /coupon-info/goods-detail/:skuId': forSku,
    'POST /coupon-info/goods-list': forSkus,
    'POST /coupon-code/fetch-coupon': (question) => {
      const { couponInfoId, couponActivityId } = question.body;
      const wanted = offers.find(
        ({ activityId, coupon }) => activityId === String(couponActivityId) && coupon.couponId === String(couponInfoId),
      );
      const { couponCodeId } = take(question, wanted ?? refuse('K080008', ENDED));
      return { couponCodeId };
    },
    'POST /coupon-code/auto-fetch-coupons': (question) => {
      const { mall, me, body } = question;
      const offered = new Set(body.goodsInfoIds.flatMap((id) => offersFor(skuOf(id).goods)));
      for (const one of offered) if (isOpenTo(mall, me, one)) take(question, one);
    },
    'POST /newcomer/purchase/fetch': takePack,
  },
};
