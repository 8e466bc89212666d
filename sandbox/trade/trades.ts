import type { PointsTradeVO } from '~/api/records/membership';
import type { DeliverStatus, FlowState, PayState, TradeDeliverVO, TradeItemVO, TradeVO } from '~/api/records/trade';
import { cents, sum } from '../amounts';
import { returnCoupons } from '../coupons';
import { credit, distributorsEarning, type Earning, tellDistributor } from '../distributors';
import { returnToGiftCards } from '../giftCards';
import { skuOf } from '../goods/catalogue';
import { setStock, stockOf } from '../goods/stock';
import { balance, book, movements } from '../ledgers';
import { held, type Mall, refuse } from '../mall';
import { notify } from '../messages';
import type { Customer } from '../people';
import { giveBack } from '../returnedCoupons';
import { readTime, wholeSecond, writeTime } from '../time';
import { returnToCards } from '../welfareCards';
import { paidFor, type Receipt } from './receipts';
import { counts, isAnyLeft, kept, type Part, type Return, unreturned, withReturns } from './returned';

/** An order of one store. */
export interface Trade extends Omit<PointsTradeVO, 'orderTimeOut'> {
  customerId: string;
  parentId: string;
  createTime: number;
  /** Unpaid, it is void from then on. */
  orderTimeOut: number;
  tradeDelivers: NonNullable<TradeVO['tradeDelivers']>;
  /** The newest first. */
  returns: Return[];
  /** What has come in for it, the oldest first. */
  receipts: Receipt[];
  /** The distributor who earns by it. */
  distributorId?: string;
  /** Neighbours have bought it together. */
  community?: {
    activityId: string;
    /** Who hands the goods out. */
    leaderId: string;
    /** He has also helped to sell them. */
    isAssisted: boolean;
    /** Yuan that he earns by a piece of each SKU. */
    commissions: Record<string, number>;
  };
  /** The way of buying, where it has terms of its own. */
  way?: string;
  /** The rest of a deposit sale as its buyer is about to pay it. It counts once the money has come in. */
  rest?: Pick<Trade, 'tradePrice' | 'tradeItems'>;
}

/** What is special about a way of buying, from the order to its payment. What it refuses leaves nothing behind. */
export interface Terms {
  /** Changes a store's order before it is taken on: its marks, what is due when. */
  change?(mall: Mall, order: Order): Order;
  /** The orders of a purchase stand: here it takes what they cost besides money, and keeps its own lists. */
  placed?(mall: Mall, me: Customer, trades: readonly Trade[]): void;
  /** Refuses what must not be paid any more. */
  mayBePaid?(mall: Mall, trade: Trade): void;
  /** Money has come in. */
  paid?(mall: Mall, trade: Trade): void;
  /** The order was called off: what `placed` took goes back. */
  calledOff?(mall: Mall, trade: Trade): void;
}
const ways = new Map<string, Terms>();

/** Gives a way of buying its terms. Purchases are marked with the name that comes back. */
export function wayOfBuying(name: string, terms: Terms): string {
  ways.set(name, terms);
  return name;
}

const HALF_AN_HOUR = 30 * 60_000;

/** All orders of the mall, the newest first, and who does not want to be reminded of his. */
export const orders = held(() => ({ trades: [] as Trade[], unreminded: new Set<string>(), number: 0 }));

/** The order as the server describes it. */
export function tradeRecord(whole: Trade): TradeVO {
  const { customerId, createTime, returns, receipts, distributorId, community, way, rest, ...trade } = whole;
  const { payState, flowState } = trade.tradeState;
  const canReturnFlag = payState === 'PAID' && flowState !== 'VOID' && isAnyLeft(whole);
  return {
    ...trade,
    // There is no code before the money is there.
    ...(awaitsPayment(whole) && { writeOffInfo: undefined }),
    tradeState: { ...trade.tradeState, createTime: writeTime(createTime) },
    orderTimeOut: writeTime(trade.orderTimeOut),
    canReturnFlag,
    isReturn: isBeingReturned(whole),
    tradeItems: withReturns(whole, 'tradeItems', canReturnFlag),
    gifts: withReturns(whole, 'gifts', canReturnFlag),
    preferential: withReturns(whole, 'preferential', canReturnFlag),
  };
}

const isBeingReturned = ({ returns }: Trade): boolean =>
  returns.some((one) => counts(one) && one.state !== 'COMPLETED');

