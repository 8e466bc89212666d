import type { CommunityActivityVO, CommunityGoods, CommunityLeaderVO } from '~/api/records/community';
import type { CommunityMemberOrder } from '~/api/records/unconfirmed';
import type { ApiResponse } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';

export const BASE = 'CommunityGroupActivityDetail';

interface State {
  activityId: string;
  shareUserId?: string;
  activityType?: string;
  /** Absent until it is loaded. */
  activityDetail?: CommunityActivityVO;
  /** The leader's record. */
  customerInfo: Partial<CommunityLeaderVO>;
  /** The current user is a leader himself. */
  isByLeader: boolean;
  /** The last page of orders that was loaded. */
  form: { pageNum: number; pageSize: number };
  tradeList: readonly CommunityMemberOrder[];
  /** The number of orders; absent until it is loaded. */
  total?: number;
  /** The failed answer to the request for the first orders. */
  failure?: ApiResponse;
  totalPages: number;
  shareModalVisible: boolean;
  isShowGoodsDetail: boolean;
  goodsDetail?: CommunityGoods;
  /** The seller's description of `goodsDetail` as HTML; absent until it is loaded. */
  descData?: string;
  /** The description failed to load. */
  isDescMissing: boolean;
}

export const detailMain = pageSlice<State>('communityGroupActivityDetailMain', BASE, {
  activityId: '',
  shareUserId: undefined,
  activityType: undefined,
  activityDetail: undefined,
  customerInfo: {},
  isByLeader: true,
  form: { pageNum: 0, pageSize: 5 },
  tradeList: [],
  total: undefined,
  failure: undefined,
  totalPages: 0,
  shareModalVisible: false,
  isShowGoodsDetail: false,
  goodsDetail: undefined,
  descData: undefined,
  isDescMissing: false,
});
