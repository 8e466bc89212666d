import { type Area, type Asked, held, type Mall, refuse, type Visit } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { appointmentOf, presaleOf, rushesOf } from './activities';
import { goodsOf, skuOf } from './catalogue';

type Sale = NonNullable<ReturnType<typeof appointmentOf>>;
/** The sale that a customer has an appointment for, by "customerId skuId". */
const appointments = held(() => new Map<string, Sale>());

/** An appointment is valid for one sale only. The next sale of the same goods needs a new one. */
export const hasAppointment = (mall: Mall, me: Customer, skuId: string): boolean => {
  const sale = appointmentOf(mall, skuOf(skuId));
  return (
    sale !== undefined &&
    appointments(mall).get(`${me.customerId} ${skuId}`)?.appointmentStartTime === sale.appointmentStartTime
  );
};

/** All sales that a customer had an appointment for, the latest first. */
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

/** Requests of the goods pages and choosers about flash sales, presales and appointments. */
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
