import type { Id, PageRequest, PageResult } from './common';
import { extra, list, record, value } from './request';

/** A company's account at a bank. A change sends the whole record. */
export interface CustomerAccountVO {
  customerAccountId: string;
  customerBankName?: string;
  customerAccountName?: string;
  customerAccountNo?: string;
}

/** The e-mail address at which the finance department is told that a payment waits for it. */
export interface CustomerEmailVO {
  /** Both are empty for a new address. */
  customerEmailId: string;
  customerId?: string;
  emailAddress?: string;
}

/** The customer's enrolment for payments that are split among sellers. Picture fields hold the results of uploads. */
export interface LedgerAccountVO {
  idCardFrontPic?: string;
  idCardBackPic?: string;
  larName?: string;
  larIdCard?: string;
  merContactMobile?: string;
  acceptFlag?: boolean;
  bankCardPic?: string;
  openningBankName?: string;
  acctNo?: string;
  /** The pictures themselves, in Base64. */
  idCardFrontPicContent?: string;
  idCardBackPicContent?: string;
  bankCardPicContent?: string;
  /** 0 not enrolled, 1 under audit, 2 enrolled, 3 refused. */
  accountState?: number;
  accountRejectReason?: string;
}
type Contents = 'idCardFrontPicContent' | 'idCardBackPicContent' | 'bankCardPicContent';
export type LedgerEnrolment = Omit<LedgerAccountVO, Contents | 'accountState' | 'accountRejectReason'>;

/** A store that takes part in split payments, and the customer's binding to it. */
export interface LedgerRelMobileVO {
  supplierId: Id;
  storeLogo?: string;
  storeName?: string;
  /** 0: a store of the mall itself. */
  companyType?: number;
  /** Of the application: 0 under audit, 2 refused. */
  checkState?: number;
  rejectReason?: string;
  /** 0 none, 1 being bound, 2 bound, 3 failed. */
  bindState?: number;
}
interface BindQuery extends PageRequest {
  /** The tab: 0 all, 1 under audit, 2 refused, 3 being bound, 4 bound, 5 failed. */
  status: number;
  storeName: string;
}

export const bankAccountsRequests = {
  'GET /customer/accountList': list<CustomerAccountVO>(),
  'GET /customer/account/:customerAccountId': record<CustomerAccountVO>(),
  'POST /customer/account': value<unknown, CustomerAccountVO>(),
  'PUT /customer/account': value<unknown, CustomerAccountVO>(),
  'DELETE /customer/account/:accountId': value(),

  'GET /customer/emailList': list<CustomerEmailVO>(),
  'POST /customer/email': value<unknown, CustomerEmailVO>(),
  'PUT /customer/email': value<unknown, CustomerEmailVO>(),
  'DELETE /customer/email/:customerEmailId': value(),
  'POST /customer/email/sendToFinance/:orderId': value(),
  /** Whether enterprises can pay by UnionPay. */
  'GET /pay/queryUnionB2bConfig': record<{ payGateway?: { isOpen?: number } }>(),

  /** Whether payments go through the gateway that splits them among stores. */
  'GET /ledgeraccount/checkGatewayOpen': extra(value<boolean | number>()),
  'GET /ledgeraccount/state': record<{ state?: number }>(),
  'GET /ledgeraccount': record<{ ledgerAccountVO?: LedgerAccountVO }>(),
  'POST /ledgeraccount/save': value<unknown, LedgerEnrolment>(),
  'POST /ledgeraccount/uploadResource': value<string, FormData>(),
  'GET /ledgeraccount/contract': record<{ ledgerContractVO?: { content?: string } }>(),
  'POST /ledgeraccount/bind/page': record<{ ledgerRelMobileVOS?: PageResult<LedgerRelMobileVO> }, BindQuery>('reads'),
  'POST /ledgeraccount/bind/apply': value<unknown, { supplierId: Id }>(),
};
