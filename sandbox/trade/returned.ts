import type { RefundOrderResponse, ReturnOrderVO } from '~/api/records/returns';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { cents, sum } from '../amounts';

/** The lists of an order that hold goods. */
export const parts = ['tradeItems', 'gifts', 'preferential'] as const;
export type Part = (typeof parts)[number];

/** Means of payment that a line records: money, points, welfare points, gift cards. */
const kinds = ['splitPrice', 'points', 'fudianCardPrice', 'giftCardPrice'] as const;

/** Returned pieces of a line, with the amounts that were paid for them. */
export interface Returned extends Record<(typeof kinds)[number], number> {
  part: Part;
  skuId: string;
  num: number;
}

/** A return as the mall stores it. The rest of an order is always worked out from its returns. */
export interface Return
  extends Pick<
    ReturnOrderVO,
    'goodsInfoState' | 'refundCause' | 'returnWay' | 'description' | 'images' | 'returnLogistics' | 'pickConsignee'
  > {
  id: string;
  createTime: number;
  returnType: 'RETURN' | 'REFUND';
  state: 'INIT' | 'AUDIT' | 'DELIVERED' | 'RECEIVED' | 'COMPLETED' | 'REJECT_RECEIVE' | 'REJECT_REFUND' | 'VOID';
  /** Why the return was refused or cancelled. */
  reason?: string;
  refundTime?: number;
  /** Amounts that went back to welfare-point cards. */
  cards?: RefundOrderResponse['fudianCardItemList'];
  lines: Returned[];
}

const CAME_TO_NOTHING: readonly Return['state'][] = ['VOID', 'REJECT_RECEIVE', 'REJECT_REFUND'];
export const counts = ({ state }: Return): boolean => !CAME_TO_NOTHING.includes(state);

interface Order extends Pick<TradeVO, 'tradeItems' | 'gifts' | 'preferential'> {
  returns: Return[];
}

const amounts = (of: (kind: (typeof kinds)[number]) => number) =>
  Object.fromEntries(kinds.map((kind) => [kind, cents(of(kind))])) as Pick<Returned, (typeof kinds)[number]>;

/** The part of a line that has not been returned. */
export function leftOf({ returns }: Order, part: Part, line: TradeItemVO): Returned {
  const gone = returns
    .filter(counts)
    .flatMap(({ lines }) => lines)
    .filter((one) => one.part === part && one.skuId === line.skuId);
  return {
    part,
    skuId: line.skuId,
    num: line.num - gone.reduce((all, { num }) => all + num, 0),
    ...amounts((kind) => (line[kind] ?? 0) - sum(gone.map((one) => one[kind]))),
  };
}

/** The refund for some pieces of a line. Each piece is rounded down to cents; the last ones get the rest. */
export function worth(trade: Order, part: Part, line: TradeItemVO, num: number): Returned {
  const left = leftOf(trade, part, line);
  if (num >= left.num) return left;
  const piece = (amount = 0) => Math.floor(cents(amount * 100) / line.num) / 100;
  // Points are whole numbers, so they are rounded for all pieces returned so far together.
  const pointsOf = (count: number) => Math.floor(cents(piece(line.points) * count));
  const gone = line.num - left.num;
  return {
    ...left,
    num,
    ...amounts((kind) => piece(line[kind]) * num),
    points: pointsOf(gone + num) - pointsOf(gone),
  };
}

/** The server names the promotion of gifts and exchange goods in `marketingId`, of bought goods in `marketingIds`. */
const withPromotion = (part: Part, { marketingIds, marketingLevelIds, ...extra }: TradeItemVO): TradeItemVO =>
  part === 'tradeItems' ? { ...extra, marketingIds, marketingLevelIds } : { ...extra, marketingId: marketingIds?.[0] };

/** An order's lines with how many pieces can still be returned. */
export const withReturns = (trade: Order, part: Part, isReturnable: boolean): TradeItemVO[] =>
  (trade[part] ?? []).map((line) => ({
    ...withPromotion(part, line),
    canReturnNum: isReturnable ? leftOf(trade, part, line).num : 0,
    rids: trade.returns
      .filter(({ lines }) => lines.some((one) => one.part === part && one.skuId === line.skuId))
      .map(({ id }) => id),
  }));

/** Whether a part of the order can still be returned. */
export const isAnyLeft = (trade: Order): boolean =>
  parts.some((part) => trade[part]?.some((line) => leftOf(trade, part, line).num > 0));

const withoutOpen = (trade: Order): Order => ({
  ...trade,
  returns: trade.returns.filter(({ state }) => state === 'COMPLETED'),
});

/** The order's lines without refunded pieces, which aren't shipped any more. */
export const kept = (trade: Order): (TradeItemVO & { part: Part })[] =>
  parts
    .flatMap((part) =>
      (trade[part] ?? []).map((line) => ({ ...line, part, num: leftOf(withoutOpen(trade), part, line).num })),
    )
    .filter(({ num }) => num > 0);

/** What was paid for the order by one means of payment, without refunds. */
export const unreturned = (trade: Order, kind: (typeof kinds)[number]): number =>
  sum(parts.flatMap((part) => (trade[part] ?? []).map((line) => leftOf(withoutOpen(trade), part, line)[kind])));
