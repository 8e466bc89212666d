import type { TradeItemVO } from '../api/records/trade';
import { sum } from './amounts';
import { RETURNED_DAYS, returnedCoupons } from './couponPlans';
import { giveCoupon } from './coupons';
import { skuOf } from './goods/catalogue';
import { reached } from './goods/offers';
import { promotionsOf } from './goods/promotions';
import type { Mall } from './mall';
import type { Customer } from './people';

const DAY = 86_400_000;
const COUPONS_BACK = 7;

/**
 * Gives the buyer the coupons that promotions promised for his order. Called when he has received it. The goods' prices
 * count before coupons, as in all promotions.
 */
export function giveBack(mall: Mall, buyer: Pick<Customer, 'customerId'>, lines: readonly TradeItemVO[]): void {
  const offersOf = ({ skuId }: TradeItemVO) =>
    promotionsOf(skuOf(skuId).goods).filter(({ marketingType }) => marketingType === COUPONS_BACK);
  for (const promotion of new Set(lines.flatMap(offersOf))) {
    const amount = sum(
      lines.filter((line) => offersOf(line).includes(promotion)).map(({ price = 0, num = 0 }) => price * num),
    );
    for (const couponId of reached(promotion, amount, 0)?.coupons ?? []) {
      const coupon = returnedCoupons.find((one) => one.couponId === couponId);
      if (coupon)
        giveCoupon(mall, buyer, { ...coupon, startTime: mall.now(), endTime: mall.now() + RETURNED_DAYS * DAY });
    }
  }
}
