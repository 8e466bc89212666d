import type { ReturnSnapshot } from '../../api/records/returns';
import { type Area, held, refuse } from '../mall';
import { ownTrade, tradeRecord } from './trades';

/** What each buyer is about to give back, from one step of his application to the next. */
const snapshots = held(() => new Map<string, ReturnSnapshot>());

/** How a return begins. */
export const returns: Area = {
  customers: {
    'GET /return/returnable/:tid': ({ mall, me, params }) => {
      const { canReturnFlag } = tradeRecord(ownTrade(mall, me, params.tid));
      if (!canReturnFlag) refuse('K050001', '该订单暂不支持售后');
    },
    'GET /return/trade/:tid': ({ mall, me, params }) => tradeRecord(ownTrade(mall, me, params.tid)),
    'GET /return/findByTid/:tid': ({ mall, me, params }) => {
      ownTrade(mall, me, params.tid);
      return [];
    },
    'POST /return/transfer': ({ mall, me, body }) => {
      ownTrade(mall, me, body.tid);
      if (body.returnItems.some(({ canReturnNum }) => !Number(canReturnNum))) refuse('K050004', '存在不可退商品');
      snapshots(mall).set(me.customerId, body);
    },
    'GET /return/findTransfer': ({ mall, me }) => snapshots(mall).get(me.customerId),
  },
};
