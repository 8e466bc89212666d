import type { CouponTradeParam, FreightVO, FullGiftVO, StoreFreight } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { SystemPointsConfigQueryResponse } from '~/api/records/membership';
import { Actor, QL } from '~/core/state/store';
import { type Amounts, maxPoints, pointsMoney } from '~/tykit/biz/checkout/amounts';
import type { StoreBlock } from '~/tykit/biz/checkout/choices';
import { amountsQL } from '~/tykit/biz/checkout/order/state';

/** One ticked gift of a promotion. */
export interface GiftChoice {
  marketingId: Id;
  giftDetailId: Id;
  giftLevelId: Id;
  goodsInfoId: string;
  storeId?: Id;
  goodsNum: number;
}

/** The state that this checkout has in addition to that of all checkouts. */
export type OrderConfirmState = {
  canUseCouponsCount: number;
  canUseFreightCouponsCount: number;
  totalCommission: number;
  pointConfig: SystemPointsConfigQueryResponse;
  totalPoint: number;
  /** The number of welfare-point cards that could pay. */
  cashCardNum: number;
  giftsList: FullGiftVO;
  selectedMarketingGifts: readonly GiftChoice[];
  clickCurrentMarketingId: Id;
  giftsMaskVisible: boolean;
  isFreightModalVisible: boolean;
};

export class OrderConfirmActor extends Actor<OrderConfirmState> {
  defaultState(): OrderConfirmState {
    return {
      canUseCouponsCount: 0,
      canUseFreightCouponsCount: 0,
      totalCommission: 0,
      pointConfig: {},
      totalPoint: 0,
      cashCardNum: 0,
      giftsList: {},
      selectedMarketingGifts: [],
      clickCurrentMarketingId: '',
      giftsMaskVisible: false,
      isFreightModalVisible: false,
    };
  }
}

/** Whether points can lower the price. Other malls price goods in points, or have no points. */
export const takesPoints = ({ status, pointsUsageFlag }: SystemPointsConfigQueryResponse): boolean =>
  status === 1 && pointsUsageFlag === 0;

/** The highest number of points that this order can take. */
export const mostPoints = (amounts: Amounts, config: SystemPointsConfigQueryResponse, totalPoint: number): number =>
  takesPoints(config) ? maxPoints(amounts, config, totalPoint) : 0;
export const OrderMaxPointQL = QL('OrderMaxPointQL', [amountsQL, 'pointConfig', 'totalPoint', mostPoints]);
export const OrderMaxPointDiscountQL = QL('OrderMaxPointDiscountQL', [OrderMaxPointQL, pointsMoney]);
export const OrderUsePointDiscountQL = QL('OrderUsePointDiscountQL', ['usePoint', pointsMoney]);

/** The stores that would deliver free of charge for a larger order. */
export const freightListQL = QL('freightList', [
  'freights',
  (freights: readonly FreightVO[]): FreightVO[] =>
    freights.filter(({ freightInfo = [] }) => freightInfo.some(({ collectFlag }) => collectFlag)),
]);

export const storeFreightsOf = (freights: readonly FreightVO[]): StoreFreight[] =>
  freights.map(({ storeId, deliveryPrice }) => ({ storeId, freight: deliveryPrice }));

/** The goods in the form in which coupons and the rebate are priced. */
export const tradeParamsOf = (stores: readonly StoreBlock[]): CouponTradeParam[] =>
  stores.map(({ supplier: { storeId, freightTemplateType }, tradeItems, preferential = [] }) => ({
    supplier: { storeId, freightTemplateType },
    oldTradeItems: tradeItems,
    oldPreferential: preferential,
  }));
