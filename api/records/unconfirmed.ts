import type { Id } from './common';
import type { CommunityActivityResponse, CommunityLeaderStatisticsVO } from './community';
import type { RegionRequest } from './customers';
import type { IntegrationPayRequest } from './money';
import type { GrouponDetail } from './promotions';
import { record, value } from './request';
import type { SuitBuyRequest } from './trade';

/**
 * Requests whose place on the server nobody has told us: we chose it after their neighbours. Their paths, verbs and bodies
 * are to be confirmed with the server's developers.
 */
export const unconfirmedRequests = {
  'DELETE /site/clearLoseGoods?req': value<unknown, RegionRequest>(),
  'GET /communityLeader/statistics': record<CommunityLeaderStatisticsVO>(),
  'GET /leader/communityActivity/:activityId': record<CommunityActivityResponse>(),
  'GET /customer/communityActivity/:activityId': record<CommunityActivityResponse>(),
  'POST /communityAssistRecord/add': value<unknown, { activityId: string }>(),
  'POST /leader/communityActivity/notifyPickup/:activityId': value(),
  'POST /community/trade/deliver/:tid': value(),
  'POST /community/trade/write/off/order': value<unknown, { tid: string }>(),
  'GET /goods/groupon/detail/:grouponNo': record<GrouponDetail>(),
  'POST /pay/integrationPay': value<unknown, IntegrationPayRequest>(),
  'POST /optimization/trade/suit-buy': value<unknown, SuitBuyRequest>(),
  'POST /optimization/trade/bargain-buy': value<unknown, { bargainId: Id }>(),
};
