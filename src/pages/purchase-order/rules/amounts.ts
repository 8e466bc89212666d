import type { DiscountDetail } from '~/api/records/coupons';
import { add, sub } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import type { PriceTotals } from './totals';

interface Bill {
  settlementPriceInfos: PriceTotals;
  /** The total price of the chosen exchange offers. */
  preferentialAmount: number;
  discountInfo?: Partial<DiscountDetail>;
}

/** Amounts for the footer. */
export function amountsOf({ settlementPriceInfos, preferentialAmount, discountInfo = {} }: Bill) {
  const { totalPrice, tradePrice, discountPrice, totalBuyPoint } = settlementPriceInfos;
  const points = totalBuyPoint ? `${totalBuyPoint}积分+` : '';
  return {
    points,
    due: Math.max(0, sub(add(tradePrice, preferentialAmount), discountInfo.sumActualDiscount)),
    total: add(totalPrice, preferentialAmount),
    discount: add(discountPrice, discountInfo.totalActualDiscount),
    /** The amounts are too long to show the discount beside them. */
    isCrowded: `${points}￥${addZero(tradePrice)}-¥${addZero(discountPrice)}`.length > 20,
  };
}
