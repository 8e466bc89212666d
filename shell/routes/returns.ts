import type { Id } from '~/api/records/common';
import type { ReturnFlowState } from '~/tykit/constants';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    RefundFirstStep: { tid: string };
    /** `skuId`: only this line of the order. */
    ReturnFirstStep: { tid: string; skuId?: string };
    ReturnFirstStepVop: { tid: string; skuId: string };
    ReturnSecond: object;
    /** `rid` is the id of the return, here and below. */
    ApplySuccess: { rid: string };
    /** `rids`: only these returns; `tabKey`: only returns in this state. */
    RefundList: { rids?: string[]; tabKey?: ReturnFlowState };
    ReturnDetail: { rid: string };
    ReturnDetailSkus: { rid: string };
    ReturnLogisticInfo: { rid: string; orderId?: string; thirdPlatformType?: number };
    ReturnRecord: { rid: string; returnFlowState?: string };
    LogisticsInput: { rid: string; storeId?: Id; sellPlatformType?: number };
    LogisticsSelect: { storeId?: Id; sellPlatformType?: number | null };
    /** Explains that the goods can't be returned, and offers customer service. */
    VirtualGoodsReturn: { storeId?: Id; orderId?: string };
  }
}

export const returnsRoutes = {
  RefundFirstStep: () => import('~/apps/return-refund/refund-only'),
  ReturnFirstStep: () => import('~/apps/return-refund/first-step'),
  ReturnFirstStepVop: () => import('~/apps/return-refund/first-step'),
  ReturnSecond: () => import('~/apps/return-refund/second-step'),
  ApplySuccess: () => import('~/apps/return-refund/apply-success'),
  RefundList: () => import('~/apps/refund-list'),
  ReturnDetail: () => import('~/apps/return-detail'),
  ReturnDetailSkus: () => import('~/apps/return-detail-skus'),
  ReturnLogisticInfo: () => import('~/apps/return-logistic-info'),
  ReturnRecord: () => import('~/apps/return-record'),
  LogisticsInput: () => import('~/apps/logistics-input'),
  LogisticsSelect: () => import('~/apps/logistics-select'),
  VirtualGoodsReturn: () => import('~/apps/virtual-goods-return'),
} satisfies RouteTable;
