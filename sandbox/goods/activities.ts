import { cents } from '../amounts';
import { held, type Mall } from '../mall';
import type { Customer } from '../people';
import { wholeSecond, writeTime } from '../time';
import type { Goods, Sku } from './catalogue';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const opened = held((mall) => wholeSecond(mall.now()));

/** Activities repeat, so that a mall that runs for days always has some. The first ones run from its opening on. */
function round(mall: Mall, before: number, length: number, pause: number) {
  const first = opened(mall) - before;
  const period = length + pause;
  const number = Math.max(0, Math.floor((mall.now() - first) / period));
  const start = first + number * period;
  return { number, start, end: start + length, running: mall.now() < start + length };
}

const priceOf = (sku: Sku): number => cents(sku.price * (sku.goods.traits.activity?.price ?? 1));

const RUSH = 2 * HOUR;
const BREAK = HOUR / 4;
/** Flash sales begin at a multiple of five minutes, which is easy to remember. */
const sinceRush = (mall: Mall) => HOUR / 2 + ((opened(mall) - HOUR / 2) % (HOUR / 12));
const rushRound = (mall: Mall) => round(mall, sinceRush(mall), RUSH, BREAK);

/** The number of the running rush, or else of the next one. */
export function presentRush(mall: Mall): number {
  const { number, running } = rushRound(mall);
  return running ? number : number + 1;
}
/** When a rush begins and ends. */
export function rushTimes(mall: Mall, number: number): { start: number; end: number } {
  const start = opened(mall) - sinceRush(mall) + number * (RUSH + BREAK);
  return { start, end: start + RUSH };
}

/** How long a customer queues in a rush before he can buy. */
const QUEUE = 8_000;
/** How long pieces stay reserved for him before he has to order. */
const HELD = HOUR / 4;

/** Pieces reserved for a customer in a rush. */
interface Place {
  /** Empty for invented other customers. */
  customerId: string;
  goodsInfoId: string;
  count: number;
  round: number;
  since: number;
  /** The order that has used the reservation. */
  tid?: string;
}
const books = held(() => ({ places: [] as Place[] }));
/** All reservations that have not expired. */
function places(mall: Mall): Place[] {
  const all = books(mall);
  const isHeld = ({ customerId, tid, since }: Place) => !customerId || tid || mall.now() - since < HELD;
  all.places = all.places.filter(isHeld);
  return all.places;
}

const placesOf = (mall: Mall, { customerId }: Customer, sku: Sku): Place[] =>
  places(mall).filter(
    (one) =>
      one.customerId === customerId && one.goodsInfoId === sku.goodsInfoId && one.round === rushRound(mall).number,
  );
const placeOf = (mall: Mall, me: Customer, sku: Sku): Place | undefined =>
  placesOf(mall, me, sku).find(({ tid }) => !tid);

/** Reserves pieces. They replace an earlier reservation of the SKU that the customer hasn't ordered yet. */
export function putAside(mall: Mall, me: Customer, sku: Sku, count: number, since = mall.now()): void {
  const place = placeOf(mall, me, sku);
  if (place) place.count = count;
  else
    places(mall).push({
      customerId: me.customerId,
      goodsInfoId: sku.goodsInfoId,
      count,
      round: rushRound(mall).number,
      // An older `since` shortens the queue, at most to nothing.
      since: Math.max(since, mall.now() - QUEUE),
    });
}
/** Other customers were faster: they get what is left of the SKU, and the customer's own reservation. */
export function giveToOthers(mall: Mall, me: Customer, sku: Sku): void {
  const place = placeOf(mall, me, sku);
  if (place) place.customerId = '';
  takeByOthers(mall, sku, Number.POSITIVE_INFINITY);
}
/** Other customers take some pieces of the rush. */
export function takeByOthers(mall: Mall, sku: Sku, count: number): void {
  const rush = rushOf(mall, sku, 'flashSale') ?? rushOf(mall, sku, 'snapUp');
  const taken = Math.min(count, rush ? rush.stock - rush.salesVolume : 0);
  if (!taken) return;
  const place = { goodsInfoId: sku.goodsInfoId, count: taken, round: rushRound(mall).number, since: mall.now() };
  places(mall).push({ customerId: '', ...place });
}

/** How many pieces are reserved for the customer, and whether he can buy them yet. */
export function putAsideFor(mall: Mall, me: Customer, sku: Sku) {
  const place = placeOf(mall, me, sku);
  return { count: place?.count ?? 0, isHisTurn: place !== undefined && mall.now() - place.since >= QUEUE };
}

/** Pieces that the customer has ordered in this rush. */
export const orderedInRush = (mall: Mall, me: Customer, sku: Sku): number =>
  placesOf(mall, me, sku).reduce((sum, { tid, count }) => sum + (tid ? count : 0), 0);
/** Marks the reservation as used by an order. */
export function orderAside(mall: Mall, me: Customer, sku: Sku, tid: string): void {
  const place = placeOf(mall, me, sku);
  if (place) place.tid = tid;
}
/** Frees the pieces of a cancelled order. */
export function giveBack(mall: Mall, tid: string): void {
  const at = places(mall).findIndex((one) => one.tid === tid);
  if (at >= 0) places(mall).splice(at, 1);
}

interface Rush {
  id: number;
  flashSaleGoodsId: number;
  goodsId: string;
  goodsInfoId: string;
  price: number;
  stock: number;
  salesVolume: number;
  minNum: number;
  maxNum: number;
  startTime?: string;
  endTime?: string;
  activityFullTime?: string;
}

type Kind = 'flashSale' | 'snapUp';

