import type { RefundOrderResponse, ReturnOrderVO } from '~/api/records/returns';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { cents, sum } from '../amounts';

/** Where the goods of an order stand in it. */
export const parts = ['tradeItems', 'gifts', 'preferential'] as const;
export type Part = (typeof parts)[number];

/** What is paid with: money, points, the welfare points of cards, and gift cards. */
const kinds = ['splitPrice', 'points', 'fudianCardPrice', 'giftCardPrice'] as const;

/** Pieces of a line that go back, with all that was paid for them. */
export interface Returned extends Record<(typeof kinds)[number], number> {
  part: Part;
  skuId: string;
  num: number;
}

/** A return as the mall keeps it. What is left of an order is worked out from its returns. */
export interface Return
  extends Pick<
    ReturnOrderVO,
    'goodsInfoState' | 'refundCause' | 'returnWay' | 'description' | 'images' | 'returnLogistics' | 'pickConsignee'
  > {
  id: string;
  createTime: number;
  returnType: 'RETURN' | 'REFUND';
  state: 'INIT' | 'AUDIT' | 'DELIVERED' | 'RECEIVED' | 'COMPLETED' | 'REJECT_RECEIVE' | 'REJECT_REFUND' | 'VOID';
  /** Why it came to nothing. */
  reason?: string;
  refundTime?: number;
  /** What went back to welfare-point cards. */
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

/** What has not gone back yet of a line. */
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

/** What some pieces of a line are worth: whole cents for each, and the last ones take the rest. */
export function worth(trade: Order, part: Part, line: TradeItemVO, num: number): Returned {
  const left = leftOf(trade, part, line);
  if (num >= left.num) return left;
  const piece = (amount = 0) => Math.floor(cents(amount * 100) / line.num) / 100;
  // Points have no parts: those of all pieces so far count.
  const pointsOf = (count: number) => Math.floor(cents(piece(line.points) * count));
  const gone = line.num - left.num;
  return {
    ...left,
    num,
    ...amounts((kind) => piece(line[kind]) * num),
    points: pointsOf(gone + num) - pointsOf(gone),
  };
}

/** Gifts and goods at a special price name their promotion in `marketingId`, bought goods in `marketingIds`. */
const withPromotion = (part: Part, { marketingIds, marketingLevelIds, ...extra }: TradeItemVO): TradeItemVO =>
  part === 'tradeItems' ? { ...extra, marketingIds, marketingLevelIds } : { ...extra, marketingId: marketingIds?.[0] };

/** An order's goods as whoever wants to return them sees them. */
export const withReturns = (trade: Order, part: Part, isReturnable: boolean): TradeItemVO[] =>
  (trade[part] ?? []).map((line) => ({
    ...withPromotion(part, line),
    canReturnNum: isReturnable ? leftOf(trade, part, line).num : 0,
    rids: trade.returns
      .filter(({ lines }) => lines.some((one) => one.part === part && one.skuId === line.skuId))
      .map(({ id }) => id),
  }));

/** Whether the buyer can still ask for some of the order's money back. */
export const isAnyLeft = (trade: Order): boolean =>
  parts.some((part) => trade[part]?.some((line) => leftOf(trade, part, line).num > 0));

const withoutOpen = (trade: Order): Order => ({
  ...trade,
  returns: trade.returns.filter(({ state }) => state === 'COMPLETED'),
});

/** The order's goods without what has been paid back: nobody sends that any more. */
export const kept = (trade: Order): (TradeItemVO & { part: Part })[] =>
  parts
    .flatMap((part) =>
      (trade[part] ?? []).map((line) => ({ ...line, part, num: leftOf(withoutOpen(trade), part, line).num })),
    )
    .filter(({ num }) => num > 0);

/** What has been paid for the order in one kind of money, without what went back. */
export const unreturned = (trade: Order, kind: (typeof kinds)[number]): number =>
  sum(parts.flatMap((part) => (trade[part] ?? []).map((line) => leftOf(withoutOpen(trade), part, line)[kind])));
