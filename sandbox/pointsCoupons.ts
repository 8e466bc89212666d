import type { BodyOf } from '../api/records';
import type { PointsCouponVO } from '../api/records/membership';
import { type Coupon, giveCoupon } from './coupons';
import { inOrder } from './goods/points';
import { balance, book } from './ledgers';
import { type Area, type Asked, held, type Mall, pageOf, refuse, type Visit } from './mall';
import { checkPayPassword } from './payPassword';
import type { Customer } from './people';
import { placeOrders } from './trade/trades';

const DAY = 86_400_000;
const COUPON_EXCHANGE = 13;

interface Offer {
  points: number;
  totalCount: number;
  /** How many of `totalCount` were gone when the mall opened. */
  gone: number;
  days: number;
  coupon: Omit<Coupon, 'startTime' | 'endTime'>;
}

const platform = { couponType: 0, couponMarketingType: 0, fullBuyType: 1, scopeType: 0, storeId: -1 } as const;
const offers: Offer[] = [
  {
    points: 200,
    totalCount: 500,
    gone: 310,
    days: 30,
    coupon: { ...platform, couponId: 'points5', couponName: '积分专享券', denomination: 5, fullBuyPrice: 49 },
  },
  {
    points: 600,
    totalCount: 120,
    gone: 30,
    days: 30,
    coupon: { ...platform, couponId: 'points20', couponName: '全场满减券', denomination: 20, fullBuyPrice: 159 },
  },
  {
    points: 800,
    totalCount: 200,
    gone: 64,
    days: 15,
    coupon: {
      ...platform,
      couponId: 'points85',
      couponName: '全场折扣券',
      couponMarketingType: 1,
      denomination: 0.85,
      maxDiscountLimit: 60,
      fullBuyPrice: 99,
    },
  },
  {
    points: 300,
    totalCount: 50,
    gone: 49,
    days: 7,
    coupon: { ...platform, couponId: 'points10', couponName: '限量无门槛券', denomination: 10, fullBuyType: 0 },
  },
  {
    points: 100,
    totalCount: 100,
    gone: 100,
    days: 7,
    coupon: { ...platform, couponId: 'points3', couponName: '尝鲜无门槛券', denomination: 3, fullBuyType: 0 },
  },
  {
    points: 9_000,
    totalCount: 20,
    gone: 2,
    days: 60,
    coupon: { ...platform, couponId: 'points300', couponName: '大额满减券', denomination: 300, fullBuyPrice: 1_999 },
  },
];

/** How many of each coupon were exchanged since the mall opened, by the coupon's id. */
const exchanged = held(() => new Map<string, number>());
const goneOf = (mall: Mall, { gone, coupon }: Offer) => gone + (exchanged(mall).get(coupon.couponId) ?? 0);

const couponInfo = ({ coupon: { scopeIds, ...face }, days }: Offer) => ({
  ...face,
  rangeDayType: 1,
  effectiveDays: days,
});
const couponRecord = (mall: Mall, offer: Offer): PointsCouponVO => ({
  pointsCouponId: offer.coupon.couponId,
  couponId: offer.coupon.couponId,
  points: offer.points,
  exchangeCount: goneOf(mall, offer),
  totalCount: offer.totalCount,
  sellOutFlag: goneOf(mall, offer) >= offer.totalCount,
  couponInfoVO: couponInfo(offer),
});

type Question = BodyOf<'POST /pointsMall/pageCoupon'>;
const page = ({ mall, body: { sortFlag, ...paging } }: Visit<Question>, most = Number.POSITIVE_INFINITY) => {
  const found = offers.filter(
    (offer) => offer.points <= most && (most === Number.POSITIVE_INFINITY || goneOf(mall, offer) < offer.totalCount),
  );
  const sorted = inOrder(found, sortFlag, {
    points: ({ points }) => points,
    price: ({ coupon }) => coupon.denomination,
  });
  return {
    pointsCouponVOPage: pageOf(
      sorted.map((offer) => couponRecord(mall, offer)),
      paging,
    ),
  };
};

const offerOf = (id: string): Offer =>
  offers.find(({ coupon }) => coupon.couponId === id) ?? refuse('K080008', '积分优惠券不存在');

/** Gives the customer the coupon at once and records the exchange among his points orders. */
function exchange(mall: Mall, me: Customer, offer: Offer): void {
  if (goneOf(mall, offer) >= offer.totalCount) refuse('K080010', '优惠券已抢光');
  const [trade] = placeOrders(mall, me, [
    {
      customerId: me.customerId,
      orderType: 'POINTS_ORDER',
      pointsOrderType: 'POINTS_COUPON',
      tradeCouponItem: { couponInfoVO: couponInfo(offer) },
      tradeItems: [],
      tradePrice: { totalPrice: 0, points: offer.points },
      tradeState: { flowState: 'COMPLETED', payState: 'PAID', deliverStatus: 'SHIPPED' },
    },
  ]);
  const movement = { amount: -offer.points, serviceType: COUPON_EXCHANGE, reference: { orderNo: trade?.id } };
  if (!book(mall, 'points', me.customerId, movement)) refuse('K010145', '当前积分不足');
  const start = mall.now();
  giveCoupon(mall, me, { ...offer.coupon, startTime: start, endTime: start + offer.days * DAY });
  exchanged(mall).set(offer.coupon.couponId, (exchanged(mall).get(offer.coupon.couponId) ?? 0) + 1);
}

/** Coupons that customers get for points. */
export const pointsCoupons: Area = {
  everybody: {
    'POST /pointsMall/pageCoupon': (visit) => page(visit),
  },
  customers: {
    'POST /pointsMall/pageCanExchangeCoupon': (question) =>
      page(question, balance(question.mall, 'points', question.me.customerId)),
    'POST /pointsMall/fetchPointsCoupon/:pointsCouponId': ({
      mall,
      me,
      params,
      body,
    }: Asked<{ payPassword: string }, 'pointsCouponId'>) => {
      const offer = offerOf(params.pointsCouponId);
      checkPayPassword(mall, me, body.payPassword);
      exchange(mall, me, offer);
    },
  },
  liveIn: (mall, me) => exchange(mall, me, offerOf('points5')),
};
