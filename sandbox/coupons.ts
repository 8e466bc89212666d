import { cents, split, sum } from './amounts';
import { shops, skuOf } from './goods/catalogue';
import { known } from './goods/known';
import { held, type Mall, refuse } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';
import type { Line, StoreBlock } from './trade/purchase';

const DAY = 86_400_000;
const PLATFORM = -1;

/** A coupon as its issuer has defined it. Field names are the server's. */
export interface Coupon {
  couponId: string;
  couponName: string;
  /** 0 the platform's, 1 a store's, 2 for freight. */
  couponType: 0 | 1 | 2;
  /** 0 an amount off, 1 a discount, 2 freight. */
  couponMarketingType: 0 | 1 | 2;
  denomination: number;
  maxDiscountLimit?: number;
  /** 0: no minimum amount. */
  fullBuyType: 0 | 1;
  fullBuyPrice?: number;
  /** -1: the platform. */
  storeId: number;
  /** 0 all goods, 1 goods of some brands, 4 some SKUs. */
  scopeType: 0 | 1 | 4;
  /** SKUs that the coupon can pay for. */
  scopeIds?: string[];
  scopeNames?: string[];
  couponDesc?: string;
  startTime: number;
  endTime: number;
}
export interface CouponCode {
  couponCodeId: string;
  coupon: Coupon;
  /** The order that the coupon was used for. */
  usedFor?: string;
}

export const COUPON_RULES =
  '1. 每位用户限领一张；\n2. 每笔订单可用平台券、店铺券和运费券各一张，不可兑换现金；\n3. 订单取消后，有效期内的优惠券会退回账户。';

/** Customers' coupons, by customer id. */
const codes = held((mall) => {
  const now = mall.now();
  const store = skuOf(known.promotions).goods.shop.storeId;
  const valid = { startTime: now - 5 * DAY, endTime: now + 25 * DAY };
  const common = { ...valid, scopeType: 0 as const, couponMarketingType: 0 as const, couponDesc: COUPON_RULES };
  const first: Coupon[] = [
    {
      ...common,
      couponId: 'k1',
      couponName: '平台满减券',
      couponType: 0,
      denomination: 20,
      fullBuyType: 1,
      fullBuyPrice: 199,
      storeId: PLATFORM,
    },
    {
      ...common,
      couponId: 'k2',
      couponName: '店铺满减券',
      couponType: 1,
      denomination: 10,
      fullBuyType: 1,
      fullBuyPrice: 99,
      storeId: store,
    },
    {
      ...common,
      couponId: 'k3',
      couponName: '店铺九折券',
      couponType: 1,
      couponMarketingType: 1,
      denomination: 0.9,
      maxDiscountLimit: 50,
      fullBuyType: 0,
      storeId: store,
    },
    {
      ...common,
      couponId: 'k4',
      couponName: '运费抵扣券',
      couponType: 2,
      couponMarketingType: 2,
      denomination: 6,
      fullBuyType: 0,
      storeId: store,
    },
    {
      ...common,
      couponId: 'k5',
      couponName: '家电节大额券',
      couponType: 0,
      denomination: 300,
      fullBuyType: 1,
      fullBuyPrice: 3000,
      storeId: PLATFORM,
    },
    {
      ...common,
      couponId: 'k6',
      couponName: '春茶尝鲜券',
      couponType: 0,
      denomination: 5,
      fullBuyType: 0,
      storeId: PLATFORM,
      startTime: now + 5 * DAY,
    },
  ];
  return new Map<string, CouponCode[]>([
    ['c1001', first.map((coupon, at) => ({ couponCodeId: `kc${at + 1}`, coupon }))],
  ]);
});
/** Gives a customer a coupon. */
export function giveCoupon(mall: Mall, { customerId }: Pick<Customer, 'customerId'>, coupon: Coupon): CouponCode {
  const others = codes(mall).get(customerId) ?? [];
  const code = { couponCodeId: `kc${customerId}-${others.length + 1}`, coupon };
  codes(mall).set(customerId, [...others, code]);
  return code;
}
/** All coupons that the customer has ever had. */
export const codesOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>): CouponCode[] =>
  codes(mall).get(customerId) ?? [];
