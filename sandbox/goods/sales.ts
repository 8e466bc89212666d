import { type Area, type Asked, held, type Mall, refuse, type Visit } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { appointmentOf, presaleOf, rushesOf } from './activities';
import { goodsOf, skuOf } from './catalogue';

type Sale = NonNullable<ReturnType<typeof appointmentOf>>;
/** The sale for which a customer has an appointment, by "customer SKU". */
const appointments = held(() => new Map<string, Sale>());

/** An appointment holds for one sale: the next one of the same goods needs another. */
export const hasAppointment = (mall: Mall, me: Customer, skuId: string): boolean => {
  const sale = appointmentOf(mall, skuOf(skuId));
  return (
    sale !== undefined &&
    appointments(mall).get(`${me.customerId} ${skuId}`)?.appointmentStartTime === sale.appointmentStartTime
  );
};

/** The sales for which a customer has an appointment, over or not, the last one first. */
export const appointedBy = (mall: Mall, { customerId }: Customer): Sale[] =>
  [...appointments(mall)].flatMap(([key, sale]) => (key.startsWith(`${customerId} `) ? sale : [])).reverse();
export function appoint(mall: Mall, me: Customer, skuId: string): void {
  const sale = appointmentOf(mall, skuOf(skuId)) ?? refuse('K080133', '预约活动不存在');
  if (writeTime(mall.now()) > sale.appointmentEndTime) refuse('K080133', '预约已结束');
  appointments(mall).set(`${me.customerId} ${skuId}`, sale);
}

const rushes =
  (kind: 'flashSale' | 'snapUp') =>
  ({ mall, me, params }: Visit) => ({
    flashSaleGoodsVOS: rushesOf(mall, goodsOf(params.goodsId), kind, me),
    serverTime: writeTime(mall.now()),
  });

/** Flash sales, presales and appointments, as far as the goods' own pages and choosers need them. */
export const sales: Area = {
  everybody: {
    'GET /flashsalebase/:goodsId/isInProgress': rushes('flashSale'),
    'GET /snapupbase/:goodsId/isInProgress': rushes('snapUp'),
    'GET /appointmentsale/:skuId/isInProgress': ({ mall, params }) => ({
      appointmentSaleVO: appointmentOf(mall, skuOf(params.skuId)) ?? null,
    }),
    'GET /bookingsale/:skuId/isInProgress': ({ mall, params }) => ({
      bookingSaleVO: presaleOf(mall, skuOf(params.skuId)) ?? null,
    }),
  },
  customers: {
    'GET /appointmentsale/:skuId/isSubscriptionFlag': ({ mall, me, params }) => ({
      subscriptionFlag: hasAppointment(mall, me, params.skuId),
    }),
    'POST /appointmentsale/rushToAppointmentSaleGoods': ({
      mall,
      me,
      body,
    }: Asked<{ skuId?: string; goodsInfoId?: string }>) => {
      appoint(mall, me, skuOf(body.skuId ?? body.goodsInfoId).goodsInfoId);
    },
  },
};
