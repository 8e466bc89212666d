import type { TailCommitRequest } from '~/api/records/checkout';
import { cents, split, sum } from '../amounts';
import { applyCoupons, type CouponBlock, returnCoupons, spendCoupons } from '../coupons';
import { forgetGiftCards, payByGiftCards, spendGiftCards } from '../giftCards';
import { book } from '../ledgers';
import { type Asked, held, type Mall, refuse } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { pointsOf, spendPoints } from './commit';
import { ownTrade, type Trade, tailReference, tradesOf } from './trades';

/** The deposit sale whose final payment each buyer is preparing. Requests about coupons then refer to it. */
const inView = held(() => new Map<string, string>());

const isOpen = (mall: Mall, { tradeState }: Trade): boolean =>
  tradeState.payState === 'PAID_EARNEST' &&
  tradeState.flowState === 'WAIT_PAY_TAIL' &&
  writeTime(mall.now()) <= (tradeState.tailEndTime ?? '');

export interface TailBlock extends CouponBlock {
  /** Always empty: a deposit sale has no exchange goods. */
  preferential: { skuId: string; splitPrice: number; marketingIds: number[] }[];
}

/** The final payment of a deposit sale, as coupons see it. */
const blocksOf = ({ supplier, tradeItems }: Trade): TailBlock[] => [
  {
    supplier: { storeId: supplier?.storeId ?? 0 },
    tradeItems: tradeItems.map(({ skuId, tailPrice = 0 }) => ({ skuId, splitPrice: tailPrice })),
    preferential: [],
  },
];

/** Finds a deposit sale by its number or its goods, and makes it the one that the buyer is preparing to pay. */
export function turnToTail(mall: Mall, me: Customer, { tid, skuId }: { tid?: string; skuId?: string }) {
  const trade = tradesOf(mall, me).find(
    (one) => isOpen(mall, one) && (tid ? one.id === tid : one.tradeItems.some((line) => line.skuId === skuId)),
  );
  if (!trade) return undefined;
  inView(mall).set(me.customerId, trade.id);
  // Release what an earlier choice has used, so that all coupons, points and cards can be chosen again.
  undo(mall, trade);
  return blocksOf(trade);
}
export const tailInView = (mall: Mall, me: Customer): TailBlock[] | undefined =>
  turnToTail(mall, me, { tid: inView(mall).get(me.customerId) ?? '-' });

/** Returns coupons, gift cards and points that an earlier choice for the final payment has used. */
function undo(mall: Mall, trade: Trade): void {
  if (!trade.rest) return;
  returnCoupons(mall, trade, tailReference(trade));
  forgetGiftCards(mall, trade, trade.id);
  const points = cents((trade.rest.tradePrice.points ?? 0) - (trade.tradePrice.points ?? 0));
  if (points)
    book(mall, 'points', trade.customerId, { amount: points, serviceType: 16, reference: { orderNo: trade.id } });
  trade.rest = undefined;
}

/** Stores how the buyer makes the final payment. He can change it until he has paid. */
export function commitTail({ mall, me, body }: Asked<TailCommitRequest>) {
  const trade = ownTrade(mall, me, body.tid);
  if (!isOpen(mall, trade)) refuse('K050013', '尾款支付时间已过');
  if (writeTime(mall.now()) < (trade.tradeState.tailStartTime ?? '')) refuse('K050013', '未到尾款支付时间');
  undo(mall, trade);
  const [choice] = body.storeCommitInfoList;
  const codeIds = [body.commonCodeId, choice?.couponCodeId, choice?.freightCouponCodeId].filter((id): id is string =>
    Boolean(id),
  );
  const { tradePrice, tradeItems } = trade;
  const after = applyCoupons(mall, me, {
    blocks: blocksOf(trade),
    freights: [{ storeId: trade.supplier?.storeId ?? 0, freight: tradePrice.deliveryPrice ?? 0 }],
    codeIds,
  });
  if (after.unreachedIds.length) refuse('K999999', '部分优惠券不满足使用条件，请重新选择');
  const prices = after.blocks.flatMap((block) => block.tradeItems.map(({ splitPrice }) => splitPrice));
  const points = pointsOf(mall, me, body.points);
  if (points / 100 > sum(prices)) refuse('K050012', '积分抵扣超过商品金额');
  const shares = split(points / 100, prices);
  const deliveryPrice = sum(after.freights.map(({ freight }) => freight));
  const owed = tradeItems.map(({ skuId }, at) => ({ skuId, splitPrice: cents((prices[at] ?? 0) - (shares[at] ?? 0)) }));
  const gifts = payByGiftCards(mall, me, owed, body.giftCardTradeCommitVOList);
  const giftCardPrice = sum(gifts.shares);
  const tailPrice = cents(sum(prices) - points / 100 - giftCardPrice + deliveryPrice);
  trade.rest = {
    tradeItems: tradeItems.map((line, at) => {
      const share = shares[at] ?? 0;
      const byCards = gifts.shares[at] ?? 0;
      const off = (line.tailPrice ?? 0) - (prices[at] ?? 0) + share + byCards;
      return {
        ...line,
        splitPrice: cents((line.splitPrice ?? 0) - off),
        points: (line.points ?? 0) + Math.round(share * 100),
        giftCardPrice: byCards,
      };
    }),
    tradePrice: {
      ...tradePrice,
      deliveryPrice,
      couponPrice: cents((tradePrice.couponPrice ?? 0) + after.couponTotalPrice),
      points: (tradePrice.points ?? 0) + points,
      pointsPrice: cents((tradePrice.pointsPrice ?? 0) + points / 100),
      giftCardPrice,
      tailPrice,
      totalPrice: cents((tradePrice.earnestPrice ?? 0) + tailPrice),
    },
  };
  spendCoupons(mall, me, codeIds, tailReference(trade));
  spendPoints(mall, trade, points);
  spendGiftCards(mall, me, trade.id, gifts.uses);
  return [{ tid: trade.id, parentTid: trade.parentId, price: tailPrice, isBookingSaleGoods: true }];
}
