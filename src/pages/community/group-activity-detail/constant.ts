import type { CommunityActivityVO, CommunityGoods, CommunityLeaderVO } from '~/api/records/community';
import type { CommunityMemberOrder } from '~/api/records/unconfirmed';
import type { ApiResponse } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';

export const BASE = 'CommunityGroupActivityDetail';

interface State {
  activityId: string;
  shareUserId?: string;
  activityType?: string;
  /** Absent until it is known. */
  activityDetail?: CommunityActivityVO;
  /** Who leads the neighbours. */
  customerInfo: Partial<CommunityLeaderVO>;
  /** Whoever looks at it can do a leader's work. */
  isByLeader: boolean;
  /** The page of orders that was read last. */
  form: { pageNum: number; pageSize: number };
  tradeList: readonly CommunityMemberOrder[];
  /** How many orders there are; absent until that is known. */
  total?: number;
  /** What came instead of the first orders. */
  failure?: ApiResponse;
  totalPages: number;
  shareModalVisible: boolean;
  isShowGoodsDetail: boolean;
  goodsDetail?: CommunityGoods;
  /** What the seller says of these goods, as HTML; absent until it is here. */
  descData?: string;
  /** It could not be loaded. */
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