/** The running flash sale or snap-up of a SKU. With `me`, pieces reserved for that customer count as left. */
export function rushOf(mall: Mall, sku: Sku, kind: Kind, me?: Customer): Rush | undefined {
  const { number, running } = rushRound(mall);
  return running ? rushIn(mall, sku, kind, number, me) : undefined;
}

/** Like `rushOf`, for a rush that may be over or ahead. */
export function rushIn(mall: Mall, sku: Sku, kind: Kind, number: number, me?: Customer): Rush | undefined {
  if (sku.goods.traits.activity?.kind !== kind) return undefined;
  const { start, end } = rushTimes(mall, number);
  const id = Number(sku.goodsInfoId);
  return {
    id,
    flashSaleGoodsId: id,
    goodsId: sku.goods.goodsId,
    goodsInfoId: sku.goodsInfoId,
    price: priceOf(sku),
    stock: Math.min(50, sku.stock),
    salesVolume: places(mall)
      .filter((one) => one.goodsInfoId === sku.goodsInfoId && one.round === number)
      .filter(({ customerId, tid }) => tid || customerId !== me?.customerId)
      .reduce((sum, { count }) => sum + count, 0),
    minNum: Math.max(kind === 'flashSale' ? 2 : 1, sku.goods.traits.startSaleNum ?? 1),
    maxNum: 5,
    // Flash sales have no end time: they always last two hours.
    ...(kind === 'flashSale'
      ? { activityFullTime: writeTime(start) }
      : { startTime: writeTime(start), endTime: writeTime(end) }),
  };
}

/** Fewer pieces are left than a buyer has to take: the goods are back at their usual price. */
export const isSoldOut = ({ stock, salesVolume, minNum }: Rush): boolean => stock - salesVolume < minNum;

/** The next flash sale or snap-up of a SKU, unless one is running. */
export function comingRush(mall: Mall, sku: Sku) {
  const { activity } = sku.goods.traits;
  const { end, running } = rushRound(mall);
  if (running || (activity?.kind !== 'flashSale' && activity?.kind !== 'snapUp')) return undefined;
  return { kind: activity.kind, price: priceOf(sku), startTime: writeTime(end + BREAK) };
}

export function presaleOf(mall: Mall, sku: Sku) {
  const kind = sku.goods.traits.activity?.kind;
  if (kind !== 'presale' && kind !== 'deposit') return undefined;
  const { start, end, running } = round(mall, DAY, 8 * DAY, DAY);
  if (!running) return undefined;
  const id = Number(sku.goods.goodsId);
  const times = { startTime: writeTime(start), endTime: writeTime(end) };
  const common = {
    id,
    activityName: '新品预售',
    storeId: sku.goods.shop.storeId,
    ...times,
    deliverTime: writeTime(end + 3 * DAY),
  };
  const goods = { id: Number(sku.goodsInfoId), goodsId: sku.goods.goodsId, goodsInfoId: sku.goodsInfoId };
  if (kind === 'presale')
    return {
      ...common,
      bookingType: 0,
      bookingStartTime: times.startTime,
      bookingEndTime: times.endTime,
      bookingSaleGoods: { ...goods, bookingPrice: priceOf(sku) },
    };
  return {
    ...common,
    bookingType: 1,
    handSelStartTime: times.startTime,
    handSelEndTime: times.endTime,
    tailStartTime: writeTime(end),
    tailEndTime: writeTime(end + 2 * DAY),
    // The deposit counts for 1.2 times the amount paid.
    bookingSaleGoods: { ...goods, handSelPrice: priceOf(sku), inflationPrice: cents(priceOf(sku) * 1.2) },
  };
}

/** An appointment sale: two days to make an appointment, then one day to buy. */
export function appointmentOf(mall: Mall, sku: Sku) {
  if (sku.goods.traits.activity?.kind !== 'appointment') return undefined;
  const { start, end, running } = round(mall, HOUR, 3 * DAY, HOUR);
  if (!running) return undefined;
  return {
    id: Number(sku.goods.goodsId),
    activityName: '预约抢购',
    storeId: sku.goods.shop.storeId,
    /** 0: only customers with an appointment can buy. */
    appointmentType: 0,
    appointmentStartTime: writeTime(start),
    appointmentEndTime: writeTime(end - DAY),
    snapUpStartTime: writeTime(end - DAY),
    snapUpEndTime: writeTime(end),
    deliverTime: writeTime(end + 2 * DAY),
    appointmentSaleGood: {
      id: Number(sku.goodsInfoId),
      goodsId: sku.goods.goodsId,
      goodsInfoId: sku.goodsInfoId,
      price: priceOf(sku),
      appointmentCount: Math.floor(sku.goods.followers / 3),
    },
  };
}

/** The running group offer of a SKU. */
export function grouponOf(mall: Mall, sku: Sku) {
  const { goodsId, traits } = sku.goods;
  const { start, end, running } = round(mall, DAY, 7 * DAY, HOUR);
  if (traits.activity?.kind !== 'groupon' || !running) return undefined;
  const grouponNum = Number(goodsId) % 3 === 1 ? 3 : 2;
  return {
    grouponActivityId: `groupon${goodsId}`,
    grouponPrice: priceOf(sku),
    marketingDesc: `${grouponNum}人拼团`,
    grouponNum,
    startTime: writeTime(start),
    endTime: writeTime(end),
  };
}

export const rushesOf = (mall: Mall, goods: Goods, kind: Kind, me?: Customer): Rush[] =>
  goods.skus.flatMap((sku) => rushOf(mall, sku, kind, me) ?? []);
