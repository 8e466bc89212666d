/*
 * Declares what the credit screens need to be opened and how each is loaded. The names in
 * `RouteParams` and the keys of `creditRoutes` have to stay the same, because the joined route
 * table wants a row for every route.
 */
import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    /** 1: applies for a change of the limit. */
    CreditApply: { isChangeFlag?: 0 | 1 };
    CreditCenter: object;
    /**
     * Either end of the period may be left out.
     */
    CreditHistory: { startTime?: string; endTime?: string };
    CreditRepaymentDetail: { id: Id };
    /** `id` is the recovery of a limit. */
    CreditReturnDetail: { id: Id };
    OnelineRepayment: object;
    CreditChooseAssociateOrder: { selectedOrderIds: string[] };
    /**
     * This screen, `CreditPay` and `CreditRepayResult` take the same required `repayOrderCode`,
     * whereas `CreditOffline` takes the order ids, amount and notes themselves.
     */
    CreditAssociateOrder: { repayOrderCode: string };
    CreditOffline: { repayInfo: { orderIds: string[]; repayAmount: number; repayNotes: string } };
    CreditPay: { repayOrderCode: string };
    CreditRepayResult: { repayOrderCode: string };
  }
}

export const creditRoutes = {
  CreditApply: () => import('~/apps/credit-apply'),
  CreditCenter: () => import('~/apps/credit-center'),
  CreditHistory: () => import('~/apps/credit-history'),
  CreditRepaymentDetail: () => import('~/apps/credit-repayment-detail'),
  CreditReturnDetail: () => import('~/apps/credit-return-detail'),
  OnelineRepayment: () => import('~/apps/online-repayment'),
  CreditChooseAssociateOrder: () => import('~/apps/credit-choose-order'),
  CreditAssociateOrder: () => import('~/apps/credit-associate-order'),
  CreditOffline: () => import('~/apps/credit-offline'),
  CreditPay: () => import('~/apps/credit-pay'),
  CreditRepayResult: () => import('~/apps/credit-repay-result'),
} satisfies RouteTable;
