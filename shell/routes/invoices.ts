import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    InvoiceList: object;
    /** The kind of the new invoice title, where the checkout opens the screen. */
    AddInvoice: {
      invoiceType?: 'invoice_common' | 'invoice_increment';
      invoiceCommonType?: 'invoice_common_person' | 'invoice_common_enterprise';
    };
    /** `isFromApply`: opened by the checkout. */
    EditInvoice: { customerInvoiceId: number; isFromApply?: boolean };
    InvoiceInfo: { tid: string };
    /** `orderPay`: the way back leads to the user centre. */
    IssueInvoiceList: { tabKey?: '0' | '1'; orderPay?: boolean };
    /** The chosen orders and the sum of their prices. */
    InvoiceAdd: { totalPrice: number; selectIdList: string[] };
    InvoiceDetail: { id: Id };
    TaxInfo: object;
    UserFinance: object;
    /** The bank accounts. */
    UserAccount: object;
    /** `accountId` is "-1" for a new account. */
    UserAccountEdit: { add: boolean; accountId: string };
    UserEmail: object;
    RealNameAuthentication: object;
    LakalaSharingAgreement: object;
    BindList: object;
  }
}

export const invoicesRoutes = {
  InvoiceList: () => import('~/src/pages/invoice-list'),
  AddInvoice: () => import('~/src/pages/add-invoice'),
  EditInvoice: () => import('~/apps/edit-invoice'),
  InvoiceInfo: () => import('~/apps/invoice-info'),
  IssueInvoiceList: () => import('~/apps/invoice-list'),
  InvoiceAdd: () => import('~/apps/invoice-add'),
  InvoiceDetail: () => import('~/apps/invoice-detail'),
  TaxInfo: () => import('~/src/pages/invoice-list'),
  UserFinance: () => import('~/apps/user-finance'),
  UserAccount: () => import('~/apps/user-account'),
  UserAccountEdit: () => import('~/apps/user-account-edit'),
  UserEmail: () => import('~/apps/user-email'),
  RealNameAuthentication: () => import('~/apps/real-name-authentication'),
  LakalaSharingAgreement: () => import('~/apps/lakala-sharing-agreement'),
  BindList: () => import('~/apps/bind-list'),
} satisfies RouteTable;
