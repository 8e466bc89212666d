import { cents, split, sum } from '../amounts';
import { presaleOf } from '../goods/activities';
import { skuOf } from '../goods/catalogue';
import { type Mall, refuse } from '../mall';
import { readTime } from '../time';
import { type Order, type Trade, wayOfBuying } from './trades';

/** Splits the price: the deposit is due now and counts for more than its amount, the rest is due later. */
function dueInParts(mall: Mall, order: Order): Order {
  const { tradeItems, tradePrice } = order;
  const sales = tradeItems.flatMap(({ skuId, num, isBookingSaleGoods }) => {
    const presale = isBookingSaleGoods ? presaleOf(mall, skuOf(skuId)) : undefined;
    return presale && 'tailStartTime' in presale ? [{ num, ...presale, ...presale.bookingSaleGoods }] : [];
  });
  const [first] = sales;
  if (!first) return order;
  const prices = tradeItems.map(({ splitPrice = 0 }) => splitPrice);
  const goods = sum(prices);
  const swellPrice = Math.min(goods, sum(sales.map(({ num, inflationPrice }) => num * inflationPrice)));
  const earnestPrice = Math.min(swellPrice, sum(sales.map(({ num, handSelPrice }) => num * handSelPrice)));
  const deposits = split(earnestPrice, prices);
  const rests = split(cents(goods - swellPrice), prices);
  const tailPrice = cents(tradePrice.totalPrice - swellPrice);
  return {
    ...order,
    isBookingSaleGoods: true,
    bookingType: 1,
    tradeItems: tradeItems.map((line, at) => ({
      ...line,
      splitPrice: cents((deposits[at] ?? 0) + (rests[at] ?? 0)),
      tailPrice: rests[at] ?? 0,
    })),
    tradePrice: { ...tradePrice, earnestPrice, swellPrice, tailPrice, totalPrice: cents(earnestPrice + tailPrice) },
    tradeState: {
      flowState: 'WAIT_PAY_EARNEST',
      tailStartTime: first.tailStartTime,
      tailEndTime: first.tailEndTime,
    },
  };
}

/** Refuses the final payment before its time. */
function mayBePaid(mall: Mall, { tradeState }: Trade): void {
  const { flowState, tailStartTime } = tradeState;
  if (flowState === 'WAIT_PAY_TAIL' && tailStartTime && mall.now() < readTime(tailStartTime))
    refuse('K060004', '尚未到尾款支付时间');
}

/** Presales with a deposit. */
export const BY_DEPOSIT = wayOfBuying('deposit', { change: dueInParts, mayBePaid });