const is = ({ tradeState }: Trade, flows: FlowState[], pays: PayState[]) =>
  flows.includes(tradeState.flowState) && pays.includes(tradeState.payState);
export const awaitsDeposit = (trade: Trade): boolean => is(trade, ['WAIT_PAY_EARNEST'], ['NOT_PAID']);
export const awaitsPayment = (trade: Trade): boolean =>
  awaitsDeposit(trade) ||
  is(trade, ['AUDIT', 'GROUPON'], ['NOT_PAID']) ||
  is(trade, ['WAIT_PAY_TAIL'], ['PAID_EARNEST']);

/** Orders that were paid with points alone have a list of their own. */
export const byPoints = ({ orderType }: Pick<Trade, 'orderType'>): boolean => orderType === 'POINTS_ORDER';

/** What the buyer's orders wait for: the same in lists and in every count. */
export const waitsFor = {
  payment: awaitsPayment,
  delivery: (trade: Trade) => is(trade, ['AUDIT'], ['PAID']) && !byPoints(trade),
  receipt: (trade: Trade) => is(trade, ['DELIVERED', 'DELIVERED_PART'], ['PAID']) && !byPoints(trade),
};

/** What is to be paid now: the deposit, the rest, or all of it. */
export function priceDue({ tradeState, tradePrice: agreed, rest }: Trade): number {
  const tradePrice = rest?.tradePrice ?? agreed;
  if (tradeState.flowState === 'WAIT_PAY_EARNEST') return tradePrice.earnestPrice ?? 0;
  return tradeState.flowState === 'WAIT_PAY_TAIL' ? (tradePrice.tailPrice ?? 0) : tradePrice.totalPrice;
}

const goodsOf = ({
  tradeItems,
  gifts = [],
  preferential = [],
}: Pick<TradeVO, 'tradeItems' | 'gifts' | 'preferential'>) => [...tradeItems, ...gifts, ...preferential];
const moveStock = (mall: Mall, lines: TradeItemVO[], direction: 1 | -1) => {
  for (const { skuId, num } of lines) {
    const sku = skuOf(skuId);
    setStock(mall, sku, stockOf(mall, sku) + direction * num);
  }
};

type MadeHere =
  'id' | 'parentId' | 'createTime' | 'orderTimeOut' | 'tradeState' | 'tradeDelivers' | 'returns' | 'receipts';
export type Order = Omit<Trade, MadeHere> & { tradeState?: Partial<Trade['tradeState']> };

/** Takes the orders of one purchase on: their goods are put aside, and they await payment for half an hour. */
export function placeOrders(mall: Mall, me: Customer, wanted: Order[]): Trade[] {
  const book = orders(mall);
  const terms = ways.get(wanted[0]?.way ?? '');
  const stamp = writeTime(mall.now()).replace(/\D/g, '');
  const parentId = `P${stamp}${String(book.number + 1).padStart(3, '0')}`;
  const made = wanted.map((common) => {
    const order = terms?.change?.(mall, common) ?? common;
    book.number += 1;
    const trade: Trade = {
      paymentOrder: 'PAY_FIRST',
      payInfo: { payTypeId: '0', desc: '线上支付' },
      ...order,
      ...credit(mall, me, order.tradeItems),
      ...((order.pickupFlag || order.orderTag?.virtualFlag) && {
        writeOffInfo: { writeOffCode: `${stamp.slice(-6)}${String(book.number).padStart(4, '0')}`, writeOffStatus: 0 },
      }),
      id: `O${stamp}${String(book.number).padStart(3, '0')}`,
      parentId,
      createTime: mall.now(),
      orderTimeOut: wholeSecond(mall.now()) + HALF_AN_HOUR,
      tradeState: { flowState: 'AUDIT', payState: 'NOT_PAID', deliverStatus: 'NOT_YET_SHIPPED', ...order.tradeState },
      tradeDelivers: [],
      returns: [],
      receipts: [],
    };
    moveStock(mall, goodsOf(trade), -1);
    book.trades.unshift(trade);
    book.unreminded.delete(order.customerId);
    return trade;
  });
  terms?.placed?.(mall, me, made);
  return made;
}

function move(trade: Trade, flowState: FlowState, payState?: PayState, deliverStatus?: DeliverStatus): void {
  trade.tradeState = {
    ...trade.tradeState,
    flowState,
    ...(payState && { payState }),
    ...(deliverStatus && { deliverStatus }),
  };
}