/** Finds a coupon among those that customers hold. */
export const couponInHands = (mall: Mall, couponId: unknown): Coupon | undefined =>
  [...codes(mall).values()].flat().find(({ coupon }) => coupon.couponId === couponId)?.coupon;
export const couponsOf = (mall: Mall, me: Pick<Customer, 'customerId'>): CouponCode[] =>
  codesOf(mall, me).filter(({ usedFor, coupon }) => !usedFor && coupon.endTime > mall.now());

/** The fields of a store's part of a purchase that coupons depend on. */
export interface CouponBlock {
  supplier: Pick<StoreBlock['supplier'], 'storeId'>;
  tradeItems: Pick<Line, 'skuId' | 'splitPrice'>[];
  preferential: Pick<Line, 'skuId' | 'splitPrice'>[];
}

const isAt = (a: number, b: number) => a === PLATFORM || a === b;
const linesOf = (blocks: readonly CouponBlock[], { storeId, scopeType, scopeIds = [] }: Coupon) =>
  blocks
    .filter(({ supplier }) => isAt(storeId, supplier.storeId))
    .flatMap(({ tradeItems, preferential }) => [...tradeItems, ...preferential])
    .filter(({ skuId }) => scopeType === 0 || scopeIds.includes(skuId));

/** 0 usable for these goods, 1 below the minimum amount, 2 no goods qualify, 3 not valid yet. */
function statusFor(mall: Mall, blocks: readonly CouponBlock[], coupon: Coupon): 0 | 1 | 2 | 3 {
  if (coupon.startTime > mall.now()) return 3;
  const lines = linesOf(blocks, coupon);
  if (!lines.length) return 2;
  const amount = sum(lines.map(({ splitPrice }) => splitPrice));
  return coupon.fullBuyType === 1 && amount < (coupon.fullBuyPrice ?? 0) ? 1 : 0;
}

interface Freight {
  storeId: number;
  freight: number;
}

/** A purchase to be paid partly by coupons: by `codes` if given, otherwise by the customer's own. */
interface Order<Block extends CouponBlock> {
  blocks: Block[];
  freights: Freight[];
  codes?: readonly CouponCode[];
}

/** A purchase after its coupons were taken off. */
export interface AfterCoupons<Block extends CouponBlock> {
  blocks: Block[];
  freights: Freight[];
  couponTotalPrice: number;
  freightCouponTotalPrice: number;
  /** Coupons whose minimum amount the order doesn't reach. */
  unreachedIds: string[];
}

/** Takes coupons off a purchase: the stores' first, then the platform's, then freight coupons. Returns a copy. */
export function applyCoupons<Block extends CouponBlock>(
  mall: Mall,
  me: Customer,
  order: Order<Block> & { codeIds: readonly unknown[] },
): AfterCoupons<Block> {
  const blocks = structuredClone(order.blocks);
  const freights = structuredClone(order.freights);
  const chosen = (order.codes ?? couponsOf(mall, me))
    .filter(({ couponCodeId }) => order.codeIds.includes(couponCodeId))
    .toSorted((a, b) => rank(a.coupon) - rank(b.coupon));
  const unreachedIds: string[] = [];
  let couponTotalPrice = 0;
  let freightCouponTotalPrice = 0;
  for (const { couponCodeId, coupon } of chosen) {
    if (statusFor(mall, blocks, coupon) !== 0) {
      unreachedIds.push(couponCodeId);
    } else if (coupon.couponType === 2) {
      const row = freights.find(({ storeId }) => isAt(coupon.storeId, storeId));
      if (!row) continue;
      const off = Math.min(row.freight, coupon.denomination);
      row.freight = cents(row.freight - off);
      freightCouponTotalPrice = cents(freightCouponTotalPrice + off);
    } else {
      const lines = linesOf(blocks, coupon);
      const amount = sum(lines.map(({ splitPrice }) => splitPrice));
      const share = coupon.couponMarketingType === 1 ? amount * (1 - coupon.denomination) : coupon.denomination;
      const off = cents(Math.min(amount, share, coupon.maxDiscountLimit ?? amount));
      const shares = split(
        off,
        lines.map(({ splitPrice }) => splitPrice),
      );
      for (const [at, line] of lines.entries()) line.splitPrice = cents(line.splitPrice - (shares[at] ?? 0));
      couponTotalPrice = cents(couponTotalPrice + off);
    }
  }
  return { blocks, freights, couponTotalPrice, freightCouponTotalPrice, unreachedIds };
}
/** The order in which coupons are taken off: stores', platform's, freight. */
const rank = ({ couponType }: Coupon) => [1, 0, 2][couponType] ?? 0;

