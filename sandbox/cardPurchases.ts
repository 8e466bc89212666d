import { addresses } from './addresses';
import { giveGiftCard } from './giftCards';
import { known } from './goods/known';
import type { Area, Mall } from './mall';
import type { Customer } from './people';
import { order } from './trade/commit';
import { receive, settle, ship, voidTrade } from './trade/trades';

const DAY = 86_400_000;

/** The customer buys one piece of a SKU and pays partly with welfare points and gift cards. */
function buy(mall: Mall, me: Customer, skuId: string, points: Record<number, number>, giftCards: [number, number][]) {
  const [address] = addresses(mall).of(me.customerId);
  const [trade] = order(
    mall,
    me,
    { items: [{ skuId, num: 1 }], takesGiftCards: true },
    {
      consigneeId: address?.deliveryAddressId,
      fudianCardCommitList: Object.entries(points).map(([activityCustomerId, skuUsePirce]) => ({
        activityCustomerId,
        fudianCardItemCommitList: [{ skuId, skuUsePirce }],
      })),
      giftCardTradeCommitVOList: giftCards.map(([userGiftCardId, usePrice]) => ({ userGiftCardId, usePrice })),
    },
  );
  return trade;
}

/** Purchases of the past weeks that a customer's cards have paid for. */
export const cardPurchases: Area = {
  liveIn(mall, me) {
    mall.pass(-14 * DAY);
    const received = buy(mall, me, known.purchaseLimit, { 503: 20, 504: 100, 505: 35.5 }, [
      [giveGiftCard(mall, me, 71), 200],
    ]);
    if (received) {
      settle(mall, received, '第三方支付');
      ship(mall, received);
      receive(mall, received);
    }
    mall.pass(5 * DAY);
    const dropped = buy(mall, me, known.manySkus, { 503: 30 }, []);
    if (dropped) voidTrade(mall, dropped, '买家取消订单');
    mall.pass(9 * DAY);
  },
};
