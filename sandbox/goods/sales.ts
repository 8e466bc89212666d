import { type Area, type Asked, held, type Mall, refuse, type Visit } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { appointmentOf, presaleOf, rushesOf } from './activities';
import { goodsOf, skuOf } from './catalogue';

/** SKUs that customers appointed to buy, as "customer SKU". */
const appointments = held(() => new Set<string>());

export const hasAppointment = (mall: Mall, me: Customer, skuId: string): boolean =>
  appointments(mall).has(`${me.customerId} ${skuId}`);

const rushes =
  (kind: 'flashSale' | 'snapUp') =>
  ({ mall, params }: Visit) => ({
    flashSaleGoodsVOS: rushesOf(mall, goodsOf(params.goodsId), kind),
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
    'POST /goods/vop/fixedPrice': ({ body }: Visit<{ skuInfos?: { skuId: string; num: number }[] }>) =>
      (body.skuInfos ?? []).map(({ skuId }) => ({ skuId, price: skuOf(skuId.replace(/^T/, '')).price })),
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
      const sku = skuOf(body.skuId ?? body.goodsInfoId);
      const appointment = appointmentOf(mall, sku) ?? refuse('K080133', '预约活动不存在');
      if (writeTime(mall.now()) > appointment.appointmentEndTime) refuse('K080133', '预约已结束');
      appointments(mall).add(`${me.customerId} ${sku.goodsInfoId}`);
    },
  },
};