/** What was used for the rest of a deposit sale is kept apart from what its deposit took. */
export const tailReference = ({ id }: Trade): string => `${id} tail`;

/** Calls an order off: its goods can be bought again, and the buyer gets his points, coupons and cards back. */
export function voidTrade(mall: Mall, trade: Trade, obsoleteReason: string): void {
  if (trade.tradeState.flowState === 'VOID') refuse('K050013', '订单已取消');
  const points = unreturned(trade.rest ? { ...trade, ...trade.rest } : trade, 'points');
  move(trade, 'VOID');
  trade.tradeState.obsoleteReason = obsoleteReason;
  for (const one of trade.returns) if (counts(one) && one.state !== 'COMPLETED') one.state = 'VOID';
  returnToCards(mall, trade, trade.id);
  returnToGiftCards(mall, trade, trade.id);
  if (points)
    book(mall, 'points', trade.customerId, { amount: points, serviceType: 16, reference: { orderNo: trade.id } });
  moveStock(mall, goodsOf(trade), 1);
  payEarnings(mall, trade);
  release(mall, trade);
}

/** Nothing comes of an order: its coupons can be used again, and its way of buying forgets it. */
function release(mall: Mall, trade: Trade): void {
  returnCoupons(mall, trade, trade.id);
  returnCoupons(mall, trade, tailReference(trade));
  const siblings = orders(mall).trades.filter(({ parentId }) => parentId === trade.parentId);
  if (siblings.every(({ tradeState }) => tradeState.flowState === 'VOID')) returnCoupons(mall, trade, trade.parentId);
  ways.get(trade.way ?? '')?.calledOff?.(mall, trade);
}

/** Everything was given back: nothing is left to deliver, to receive or to review. */
export function close(mall: Mall, trade: Trade): void {
  move(trade, 'VOID');
  moveStock(mall, goodsOf(trade), 1);
  if (trade.tradeState.deliverStatus === 'NOT_YET_SHIPPED') release(mall, trade);
}

/** The orders of a customer or, without one, of all. Whoever did not pay in time has lost his order. */
export function tradesOf(mall: Mall, me?: Pick<Customer, 'customerId'>): Trade[] {
  const mine = orders(mall).trades.filter(({ customerId }) => !me || customerId === me.customerId);
  for (const trade of mine)
    if (awaitsPayment(trade) && trade.orderTimeOut <= mall.now()) voidTrade(mall, trade, '超时未付款，订单已自动取消');
  return mine;
}

/** An order that belongs to the customer. */
export const ownTrade = (mall: Mall, me: Customer, tid: string): Trade =>
  tradesOf(mall, me).find(({ id }) => id === tid) ?? refuse('K050010', '订单不存在');

/** The orders that a payment is for: one by its own number, or all of a purchase by their common one. */
export function payables(mall: Mall, me: Customer, id: string): Trade[] {
  const wanted = tradesOf(mall, me).filter((trade) => trade.id === id || trade.parentId === id);
  return wanted.length ? wanted : refuse('K050010', '订单不存在');
}

/** Refuses an order that its way of buying lets nobody pay now. */
export const checkPayable = (mall: Mall, trade: Trade): void => ways.get(trade.way ?? '')?.mayBePaid?.(mall, trade);

/** Money has come in for an order. */
export function settle(mall: Mall, trade: Trade, how: Receipt['how']): void {
  const { flowState } = trade.tradeState;
  if (!awaitsPayment(trade))
    refuse('K060003', flowState === 'VOID' ? '订单已取消，无法支付' : '订单已支付，请勿重复支付');
  trade.receipts.push({ time: mall.now(), how, amount: priceDue(trade), givenBack: 0 });
  Object.assign(trade, trade.rest, { rest: undefined });
  if (flowState === 'WAIT_PAY_EARNEST') {
    move(trade, 'WAIT_PAY_TAIL', 'PAID_EARNEST');
    trade.orderTimeOut = readTime(trade.tradeState.tailEndTime);
  } else move(trade, flowState === 'GROUPON' ? 'GROUPON' : 'AUDIT', 'PAID');
  tell(mall, trade, '订单付款成功');
  if (trade.tradeState.payState === 'PAID') tellDistributor(mall, trade);
  handOver(mall, trade);
  ways.get(trade.way ?? '')?.paid?.(mall, trade);
}

