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
  /** An unpaid order becomes void at this time. */
  orderTimeOut: number;
  tradeDelivers: NonNullable<TradeVO['tradeDelivers']>;
  /** The newest first. */
  returns: Return[];
  /** Payments received for the order, the oldest first. */
  receipts: Receipt[];
  /** The distributor who earns a commission for the order. */
  distributorId?: string;
  /** Set if neighbours have bought the goods together. */
  community?: {
    activityId: string;
    /** The leader who hands out the goods. */
    leaderId: string;
    /** Whether the leader has also helped to sell the goods. */
    isAssisted: boolean;
    /** The leader's commission per piece in yuan, by SKU id. */
    commissions: Record<string, number>;
  };
  /** The name of a way of buying with special terms: see `wayOfBuying`. */
  way?: string;
  /** The final payment of a deposit sale as the buyer has prepared it. It is merged into the order when it is paid. */
  rest?: Pick<Trade, 'tradePrice' | 'tradeItems'>;
}

/** Special terms of a way of buying. If one of these functions refuses, the whole request is undone. */
export interface Terms {
  /** Changes a store's order before it is placed, such as its flags and due dates. */
  change?(mall: Mall, order: Order): Order;
  /** Called after the orders of a purchase are placed, for example to charge cards. */
  placed?(mall: Mall, me: Customer, trades: readonly Trade[]): void;
  /** Refuses orders that can't be paid any more. */
  mayBePaid?(mall: Mall, trade: Trade): void;
  /** Called after a payment was received. */
  paid?(mall: Mall, trade: Trade): void;
  /** Called after the order was cancelled. Returns what `placed` has taken. */
  calledOff?(mall: Mall, trade: Trade): void;
}
const ways = new Map<string, Terms>();

/** Defines the terms of a way of buying. Returns its name, for `Purchase.way`. */
export function wayOfBuying(name: string, terms: Terms): string {
  ways.set(name, terms);
  return name;
}

const HALF_AN_HOUR = 30 * 60_000;

/** All orders, the newest first, and ids of customers who have switched off the reminder of unpaid ones. */
export const orders = held(() => ({ trades: [] as Trade[], unreminded: new Set<string>(), number: 0 }));

