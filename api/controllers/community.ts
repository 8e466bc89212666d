import { copy, get, post, whole } from '../operation';
import type { CommunityActivityResponse, CommunityLeaderStatisticsVO, CommunityLeaderVO } from '../records/community';
import { unconfirmed } from '../unconfirmed';

/** Neighbours who buy together. All callers look at the code. */
export const community = {
  communityActivityBaseController: {
    communityLeaderDetail: get('/communityLeader/detail', whole<CommunityLeaderVO>),
    communityLeaderStatistics: get(unconfirmed.communityLeaderStatistics, whole<CommunityLeaderStatisticsVO>),
    communityActivityDetail: get(unconfirmed.communityActivityDetail, whole<CommunityActivityResponse>),
    communityCustomerActivityDetail: get(unconfirmed.communityCustomerActivityDetail, whole<CommunityActivityResponse>),
    communityAssistRecordAdd: post(unconfirmed.communityAssistRecordAdd, copy<{ activityId: string }>, whole<unknown>),
    communityActivityNotifyPickup: post(unconfirmed.communityActivityNotifyPickup, {}, whole<unknown>),
    communityTradeDeliver: post(unconfirmed.communityTradeDeliver, {}, whole<unknown>),
    communityWriteOffOrder: post(unconfirmed.communityWriteOffOrder, copy<{ tid: string }>, whole<unknown>),
  },
};
