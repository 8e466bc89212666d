import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

/** The tab of an order list: a field of its filter and the value. An empty text is the tab with all orders. */
export type OrderTab =
  '' | 'payState-NOT_PAID' | 'flowState-AUDIT' | 'flowState-DELIVERED' | 'flowState-COMPLETED' | 'flowState-VOID';

interface OrderListView {
  tabKey?: OrderTab;
  /** Opened after a payment: the way back leads to the user centre. */
  orderPay?: boolean;
}

declare module '~/core/routes' {
  interface RouteParams {
    OrderList: OrderListView;
    /** `payload` is the kind of goods. */
    OrderListHistory: OrderListView & { payload?: number };
    /** 1: virtual goods, 2: e-coupons. */
    OrderListVir: OrderListView & { payload: 1 | 2 };
    /** `communityOrder`: a community leader looks at an order of his residents. */
    OrderDetail: { oId: string; communityOrder?: boolean };
    OrderDetailHistory: { oId: string };
    OrderDetailSkus: { tId: string };
    /** The goods in one parcel. */
    ShipmentGoods: { tid: string; deliverId: string; type: number; pointsGoodsId?: string };
    ShipRecord: {
      tId: string;
      /** 1: the receipt cannot be confirmed. */
      type: 0 | 1;
      /** 1: virtual goods, 2: card coupons. */
      orderType?: 0 | 1 | 2;
      pointsGoodsId?: string;
    };
    LogisticInfo: {
      orderId?: string;
      deliverId?: string;
      /** The kind of shipment. "prizeInfo" is a prize, described by the fields from `logisticsCode` on. */
      type?: string | number;
      thirdPlatformType?: number;
      /** The user and the order at the outside source of the goods. */
      bizUid?: string;
      lmOrderId?: string;
      logisticsCode?: string;
      logisticsNo?: string;
      logisticsCompany?: string;
      deliveryTimeOfString?: string;
      phone?: string;
    };
    LogisticInfoThird: {
      /** The carrier's standard code. */
      companyCode?: string;
      deliveryNo?: string;
      phone?: string;
      tradeId?: string;
      logisticCompanyName?: string;
    };
    /** 0: to be reviewed, 1: only the store to be rated, 2: reviewed. */
    EvaluateCenter: { queryType?: 0 | 1 | 2 };
    EvaluateSubmit: { queryType: 0 | 1 | 2; goodInfo: { skuId?: string; storeId?: Id; tid?: string } };
    ModifyAddress: {
      /** The order's id. */
      id: string;
      addressInfo: { detailAddress?: string; name?: string; phone?: string; deliveryAddressId?: string };
    };
    /** `isReturn`: the order is on its way, or in after-sales. */
    ShippingCalendar: { oid: string; storeId?: Id; isReturn?: boolean };
  }
}

export const ordersRoutes = {
  OrderList: () => import('~/apps/order-list'),
  OrderListHistory: () => import('~/apps/order-list-history'),
  OrderListVir: () => import('~/apps/order-list-vir'),
  OrderDetail: () => import('~/apps/order-detail'),
  OrderDetailHistory: () => import('~/apps/order-detail-history'),
  OrderDetailSkus: () => import('~/apps/order-detail-skus'),
  ShipmentGoods: () => import('~/apps/shipment-goods'),
  ShipRecord: () => import('~/apps/ship-record'),
  LogisticInfo: () => import('~/apps/logistic-info'),
  LogisticInfoThird: () => import('~/apps/logistic-info-third'),
  EvaluateCenter: () => import('~/src/pages/evaluate-center'),
  EvaluateSubmit: () => import('~/src/pages/evaluate-submit'),
  ModifyAddress: () => import('~/apps/modify-address'),
  ShippingCalendar: () => import('~/apps/shipping-calendar'),
} satisfies RouteTable;
