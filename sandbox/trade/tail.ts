import type { TailCommitRequest } from '../../api/records/checkout';
import { applyCoupons, type CouponBlock, returnCoupons, spendCoupons } from '../coupons';
import { cents } from '../goods/catalogue';
import { balance, book } from '../ledgers';
import { type Asked, held, type Mall, refuse } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { split, sum } from './split';
import { ownTrade, type Trade, tailReference, tradesOf } from './trades';

/** The deposit sale whose rest each buyer is about to pay, which the pricing of coupons is then about. */
const inView = held(() => new Map<string, string>());

const isOpen = (mall: Mall, { tradeState }: Trade): boolean =>
  tradeState.payState === 'PAID_EARNEST' &&
  tradeState.flowState === 'WAIT_PAY_TAIL' &&
  writeTime(mall.now()) <= (tradeState.tailEndTime ?? '');

export interface TailBlock extends CouponBlock {
  /** Nothing is bought at a special price with it. */
  preferential: { skuId: string; splitPrice: number; marketingIds: number[] }[];
}

/** The rest of a deposit sale as coupons see it. */
const blocksOf = ({ supplier, tradeItems }: Trade): TailBlock[] => [
  {
    supplier: { storeId: supplier?.storeId ?? 0 },
    tradeItems: tradeItems.map(({ skuId, tailPrice = 0 }) => ({ skuId, splitPrice: tailPrice })),
    preferential: [],
  },
];

/** Turns to a deposit sale: by its number, or by the goods that are asked about. */
export function turnToTail(mall: Mall, me: Customer, { tid, skuId }: { tid?: string; skuId?: string }) {
  const trade = tradesOf(mall, me).find(
    (one) => isOpen(mall, one) && (tid ? one.id === tid : one.tradeItems.some((line) => line.skuId === skuId)),
  );
  if (trade) inView(mall).set(me.customerId, trade.id);
  return trade && blocksOf(trade);
}
export const tailInView = (mall: Mall, me: Customer): TailBlock[] | undefined =>
  turnToTail(mall, me, { tid: inView(mall).get(me.customerId) ?? '-' });

/** Orders as they were before anything was chosen for their rest. */
const untouched = held(() => new Map<string, Pick<Trade, 'tradePrice' | 'tradeItems'>>());

/** Gives back what an earlier attempt to pay the rest has taken. */
function undo(mall: Mall, trade: Trade): void {
  const before = untouched(mall).get(trade.id);
  if (!before) return void untouched(mall).set(trade.id, { ...trade });
  const { points = 0 } = trade.tradePrice;
  returnCoupons(mall, trade, tailReference(trade));
  if (points)
    book(mall, 'points', trade.customerId, { amount: points, serviceType: 16, reference: { orderNo: trade.id } });
  trade.tradePrice = before.tradePrice;
  trade.tradeItems = before.tradeItems;
}

/** Fixes what the buyer pays the rest with. It can be changed until the money has come in. */
export function commitTail({ mall, me, body }: Asked<TailCommitRequest>) {
  const trade = ownTrade(mall, me, body.tid);
  if (!isOpen(mall, trade)) refuse('K050013', '尾款支付时间已过');
  if (writeTime(mall.now()) < (trade.tradeState.tailStartTime ?? '')) refuse('K050013', '未到尾款支付时间');
  if (body.giftCardTradeCommitVOList?.length) refuse('K080302', '礼品卡不可用于该订单');
  undo(mall, trade);
  const [choice] = body.storeCommitInfoList;
  const codeIds = [body.commonCodeId, choice?.couponCodeId, choice?.freightCouponCodeId].filter((id): id is string =>
    Boolean(id),
  );
  const { deliveryPrice = 0 } = trade.tradePrice;
  const after = applyCoupons(mall, me, {
    blocks: blocksOf(trade),
    freights: [{ storeId: trade.supplier?.storeId ?? 0, freight: deliveryPrice }],
    codeIds,
  });
  if (after.unreachedIds.length) refuse('K999999', '部分优惠券不满足使用条件，请重新选择');
  const prices = after.blocks.flatMap(({ tradeItems }) => tradeItems.map(({ splitPrice }) => splitPrice));
  const goods = sum(prices);
  const points = Number(body.points || 0);
  if (!Number.isInteger(points) || points < 0 || points > balance(mall, 'points', me.customerId))
    refuse('K050012', '积分不足，请重新下单');
  if (points / 100 > goods) refuse('K050012', '积分抵扣超过商品金额');
  const shares = split(points / 100, prices);
  const tailPrice = cents(goods - points / 100 + sum(after.freights.map(({ freight }) => freight)));
  spendCoupons(mall, me, codeIds, tailReference(trade));
  if (points)
    book(mall, 'points', me.customerId, { amount: -points, serviceType: 12, reference: { orderNo: trade.id } });
  trade.tradeItems = trade.tradeItems.map((line, at) => {
    const off = (line.tailPrice ?? 0) - (prices[at] ?? 0) + (shares[at] ?? 0);
    return { ...line, splitPrice: cents((line.splitPrice ?? 0) - off), points: Math.round((shares[at] ?? 0) * 100) };
  });
  trade.tradePrice = {
    ...trade.tradePrice,
    couponPrice: after.couponTotalPrice,
    points,
    pointsPrice: points / 100,
    tailPrice,
    totalPrice: cents((trade.tradePrice.swellPrice ?? 0) + tailPrice),
  };
  return [{ tid: trade.id, parentTid: trade.parentId, price: tailPrice, isBookingSaleGoods: true }];
}