/** The order as the server describes it. */
export function tradeRecord(whole: Trade): TradeVO {
  const { customerId, createTime, returns, receipts, distributorId, community, way, rest, ...trade } = whole;
  const { payState, flowState } = trade.tradeState;
  const canReturnFlag = payState === 'PAID' && flowState !== 'VOID' && isAnyLeft(whole);
  return {
    ...trade,
    // The pick-up code is only shown after the payment.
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

/** Orders paid with points alone. They have a list of their own. */
export const byPoints = ({ orderType }: Pick<Trade, 'orderType'>): boolean => orderType === 'POINTS_ORDER';

/** What an order waits for. Used by lists and by all counts, so that they agree. */
export const waitsFor = {
  payment: awaitsPayment,
  delivery: (trade: Trade) => is(trade, ['AUDIT'], ['PAID']) && !byPoints(trade),
  receipt: (trade: Trade) => is(trade, ['DELIVERED', 'DELIVERED_PART'], ['PAID']) && !byPoints(trade),
};

/** The amount to be paid now: the deposit, the final payment or the whole price. */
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

/** Places the orders of a purchase. Their goods leave the stock, and they can be paid for half an hour. */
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

/** The id under which coupons are marked as used for a final payment, apart from those of the deposit. */
export const tailReference = ({ id }: Trade): string => `${id} tail`;

/** Cancels an order: puts its goods back into stock and returns the buyer's points, coupons and cards. */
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

/** Returns the coupons of an order that came to nothing, and tells its way of buying. */
function release(mall: Mall, trade: Trade): void {
  returnCoupons(mall, trade, trade.id);
  returnCoupons(mall, trade, tailReference(trade));
  const siblings = orders(mall).trades.filter(({ parentId }) => parentId === trade.parentId);
  if (siblings.every(({ tradeState }) => tradeState.flowState === 'VOID')) returnCoupons(mall, trade, trade.parentId);
  ways.get(trade.way ?? '')?.calledOff?.(mall, trade);
}

/** Closes an order whose goods were all returned. */
export function close(mall: Mall, trade: Trade): void {
  move(trade, 'VOID');
  moveStock(mall, goodsOf(trade), 1);
  if (trade.tradeState.deliverStatus === 'NOT_YET_SHIPPED') release(mall, trade);
}

/** The orders of a customer, or of all customers. Overdue unpaid orders are cancelled first. */
export function tradesOf(mall: Mall, me?: Pick<Customer, 'customerId'>): Trade[] {
  const mine = orders(mall).trades.filter(({ customerId }) => !me || customerId === me.customerId);
  for (const trade of mine)
    if (awaitsPayment(trade) && trade.orderTimeOut <= mall.now()) voidTrade(mall, trade, '超时未付款，订单已自动取消');
  return mine;
}

/** The customer's order with this number. Refuses if he has none. */
export const ownTrade = (mall: Mall, me: Customer, tid: string): Trade =>
  tradesOf(mall, me).find(({ id }) => id === tid) ?? refuse('K050010', '订单不存在');

/** The orders to be paid: one by its own number, or all orders of a purchase by their common number. */
export function payables(mall: Mall, me: Customer, id: string): Trade[] {
  const wanted = tradesOf(mall, me).filter((trade) => trade.id === id || trade.parentId === id);
  return wanted.length ? wanted : refuse('K050010', '订单不存在');
}

/** Refuses if the order's way of buying doesn't allow a payment now. */
export const checkPayable = (mall: Mall, trade: Trade): void => ways.get(trade.way ?? '')?.mayBePaid?.(mall, trade);

/** Records a payment for an order. */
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

/** Value of a message's `node`: the message opens the orders that wait for a review. */
const TO_REVIEW = 6;

/** Tells the buyer how his order is getting on. */
function tell(mall: Mall, { id, customerId, tradeItems: [first] }: Trade, title: string, node = 0): void {
  const routeParam = { type: 9, node, id };
  const content = first?.skuName ?? `订单 ${id}`;
  notify(mall, customerId, 'orderProgressRate', { title, content, imgUrl: first?.pic, routeParam });
}

/** A paid order no longer has to wait, for example for its group: it can be shipped. */
export function goAhead(mall: Mall, trade: Trade): void {
  move(trade, 'AUDIT');
  handOver(mall, trade);
}

/** Virtual goods need no shipping: after the payment the buyer gets a code to redeem, or the card numbers. */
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

/** The leader's commission for an order. It is paid after he has handed the goods out. */
export const leadersCommission = (trade: Trade): number =>
  sum(kept(trade).map(({ skuId, num }) => num * (trade.community?.commissions[skuId] ?? 0)));

/** The server's codes for a leader's commissions on his account. */
const FOR_PICKUP = 8;
const FOR_HELP = 9;

function leadersEarning(trade: Trade): Earning | undefined {
  const { leaderId: customerId, isAssisted } = trade.community ?? {};
  const serviceType = isAssisted ? FOR_HELP : FOR_PICKUP;
  return customerId ? { customerId, amount: leadersCommission(trade), serviceType } : undefined;
}

/**
 * Brings commissions and the buyer's growth points in line with the goods that he has kept. Before he has received
 * them, and after a cancellation, they are 0. Commissions that were spent already are not taken back.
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

/** The buyer has received all his goods. */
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

/** The store has taken the buyer's pick-up code and handed out the goods. */
export function redeem(mall: Mall, trade: Trade): void {
  const { writeOffInfo, tradeState } = trade;
  if (!writeOffInfo || writeOffInfo.writeOffStatus || tradeState.payState !== 'PAID' || tradeState.flowState === 'VOID')
    refuse('K050013', '订单当前不能核销');
  // Otherwise the buyer could get both the goods and his money.
  if (isBeingReturned(trade)) refuse('K050013', '订单售后中，不能核销');
  trade.writeOffInfo = { ...writeOffInfo, writeOffStatus: 1 };
  complete(mall, trade);
}

/** Tells the buyer that his goods are ready to be collected. They are not shipped. */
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

/** Lines that have not been shipped. */
function unsent(trade: Trade): ReturnType<typeof kept> {
  const sent = trade.tradeDelivers.flatMap(inParcel).map(({ skuId }) => skuId);
  return kept(trade).filter(({ skuId }) => !sent.includes(skuId));
}

/** Ships lines as one parcel: those of the given SKUs, or all that are left. */
export function ship(mall: Mall, trade: Trade, skuIds?: string[]): void {
  if (!is(trade, ['AUDIT', 'DELIVERED_PART'], ['PAID'])) refuse('K050013', '订单当前不能发货');
  const plans = trade.tradeBuyCycle?.deliveryPlanS ?? [];
  const next = plans.find(({ cycleDeliveryState }) => !cycleDeliveryState);
  // Each periodic delivery contains all lines.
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

/** The number of the order at its outside source. */
export const outsideIdOf = ({ id }: { id: string }): string => `J${id.slice(1)}`;

/** After a refund of the lines that were still to be shipped, the whole order counts as shipped. */
export function endDelivery(trade: Trade): void {
  if (trade.tradeState.flowState === 'DELIVERED_PART' && !trade.tradeBuyCycle && !unsent(trade).length)
    move(trade, 'DELIVERED', undefined, 'SHIPPED');
}

/** The buyer confirms that he has received the order. */
export function receive(mall: Mall, trade: Trade): void {
  if (trade.tradeState.flowState !== 'DELIVERED') refuse('K050013', '订单当前不能确认收货');
  if (trade.tradeState.payState === 'PAID') complete(mall, trade);
  else move(trade, 'CONFIRMED');
}
