import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

/** An order that has just been placed. */
interface PlacedTrade {
  tid: string;
  parentTid?: string;
  price?: number;
  orderTimeOut?: string;
  crossBorderFlag?: boolean;
  isBookingSaleGoods?: boolean;
}

declare module '~/core/routes' {
  interface RouteParams {
    PayOrder: {
      /** The order, or the record of a paid membership. */
      tid?: string;
      isDeposit?: boolean;
      isPayMemberCome?: boolean;
      /** All orders of one checkout, in place of `tid`. */
      trades?: PlacedTrade[];
    };
    /** `tid` is the number of one order, `parentTid` the common number of all orders of a purchase. */
    PaySuccess: { tid?: string; parentTid?: string; payType: 'online' | 'offline' };
    /** Orders that await a bank transfer. */
    OrderResults: { results: PlacedTrade[] };
    PayDelivery: { storeId?: Id };
    FillPayment: { tid: string };
    SellerAccount: object;
    PayRecord: { tId: string; orderType?: string };
    BalanceHome: object;
    CashAccountDetail: object;
    BalanceCash: object;
    BalanceCashForm: object;
    BalanceCashSuccess: { drawCashId: Id; drawCashNo: string; drawCashSum: number };
    BalanceCashRecord: object;
    CashDetail: { drawCashId: Id };
  }
}

export const paymentRoutes = {
  PayOrder: () => import('~/apps/pay-order'),
  PaySuccess: () => import('~/apps/pay-success'),
  OrderResults: () => import('~/apps/order-results'),
  PayDelivery: () => import('~/apps/pay-delivery'),
  FillPayment: () => import('~/apps/fill-payment'),
  SellerAccount: () => import('~/apps/seller-account'),
  PayRecord: () => import('~/apps/pay-record'),
  BalanceHome: () => import('~/apps/balance/Home'),
  CashAccountDetail: () => import('~/apps/balance/AccountDetail'),
  BalanceCash: () => import('~/apps/balance/Cash'),
  BalanceCashForm: () => import('~/apps/balance/CashForm'),
  BalanceCashSuccess: () => import('~/apps/balance/CashSuccess'),
  BalanceCashRecord: () => import('~/apps/balance/CashRecord'),
  CashDetail: () => import('~/apps/balance/CashDetail'),
} satisfies RouteTable;
