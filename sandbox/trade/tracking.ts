/*
 * Works out the tracking steps of a parcel from the sandbox clock and the time it was sent, so no
 * step is stored anywhere. Each route searches the customer's own orders for that time, by parcel
 * number or by outside order id, and turns it into steps or a map link.
 */
import type { BodyOf } from '~/api/records';
import type { TrackingVO } from '~/api/records/trade';
import { type Area, type Asked, type Mall, refuse } from '../mall';
import { readTime, writeTime } from '../time';
import { pagesOf } from '../web/host';
import { outsideIdOf, type Trade, tradesOf } from './trades';

const HOUR = 3_600_000;
const STEPS = ['您的快件已签收，感谢使用', '快件正在派送途中，请保持电话畅通', '快件已到达转运中心', '快递员已揽收'];

/** The steps of a parcel so far, one every six hours. */
export function stepsSince(mall: Mall, sent: number): TrackingVO[] {
  // The first step counts at once, hence the 1. After 13 hours, 1 + 2 = 3 steps are done: STEPS is
  // newest first, so the slice drops its first entry, and the rest get the times +12, +6 and +0
  // hours.
  const done = Math.min(STEPS.length, 1 + Math.floor((mall.now() - sent) / (6 * HOUR)));
  return STEPS.slice(STEPS.length - done).map((context, at, all) => ({
    context,
    time: writeTime(sent + (all.length - 1 - at) * 6 * HOUR),
  }));
}

/** When a parcel was sent, to the buyer or back to the store. */
function sentAt(trades: readonly Trade[], isIt: (trade: Trade, no?: string) => boolean): number | undefined {
  // The first order with a match decides, and within it a parcel to the buyer goes before one sent
  // back. A test that ignores `no` therefore finds the order's first parcel.
  for (const trade of trades) {
    const out = trade.tradeDelivers.find(({ logistics }) => isIt(trade, logistics?.logisticNo));
    const back = trade.returns.find(({ returnLogistics }) => returnLogistics && isIt(trade, returnLogistics.no));
    if (out || back) return readTime(out?.deliverTime ?? back?.returnLogistics?.createTime);
  }
  return undefined;
}

/** The steps of a parcel. Buyers can only track their own parcels. */
function track({ mall, me, body }: Asked<{ deliveryNo?: string }>): TrackingVO[] {
  // Without the Boolean check, a request that lacks a number would match a parcel that has none,
  // since both are undefined.
  const sent = sentAt(tradesOf(mall, me), (_, no) => Boolean(no) && no === body.deliveryNo);
  return sent === undefined ? [] : stepsSince(mall, sent);
}

function trackOnMap(question: Asked<BodyOf<'POST /trade/deliveryInfoMapTrack'>>) {
  const data = track(question);
  return { data, trailUrl: data.length ? mapOf(question, data) : undefined };
}

const mapOf = (question: Asked<unknown>, { length }: TrackingVO[]) =>
  `${pagesOf(question)}/parcel-map?come=${length}&of=${STEPS.length}`;

/** Tracking of parcels, by carriers and by outside sources. */
export const tracking: Area = {
  customers: {
    'POST /trade/deliveryInfos': track,
    'POST /trade/deliveryInfoMapTrack': trackOnMap,
    'POST /vop/component/logisticsMap': (question) => {
      // An order without a parcel is refused here, while the channel route below answers with an
      // empty list.
      const { mall, me, body } = question;
      const sent = sentAt(tradesOf(mall, me), (trade) => outsideIdOf(trade) === body.orderId);
      return {
        addressUrl: mapOf(question, sent === undefined ? refuse('K000001', '暂无物流信息') : stepsSince(mall, sent)),
      };
    },
    'POST /logisticsLog/channel/deliveryInfos': ({ mall, me, body }) => {
      const sent = sentAt(tradesOf(mall, me), (trade) => outsideIdOf(trade) === body.orderId);
      return { logisticsDetailList: sent === undefined ? [] : stepsSince(mall, sent) };
    },
  },
};
