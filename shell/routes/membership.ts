import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { RouteTable } from '../navigation/table';
import type { OrderTab } from './orders';

interface PointsExchange {
  pointsGoodsId: string;
  num: number;
}

declare module '~/core/routes' {
  interface RouteParams {
    MemberCenter: object;
    /** The rights of the member levels, beginning with the level `id`. */
    ClassEquity: { id?: Id };
    GrowthValue: object;
    PointsList: object;
    Sign: object;
    PointsMall: object;
    /** The ids beside `params` name the goods to go back to. `begun` holds what the buyer has filled in so far. */
    PointsOrderConfirm: {
      params: PointsExchange;
      skuId?: string;
      goodsInfoId?: string;
      pointsGoodsId?: string;
      begun?: { defaultAddr: Partial<DeliveryAddressVO>; buyerRemark: string };
    };
    PointsConfirmSuccess: { result: { tid: string; points: number } };
    PointsGoodsBill: { params: PointsExchange };
    PointsOrderList: { tabKey?: OrderTab };
    PointsOrderDetail: { oId: string };
    PointsOrderDetailSkus: { tId: string };
    PayingMemberCenter: object;
    /** `selected` is the index of a price in the level's list. */
    PayMemberOpen: { levelId: Id; isFirst: boolean; selected: number };
    PaidMemberAgreement: object;
    PayingMemberPrivilegeDetails: { priceId: Id; rightsId: Id };
    PayMemberBuyList: object;
    PayMemberSaveMoney: { levelId?: Id };
  }
}

export const membershipRoutes = {
  MemberCenter: () => import('~/apps/member-center'),
  ClassEquity: () => import('~/apps/class-equity'),
  GrowthValue: () => import('~/apps/growth-value'),
  PointsList: () => import('~/apps/points-list'),
  Sign: () => import('~/apps/sign'),
  PointsMall: () => import('~/src/pages/points-mall'),
  PointsOrderConfirm: () => import('~/apps/points-order-confirm'),
  PointsConfirmSuccess: () => import('~/apps/points-order-confirm-success'),
  PointsGoodsBill: () => import('~/apps/points-goods-bill'),
  PointsOrderList: () => import('~/apps/points-order-list'),
  PointsOrderDetail: () => import('~/apps/points-order-detail'),
  PointsOrderDetailSkus: () => import('~/apps/order-detail-skus'),
  PayingMemberCenter: () => import('~/apps/paying-member-center'),
  PayMemberOpen: () => import('~/apps/pay-member-open'),
  PaidMemberAgreement: () => import('~/apps/paid-member-agreement'),
  PayingMemberPrivilegeDetails: () => import('~/apps/paying-member-privilege-details'),
  PayMemberBuyList: () => import('~/apps/pay-member-buy-list'),
  PayMemberSaveMoney: () => import('~/apps/pay-member-save-money'),
} satisfies RouteTable;
