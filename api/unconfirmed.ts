import { path } from '../core/request/path';
import type { Id } from './records/common';

/**
 * Paths of operations whose place on the server nobody has told us: we chose them after their neighbours. They, and the
 * verbs and bodies of the rows that use them, are to be confirmed with the server's developers.
 */
export const unconfirmed = {
  suitBuy: '/optimization/trade/suit-buy',
  bargainBuy: '/optimization/trade/bargain-buy',
  grouponDetailByGrouponNo: (grouponNo: Id) => path`/goods/groupon/detail/${grouponNo}`,
  clearLoseGoods: '/site/clearLoseGoods',
  integrationPay: '/pay/integrationPay',
  communityLeaderStatistics: '/communityLeader/statistics',
  communityActivityDetail: (activityId: Id) => path`/leader/communityActivity/${activityId}`,
  communityCustomerActivityDetail: (activityId: Id) => path`/customer/communityActivity/${activityId}`,
  communityAssistRecordAdd: '/communityAssistRecord/add',
  communityActivityNotifyPickup: (activityId: Id) => path`/leader/communityActivity/notifyPickup/${activityId}`,
  communityTradeDeliver: (tid: Id) => path`/community/trade/deliver/${tid}`,
  communityWriteOffOrder: '/community/trade/write/off/order',
};