/** A coupon as the checkout's lists show it. */
export function couponRecord(mall: Mall, blocks: readonly CouponBlock[], { couponCodeId, coupon }: CouponCode) {
  const shop = shops.find(({ storeId }) => storeId === coupon.storeId);
  const { scopeIds, ...record } = coupon;
  return {
    ...record,
    couponCodeId,
    storeName: shop?.storeName,
    platformFlag: coupon.storeId === PLATFORM ? 1 : 0,
    startTime: writeTime(coupon.startTime),
    endTime: writeTime(coupon.endTime),
    nearOverdue: coupon.endTime - mall.now() < 3 * DAY,
    status: statusFor(mall, blocks, coupon),
  };
}

/** The best coupon of each store, of the platform and for each freight. `wanted` limits the coupons for goods. */
export function bestCoupons(
  mall: Mall,
  me: Customer,
  { wanted, ...order }: Order<CouponBlock> & { wanted?: readonly string[] },
): CouponCode[] {
  const usable = (order.codes ?? couponsOf(mall, me)).filter(
    ({ coupon }) => statusFor(mall, order.blocks, coupon) === 0,
  );
  const off = (codes: readonly CouponCode[]) => {
    const codeIds = codes.map(({ couponCodeId }) => couponCodeId);
    const after = applyCoupons(mall, me, { ...order, codeIds });
    return after.couponTotalPrice + after.freightCouponTotalPrice;
  };
  const kindOf = ({ coupon }: CouponCode) => `${rank(coupon)} ${coupon.storeId}`;
  const chosen: CouponCode[] = [];
  // A coupon's worth is what it takes off after the coupons chosen before it.
  for (const kind of [...new Set(usable.map(kindOf))].sort()) {
    const group = usable.filter((code) => kindOf(code) === kind);
    const isForGoods = group[0]?.coupon.couponType !== 2;
    const open = wanted && isForGoods ? group.filter(({ couponCodeId }) => wanted.includes(couponCodeId)) : group;
    const [best] = open.toSorted((a, b) => off([...chosen, b]) - off([...chosen, a]));
    if (best && off([...chosen, best]) > off(chosen)) chosen.push(best);
  }
  return chosen;
}

/** Marks coupons as used for an order. The order is refused if the buyer lacks one of them. */
export function spendCoupons(mall: Mall, me: Customer, codeIds: readonly string[], orderId: string): void {
  for (const codeId of codeIds) {
    const code =
      couponsOf(mall, me).find(({ couponCodeId }) => couponCodeId === codeId) ?? refuse('K080120', '优惠券已失效');
    code.usedFor = orderId;
  }
}
/** Returns the coupons of a cancelled order. */
export function returnCoupons(mall: Mall, { customerId }: Pick<Customer, 'customerId'>, orderId: string): void {
  for (const code of codes(mall).get(customerId) ?? []) if (code.usedFor === orderId) code.usedFor = undefined;
}
