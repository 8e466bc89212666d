import type { CouponCentreRequest } from '../api/records/coupons';
import { hasEnded, isOpenTo, offerRecord } from './couponOffers';
import { couponById, couponCates, fromReceipt, offers } from './couponPlans';
import { type Coupon, type CouponCode, codesOf, couponRecord, giveCoupon } from './coupons';
import { type Area, type Asked, type Mall, pageOf, refuse, type Visit } from './mall';

const DAY = 86_400_000;

/** Filters for lists of coupons, by the code of the kind. */
const kinds: ((coupon: Pick<Coupon, 'couponType' | 'couponMarketingType'>) => boolean)[] = [
  ({ couponType, couponMarketingType }) => couponType === 0 && couponMarketingType === 0,
  ({ couponType, couponMarketingType }) => couponType === 1 && couponMarketingType === 0,
  ({ couponType, couponMarketingType }) => couponType === 1 && couponMarketingType === 1,
  ({ couponMarketingType }) => couponMarketingType === 2,
];
const isOfKind = (coupon: Coupon | (typeof offers)[number]['coupon'], code: number | null = null) =>
  code === null || Boolean(kinds[code]?.(coupon));

function centre(visit: Visit<CouponCentreRequest & { pageNum?: number }>) {
  const { queryCouponType, couponCateId } = visit.body;
  const found = offers.filter(
    (one) =>
      !hasEnded(visit.mall, one) &&
      isOfKind(one.coupon, queryCouponType) &&
      (!couponCateId || one.cateIds.includes(Number(couponCateId))),
  );
  return {
    couponViews: pageOf(
      found.map((one) => offerRecord(visit, one)),
      visit.body,
    ),
  };
}

/** 0 usable, 1 used, 2 expired. */
const standingOf = (mall: Mall, { usedFor, coupon }: CouponCode) => (usedFor ? 1 : coupon.endTime > mall.now() ? 0 : 2);

const heldRecord = (mall: Mall, code: CouponCode) => {
  const { status, nearOverdue, ...record } = couponRecord(mall, [], code);
  const isOpen = standingOf(mall, code) === 0;
  return { ...record, couponWillEnd: isOpen && nearOverdue, couponStarted: code.coupon.startTime <= mall.now() };
};

function ownCoupons({ mall, me, body }: Asked<{ useStatus?: number; couponType?: number | null; pageNum?: number }>) {
  const codes = codesOf(mall, me).filter(({ coupon }) => isOfKind(coupon, body.couponType));
  const used = (status: number) => codes.filter((code) => standingOf(mall, code) === status);
  return {
    couponCodeVos: pageOf(
      used(body.useStatus ?? 0)
        .toReversed()
        .map((code) => heldRecord(mall, code)),
      body,
    ),
    unUseCount: used(0).length,
    usedCount: used(1).length,
    overDueCount: used(2).length,
  };
}

type Wanted = { couponId: string; activityId?: string; couponCodeId?: string };

/** The customer's own coupon, or else the offer. `couponStatus`: 0 to take, 1 usable, 2 not valid yet, 3 none left. */
function detail(visit: Visit<Wanted>) {
  const { mall, me, body } = visit;
  const wanted = offers.find(
    ({ activityId, coupon }) =>
      coupon.couponId === body.couponId && (!body.activityId || activityId === String(body.activityId)),
  );
  const offered = wanted && offerRecord(visit, wanted);
  const codeId = body.couponCodeId ?? offered?.couponCodeId;
  const code = me && codesOf(mall, me).find(({ couponCodeId }) => couponCodeId === codeId);
  if (code) {
    const record = heldRecord(mall, code);
    const couponStatus = record.couponStarted ? 1 : 2;
    return { ...record, activityId: body.activityId && wanted?.activityId, hasFetched: true, couponStatus };
  }
  if (!offered) {
    const coupon = couponById(mall, body.couponId) ?? refuse('K080011', '优惠券不存在');
    if ('endTime' in coupon) return heldRecord(mall, { couponCodeId: '', coupon: coupon as Coupon });
    // Its period of validity only begins when a customer gets the coupon.
    const { startTime, endTime, ...record } = heldRecord(mall, {
      couponCodeId: '',
      coupon: { ...coupon, startTime: 0, endTime: 0 },
    });
    return { ...record, ...fromReceipt };
  }
  const couponStatus = offered.hasFetched ? 1 : offered.leftFlag ? 0 : 3;
  return { ...offered, couponStatus, ...(!body.activityId && { activityId: undefined }) };
}

/** The coupon centre, and customers' own coupons. */
export const couponCentre: Area = {
  everybody: {
    'GET /coupon-cate/list': () => couponCates,
    'POST /coupon-info/front/center': centre,
    'POST /coupon-info/couponInfoById': detail,
    'POST /coupon-info/couponInfo': detail,
  },
  customers: {
    'POST /coupon-info/center': centre,
    'POST /coupon-code/my-coupon': ownCoupons,
    'POST /coupon-code/not/fetch-coupon/count': ({ mall, me }) => ({
      couponCount: offers.filter((one) => isOpenTo(mall, me, one)).length,
    }),
  },
  liveIn(mall, me) {
    const past = { startTime: mall.now() - 20 * DAY, endTime: mall.now() - 2 * DAY };
    const soon = { startTime: mall.now() - 5 * DAY, endTime: mall.now() + 2 * DAY };
    const [first, second, third] = offers.map(({ coupon }) => coupon);
    if (first) giveCoupon(mall, me, { ...first, ...past });
    if (second) giveCoupon(mall, me, { ...second, ...past }).usedFor = 'an earlier order';
    if (third) giveCoupon(mall, me, { ...third, ...soon });
  },
};
