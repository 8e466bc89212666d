import type { Id } from '~/api/records/common';
import type { PointsCouponVO, PointsGoodsCateListResponse, PointsGoodsVO } from '~/api/records/membership';
import { pageSlice } from '~/core/state/slice';

export const BASE = 'PointsMall_';

export type SortType = 'points' | 'price';

export interface State {
  /** The customer's points; absent for visitors and until they are loaded. */
  pointsAvailable?: number;
  /** Absent until they are loaded. */
  hotExchange?: readonly PointsGoodsVO[];
  cateList: NonNullable<PointsGoodsCateListResponse['pointsGoodsCateVOList']>;
  /** The rules as HTML. */
  pointsRule: string;
  /** The panel with the rules is open. */
  layerVisible: boolean;

  /** The category of the listed goods; null: all. */
  cateId: Id | null;
  /** The list shows coupons instead of goods. */
  pointsCouponListFlag: boolean;
  /** Lists only what the customer can afford. */
  canExchange: boolean;
  sortType?: { type: SortType; sort: 'asc' | 'desc' };

  /** The coupon to exchange. The customer first confirms it, then enters his pay password. */
  pointsCoupon?: PointsCouponVO;
  pwdModalVisible: boolean;
}

export const pointsMallMain = pageSlice<State>('pointsMallMain', BASE, {
  pointsAvailable: undefined,
  hotExchange: undefined,
  cateList: [],
  pointsRule: '',
  layerVisible: false,
  cateId: null,
  pointsCouponListFlag: false,
  canExchange: false,
  sortType: undefined,
  pointsCoupon: undefined,
  pwdModalVisible: false,
});