/** Of a message: it leads to what waits for a review. */
const TO_REVIEW = 6;

/** The buyer hears how his order gets on. */
function tell(mall: Mall, { id, customerId, tradeItems: [first] }: Trade, title: string, node = 0): void {
  const routeParam = { type: 9, node, id };
  const content = first?.skuName ?? `订单 ${id}`;
  notify(mall, customerId, 'orderProgressRate', { title, content, imgUrl: first?.pic, routeParam });
}

/** What a paid order has waited for is there: it goes its way like others. */
export function goAhead(mall: Mall, trade: Trade): void {
  move(trade, 'AUDIT');
  handOver(mall, trade);
}

/** What nobody has to send is there as soon as it is paid: a code to be redeemed, or the coupons themselves. */
function handOver(mall: Mall, trade: Trade): void {
  if (trade.tradeState.flowState !== 'AUDIT') return;
  if (trade.orderTag?.virtualFlag) move(trade, 'DELIVERED', 'PAID', 'SHIPPED');
  if (!trade.orderTag?.electronicCouponFlag) return;
  const number = Number(trade.id.replace(/\D/g, '').slice(-9));
  trade.electronicCards = trade.tradeItems.flatMap(({ num }, line) =>
    Array.from({ length: num }, (_, at) => ({
      cardNumber: `8${String(number * 100 + line * 10 + at).padStart(11, '0')}`,
      cardPassword: String((number * 7919 + line * 104_729 + at * 1_299_709) % 1_000_000).padStart(6, '0'),
    })),
  );
  complete(mall, trade);
}

/** What a community leader earns by an order once he has handed it out. */
export const leadersCommission = (trade: Trade): number =>
  sum(kept(trade).map(({ skuId, num }) => num * (trade.community?.commissions[skuId] ?? 0)));

/** Of movements: what a leader earns by. */
const FOR_PICKUP = 8;
const FOR_HELP = 9;

function leadersEarning(trade: Trade): Earning | undefined {
  const { leaderId: customerId, isAssisted } = trade.community ?? {};
  const serviceType = isAssisted ? FOR_HELP : FOR_PICKUP;
  return customerId ? { customerId, amount: leadersCommission(trade), serviceType } : undefined;
}

/**
 * Brings what others have got for an order, and what its buyer has grown by it, in line with what he has kept of it: nothing
 * before he has it, or once it was called off. What somebody has spent already is not taken back.
 */
export function payEarnings(mall: Mall, trade: Trade): void {
  const isReceived = trade.tradeState.flowState === 'COMPLETED';
  const growth = isReceived ? Math.floor(paidFor(trade)) : 0;
  const gain = movements(mall, 'growth', trade.customerId).find(({ reference }) => reference?.orderNo === trade.id);
  if (gain) gain.amount = growth;
  else if (growth)
    book(mall, 'growth', trade.customerId, { amount: growth, serviceType: 11, reference: { orderNo: trade.id } });
  for (const earning of [distributorsEarning(trade), leadersEarning(trade)]) {
    if (!earning) continue;
    const { customerId, serviceType, amount } = earning;
    const got = movements(mall, 'balance', customerId).filter(
      (one) => one.serviceType === serviceType && one.reference?.orderNo === trade.id,
    );
    const missing = cents((isReceived ? amount : 0) - sum(got.map((one) => one.amount)));
    const change = Math.max(missing, -balance(mall, 'balance', customerId));
    if (change) book(mall, 'balance', customerId, { amount: change, serviceType, reference: { orderNo: trade.id } });
  }
}

/** The buyer has what he has paid for. */
function complete(mall: Mall, trade: Trade): void {
  move(trade, 'COMPLETED', 'PAID', 'SHIPPED');
  tell(mall, trade, '订单已完成，去评价一下吧', TO_REVIEW);
  payEarnings(mall, trade);
  giveBack(
    mall,
    trade,
    kept(trade).filter(({ part }) => part === 'tradeItems'),
  );
}

