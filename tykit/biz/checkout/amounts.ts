import type { SystemPointsConfigQueryResponse } from '~/api/records/membership';
import { add, div, mul, sub } from '~/core/util/decimal';
import { Const } from '~/tykit/constants';

/** The prices of an order and what reduces them, in yuan apart from the points. An absent amount counts as 0. */
export interface Amounts {
  goodsTotalPrice: number;
  totalTaxPrice?: number;
  /** Discounts by activities. */
  discountsTotalPrice?: number;
  totalDeliveryPrice?: number;
  couponTotal?: number | null;
  freightCouponTotalPrice?: number;
  bargainTotalPrice?: number;
  usePoint?: number;
  /** Points that the goods cost in addition to their price. */
  totalBuyPoint?: number;
}

const less = (amount: number, ...parts: (number | null | undefined)[]) =>
  parts.reduce<number>((left, part) => sub(left, part ?? 0), amount);

/** The yuan that a number of points pays. */
export const pointsMoney = (points = 0): number => div(points, Const.pointRatio);

/** What the goods cost after all reductions but points and cards. A further reduction of the goods is taken off here. */
const reducedGoods = ({ goodsTotalPrice, ...amounts }: Amounts): number =>
  less(goodsTotalPrice, amounts.discountsTotalPrice, amounts.couponTotal, amounts.bargainTotalPrice);

/** The order's total before cards. A freight coupon covers the freight at most. */
export function orderTotal(amounts: Amounts): number {
  const { totalTaxPrice = 0, totalDeliveryPrice = 0, freightCouponTotalPrice = 0 } = amounts;
  const freight = Math.max(0, sub(totalDeliveryPrice, freightCouponTotalPrice));
  return sub(add(add(reducedGoods(amounts), totalTaxPrice), freight), pointsMoney(amounts.usePoint));
}

/** The most points that an order may take: an allowed share of its goods' price, up to those the buyer has left. */
export function maxPoints(
  amounts: Amounts,
  { maxDeductionRate = 0 }: SystemPointsConfigQueryResponse,
  totalPoint: number,
): number {
  const goods = Math.max(0, reducedGoods(amounts));
  const points = Math.floor(mul(mul(goods, div(maxDeductionRate, 100)), Const.pointRatio));
  return Math.max(0, Math.min(points, totalPoint - (amounts.totalBuyPoint ?? 0)));
}
