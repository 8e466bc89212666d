import type { TradeDeliverVO } from '~/api/records/trade';
import { type Area, type Asked, refuse } from '../mall';
import { ownTrade, receive, type Trade } from './trades';

const records = ({ tradeDelivers, tradeState, pickupFlag, tradeVOList = [] }: Trade) => ({
  tradeDeliver: tradeDelivers,
  status: tradeState.flowState,
  deliverStatus: tradeState.deliverStatus,
  pickupFlag,
  ordersFlag: tradeVOList.length > 0,
});

function shipment({ mall, me, params }: Asked<unknown, 'tid' | 'deliverId'>): TradeDeliverVO {
  const { tradeDelivers, consignee } = ownTrade(mall, me, params.tid);
  const parcel = tradeDelivers.find(({ deliverId }) => deliverId === params.deliverId);
  return parcel ? { ...parcel, consignee: { phone: consignee?.phone } } : refuse('K050010', '发货记录不存在');
}

/** Shipments of an order. */
export const parcels: Area = {
  customers: {
    'GET /trade/deliverRecord/:tid': ({ mall, me, params }) => records(ownTrade(mall, me, params.tid)),
    'GET /trade/buyCyclePlan/:tid': ({ mall, me, params }) =>
      ownTrade(mall, me, params.tid).tradeBuyCycle?.deliveryPlanS ?? [],
    'GET /trade/receive/:tid': ({ mall, me, params }) => receive(mall, ownTrade(mall, me, params.tid)),
    'GET /trade/shipments/:tid/:deliverId/:type': shipment,
  },
};
