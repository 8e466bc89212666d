import type {
  CouponTradeParam,
  FreightVO,
  FullGiftVO,
  PurchaseSnapshot,
  StoreFreight,
} from '../../api/records/checkout';
import type { Id } from '../../api/records/common';
import type { DeliveryAddressVO } from '../../api/records/customers';
import type { SystemPointsConfigQueryResponse } from '../../api/records/membership';
import { Actor, QL } from '../../core/state/store';
import { add, sub } from '../../core/util/decimal';
import { type Amounts, maxPoints, orderTotal, pointsMoney } from '../../tykit/biz/checkout/amounts';
import type { OrderConfirmItem, StoreBlock } from '../../tykit/biz/checkout/choices';
import type { CouponPageInfo } from '../../tykit/biz/checkout/couponChoice';
import { ONLINE } from '../../tykit/biz/checkout/payWays';

export type ConfirmAddress = Partial<DeliveryAddressVO> & { addressDetail?: string };

/** One ticked gift of a promotion. */
export interface GiftChoice {
  marketingId: Id;
  giftDetailId: Id;
  giftLevelId: Id;
  goodsInfoId: string;
  storeId?: Id;
  goodsNum: number;
}

export type OrderConfirmState = {
  loading: boolean;
  /** Why there is nothing to confirm; empty while there is. */
  failure: string;
  /** The purchase could not be asked for. */
  isUnreachable: boolean;
  /** "1": bought at once, not from the cart. */
  buyType: string;
  /** The purchase's amounts and what is special about it. */
  purchase: Partial<Omit<PurchaseSnapshot, 'tradeConfirmItems'>>;
  stores: readonly StoreBlock[];
  /** The buyer's choices, one for each store. */
  orderConfirm: readonly OrderConfirmItem[];
  defaultAddr: ConfirmAddress;
  /** 0 express; the store whose goods are picked up, or whose pick-up point is being chosen. */
  deliveryStoreId: Id;
  /** Which stores can be picked up from. */
  deliveryStores: Record<string, boolean>;
  /** What the delivery costs, store by store, by the last answer. */
  freights: readonly FreightVO[];
  couponPageInfo: CouponPageInfo | undefined;
  canUseCouponsCount: number;
  canUseFreightCouponsCount: number;
  totalCommission: number;
  pointConfig: SystemPointsConfigQueryResponse;
  totalPoint: number;
  usePoint: number;
  /** The points as they were typed. */
  integralInput: string;
  payOptions: readonly { id: '0' | '1'; name: string }[];
  payType: number | string;
  offlineStatus: number | undefined;
  /** What welfare-point cards pay, and how many could. */
  cashCardPrice: number;
  cashCardNum: number;
  giftsList: FullGiftVO;
  selectedMarketingGifts: readonly GiftChoice[];
  clickCurrentMarketingId: Id;
  giftsMaskVisible: boolean;
  isFreightModalVisible: boolean;
  /** Goods whose freight keeps the order from being placed. */
  deliveryPreventTipInfo: { visible: boolean; list: readonly string[] };
  isSubmitLoading: boolean;
  /** Pictures that are being uploaded: the order waits for them. */
  uploads: number;
};

export class OrderConfirmActor extends Actor<OrderConfirmState> {
  defaultState(): OrderConfirmState {
    return {
      loading: true,
      failure: '',
      isUnreachable: false,
      buyType: '0',
      purchase: {},
      stores: [],
      orderConfirm: [],
      defaultAddr: {},
      deliveryStoreId: 0,
      deliveryStores: {},
      freights: [],
      couponPageInfo: undefined,
      canUseCouponsCount: 0,
      canUseFreightCouponsCount: 0,
      totalCommission: 0,
      pointConfig: {},
      totalPoint: 0,
      usePoint: 0,
      integralInput: '',
      payOptions: [ONLINE],
      payType: 0,
      offlineStatus: undefined,
      cashCardPrice: 0,
      cashCardNum: 0,
      giftsList: {},
      selectedMarketingGifts: [],
      clickCurrentMarketingId: '',
      giftsMaskVisible: false,
      isFreightModalVisible: false,
      deliveryPreventTipInfo: { visible: false, list: [] },
      isSubmitLoading: false,
      uploads: 0,
    };
  }
}

const freightTotal = (freights: readonly FreightVO[]) =>
  freights.reduce((all, { deliveryPrice }) => add(all, deliveryPrice), 0);

/** Everything that makes up the price, as it stands now. */
export const amountsQL = QL('amounts', [
  'purchase',
  'freights',
  'couponPageInfo',
  'usePoint',
  (
    purchase: OrderConfirmState['purchase'],
    freights: readonly FreightVO[],
    coupons: CouponPageInfo | undefined,
    usePoint: number,
  ): Amounts & { totalDeliveryPrice: number; freightCouponTotalPrice: number } => ({
    goodsTotalPrice: purchase.goodsTotalPrice ?? 0,
    totalTaxPrice: purchase.totalTaxPrice,
    discountsTotalPrice: purchase.discountsTotalPrice,
    bargainTotalPrice: purchase.bargainTotalPrice,
    totalDeliveryPrice: freightTotal(freights),
    couponTotal: coupons?.couponTotalPrice,
    freightCouponTotalPrice: coupons?.freightCouponTotalPrice ?? 0,
    usePoint,
  }),
]);

/** An order that a pick-up card pays has a total of its own. */
export const totalPriceQL = QL('totalPrice', [
  'purchase',
  amountsQL,
  ({ giftCardType, totalPrice2 = 0 }: OrderConfirmState['purchase'], amounts: Amounts): number =>
    giftCardType === 1 ? totalPrice2 : orderTotal(amounts),
]);
/** What is left to pay after cards. */
export const payableQL = QL('payable', [
  totalPriceQL,
  'cashCardPrice',
  (totalPrice: number, cashCardPrice: number): number => Math.max(0, sub(totalPrice, cashCardPrice)),
]);

export const OrderMaxPointQL = QL('OrderMaxPointQL', [
  amountsQL,
  'pointConfig',
  'totalPoint',
  (amounts: Amounts, config: SystemPointsConfigQueryResponse, totalPoint: number): number =>
    maxPoints(amounts, config, totalPoint),
]);
export const OrderMaxPointDiscountQL = QL('OrderMaxPointDiscountQL', [OrderMaxPointQL, pointsMoney]);
export const OrderUsePointDiscountQL = QL('OrderUsePointDiscountQL', ['usePoint', pointsMoney]);

/** Stores whose delivery would be free if more goods were bought. */
export const freightListQL = QL('freightList', [
  'freights',
  (freights: readonly FreightVO[]): FreightVO[] =>
    freights.filter(({ freightInfo = [] }) => freightInfo.some(({ collectFlag }) => collectFlag)),
]);

export const storeFreightsOf = (freights: readonly FreightVO[]): StoreFreight[] =>
  freights.map(({ storeId, deliveryPrice }) => ({ storeId, freight: deliveryPrice }));

/** The goods as the pricing of coupons and of the rebate takes them. */
export const tradeParamsOf = (stores: readonly StoreBlock[]): CouponTradeParam[] =>
  stores.map(({ supplier: { storeId, freightTemplateType }, tradeItems, preferential = [] }) => ({
    supplier: { storeId, freightTemplateType },
    oldTradeItems: tradeItems,
    oldPreferential: preferential,
  }));