/** The store has taken the buyer's code: the goods are his. */
export function redeem(mall: Mall, trade: Trade): void {
  const { writeOffInfo, tradeState } = trade;
  if (!writeOffInfo || writeOffInfo.writeOffStatus || tradeState.payState !== 'PAID' || tradeState.flowState === 'VOID')
    refuse('K050013', '订单当前不能核销');
  // Nobody gets the goods and their money.
  if (isBeingReturned(trade)) refuse('K050013', '订单售后中，不能核销');
  trade.writeOffInfo = { ...writeOffInfo, writeOffStatus: 1 };
  complete(mall, trade);
}

/** Nothing is sent of what the buyer fetches: he is told that it lies ready. */
export function callForPickup(mall: Mall, trade: Trade): void {
  if (!trade.pickupFlag || !is(trade, ['AUDIT'], ['PAID'])) refuse('K050013', '订单当前不能通知取货');
  move(trade, 'DELIVERED', undefined, 'SHIPPED');
  tell(mall, trade, '您的商品已到自提点，请及时取货');
}

const inParcel = ({ shippingItems = [], giftItemList = [], preferentialItemList = [] }: TradeDeliverVO) => [
  ...shippingItems,
  ...giftItemList,
  ...preferentialItemList,
];

/** What is still to be sent. */
function unsent(trade: Trade): ReturnType<typeof kept> {
  const sent = trade.tradeDelivers.flatMap(inParcel).map(({ skuId }) => skuId);
  return kept(trade).filter(({ skuId }) => !sent.includes(skuId));
}

/** Sends the lines with these SKUs, or all that has not been sent, as one parcel. */
export function ship(mall: Mall, trade: Trade, skuIds?: string[]): void {
  if (!is(trade, ['AUDIT', 'DELIVERED_PART'], ['PAID'])) refuse('K050013', '订单当前不能发货');
  const plans = trade.tradeBuyCycle?.deliveryPlanS ?? [];
  const next = plans.find(({ cycleDeliveryState }) => !cycleDeliveryState);
  // A periodic purchase comes whole each time.
  const left = next ? kept(trade) : unsent(trade);
  const parcel = left.filter(({ skuId }) => !skuIds || skuIds.includes(skuId));
  if (!parcel.length) refuse('K050013', '没有可发货的商品');
  const packed = (wanted: Part) =>
    parcel
      .filter(({ part }) => part === wanted)
      .map(({ skuId, skuName, num, ...line }) => ({
        skuId,
        itemName: skuName,
        itemNum: num,
        pic: line.pic,
        specDetails: line.specDetails,
        unit: line.unit,
      }));
  const number = `${trade.id.slice(1)}${trade.tradeDelivers.length + 1}`;
  trade.tradeDelivers.push({
    deliverId: `D${number}`,
    tradeId: trade.id,
    deliverTime: writeTime(mall.now()),
    ...(trade.thirdPlatformTypes?.length && { thirdPlatformType: trade.thirdPlatformTypes[0] }),
    logistics: {
      logisticCompanyName: '顺丰速运',
      logisticStandardCode: 'shunfeng',
      logisticNo: `SF${number}`,
      phone: trade.consignee?.phone,
      ...(trade.thirdPlatformTypes?.length && { outOrderId: outsideIdOf(trade) }),
    },
    shippingItems: packed('tradeItems'),
    giftItemList: packed('gifts'),
    preferentialItemList: packed('preferential'),
  });
  if (next) next.cycleDeliveryState = 1;
  const isAll = parcel.length === left.length && plans.every(({ cycleDeliveryState }) => cycleDeliveryState);
  move(trade, isAll ? 'DELIVERED' : 'DELIVERED_PART', undefined, isAll ? 'SHIPPED' : 'PART_SHIPPED');
  tell(mall, trade, isAll ? '您的订单已发货' : '您的订单已部分发货');
}

/** By which an outside source knows an order. */
export const outsideIdOf = ({ id }: { id: string }): string => `J${id.slice(1)}`;

/** What had not been sent of an order was paid back: the rest of it is on its way. */
export function endDelivery(trade: Trade): void {
  if (trade.tradeState.flowState === 'DELIVERED_PART' && !trade.tradeBuyCycle && !unsent(trade).length)
    move(trade, 'DELIVERED', undefined, 'SHIPPED');
}

/** The buyer has received everything. */
export function receive(mall: Mall, trade: Trade): void {
  if (trade.tradeState.flowState !== 'DELIVERED') refuse('K050013', '订单当前不能确认收货');
  if (trade.tradeState.payState === 'PAID') complete(mall, trade);
  else move(trade, 'CONFIRMED');
}
