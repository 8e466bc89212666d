import { activityOf, leaderOf } from './community';
import { boughtThrough } from './leadersOrders';
import { type Area, pageOf, refuse } from './mall';
import { people } from './people';
import { callForPickup } from './trade/trades';

/** A leader's page of one activity. */
export const communityDetail: Area = {
  customers: {
    'POST /communityActivity/trade/page': ({ mall, me, body }) => {
      const trades = boughtThrough(mall, me, activityOf(body.activityId).activityId);
      const rows = trades.map(({ id, customerId, tradeItems }, at) => ({
        id,
        tradeId: id,
        communityOrderNo: trades.length - at,
        customerName: people(mall).customers.get(customerId)?.name,
        tradeItems: tradeItems.map(({ skuName, specDetails, num }) => ({ skuName, specDetails, num })),
      }));
      return pageOf(rows, body);
    },
    'POST /leader/communityActivity/notifyPickup/:activityId': ({ mall, me, params }) => {
      leaderOf(mall, me);
      const waiting = boughtThrough(mall, me, activityOf(params.activityId).activityId).filter(
        ({ tradeState }) => tradeState.flowState === 'AUDIT',
      );
      if (!waiting.length) refuse('K080071', '没有需要通知取货的订单');
      for (const trade of waiting) callForPickup(mall, trade);
    },
  },
};
