import { ask } from '../ask';
import type { Id } from '../records/common';

/** Neighbours who buy together. These operations give the whole answer, since all callers look at its code. */
export const community = {
  communityActivityBaseController: {
    communityLeaderDetail: () => ask('GET /communityLeader/detail'),
    communityLeaderStatistics: () => ask('GET /communityLeader/statistics'),
    communityActivityDetail: (activityId: Id) => ask('GET /leader/communityActivity/:activityId', { activityId }),
    communityCustomerActivityDetail: (activityId: Id) =>
      ask('GET /customer/communityActivity/:activityId', { activityId }),
    communityAssistRecordAdd: (request: { activityId: string }) =>
      ask('POST /communityAssistRecord/add', { body: request }),
    communityActivityNotifyPickup: (activityId: Id) =>
      ask('POST /leader/communityActivity/notifyPickup/:activityId', { activityId }),
    communityTradeDeliver: (tid: Id) => ask('POST /community/trade/deliver/:tid', { tid }),
    communityWriteOffOrder: (request: { tid: string }) =>
      ask('POST /community/trade/write/off/order', { body: request }),
  },
};
