import { type RouteTable, soon } from '../navigation/table';
import type { Id } from './id';

declare module '../../core/routes' {
  interface RouteParams {
    /** 1: asks for another limit. */
    CreditApply: { isChangeFlag?: 0 | 1 };
    CreditCenter: object;
    CreditHistory: object;
    CreditRepaymentDetail: { id: Id };
    /** `id` is the recovery of a limit. */
    CreditReturnDetail: { id: Id };
    OnelineRepayment: object;
    CreditChooseAssociateOrder: { selectedOrderIds: string[] };
    CreditAssociateOrder: { repayOrderCode: string };
    CreditOffline: { repayInfo: { orderIds: string[]; repayAmount: number; repayNotes: string } };
    CreditPay: { repayOrderCode: string };
    CreditRepayResult: { repayOrderCode: string };
  }
}

export const creditRoutes = {
  CreditApply: soon,
  CreditCenter: soon,
  CreditHistory: soon,
  CreditRepaymentDetail: soon,
  CreditReturnDetail: soon,
  OnelineRepayment: soon,
  CreditChooseAssociateOrder: soon,
  CreditAssociateOrder: soon,
  CreditOffline: soon,
  CreditPay: soon,
  CreditRepayResult: soon,
} satisfies RouteTable;
