import type { Id } from '~/api/records/common';
import type { PointsCouponVO, PointsGoodsCateListResponse, PointsGoodsVO } from '~/api/records/membership';
import { pageSlice } from '~/core/state/slice';

export const BASE = 'PointsMall_';

export type SortType = 'points' | 'price';

export interface State {
  /** The customer's balance; absent for visitors, and until it is known. */
  pointsAvailable?: number;
  /** Absent until it is known. */
  hotExchange?: readonly PointsGoodsVO[];
  cateList: NonNullable<PointsGoodsCateListResponse['pointsGoodsCateVOList']>;
  /** HTML. */
  pointsRule: string;
  /** The rules are open. */
  layerVisible: boolean;

  /** The goods on show; null: all. */
  cateId: Id | null;
  /** Coupons are on show instead. */
  pointsCouponListFlag: boolean;
  /** Only what the customer's points can pay. */
  canExchange: boolean;
  sortType?: { type: SortType; sort: 'asc' | 'desc' };

  /** The coupon that is being exchanged: first it is shown once more, then the pay password is asked for. */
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
