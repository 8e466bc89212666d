import type { Id, PageRequest, PageResult } from './common';
import { extra, record, value } from './request';
import type { PayState, TradeVO } from './trade';

/** The buyer's account for buying on credit. */
export interface CreditAccountDetailResponse {
  id?: string;
  /** The mall's name for its credit. */
  alias?: string;
  creditAmount?: number;
  usedAmount?: number;
  usableAmount?: number;
  /** Still to be repaid. */
  repayAmount?: number;
  hasRepaidAmount?: number;
  startTime?: string;
  endTime?: string;
  /** 1: overdue. */
  expireStatus?: number;
  /** 1: the period is in use. */
  usedStatus?: number;
  /** 1: in force. */
  enabled?: number;
  /** Present when a change of the account has been applied for. */
  changeRecordId?: string;
}

/** An application for credit, or for a change of its limit. */
export interface CreditApplyRecordVo {
  applyNotes?: string;
  /** 0 awaiting review, 1 refused, 2 approved, 3 a change awaits review; nothing: not applied yet. */
  auditStatus?: number | null;
  rejectReason?: string;
}

/** An order that was bought on credit. */
export interface CreditOrderVO {
  orderNo?: string;
  flowState?: string;
  /** The state of an order in a group. */
  payOrderStatus?: PayState;
  /** Pictures of its goods. */
  urlList?: string[];
  goodsNum?: number;
  orderOriginPrice?: number;
  /** The amount of it that a repayment settles. */
  orderPrice?: number;
}

export interface CustomerCreditRepayVO {
  id?: Id;
  repayOrderCode?: string;
  repayAmount?: number;
  /** 1: by a transfer that an auditor confirms. */
  repayWay?: number;
  /** The channel of a repayment in the app. */
  repayType?: string;
  /** 0 under way, 1 repaid, 2 void, 3 awaiting its audit, 4 refused. */
  repayStatus?: number;
  repayTime?: string;
  repayNotes?: string;
  /** The picture of a transfer's voucher. */
  repayFile?: string;
  auditRemark?: string;
  orderNum?: number;
}

/** A credit period, with its limit. */
export interface CreditRecoverVO {
  id?: Id;
  creditAmount?: number;
  /** 1: in use. */
  usedStatus?: number;
  startTime?: string;
  endTime?: string;
}

/** An order that can be repaid. Its price is the amount that is owed for it. */
export type RepayableTrade = TradeVO & {
  canCheckFlag?: boolean;
  /** Some of its goods are being returned. */
  returningFlag?: boolean;
};

/** The debt, and the repayment under way, if there is one. */
export interface RepayAccount {
  waitRepay?: boolean;
  customerCreditRepayVO?: CustomerCreditRepayVO & { creditAmount?: number; totalRepayAmount?: number };
  tradeVOList?: TradeVO[];
}

export interface RepayRequest {
  orderIds: readonly string[];
  repayAmount: number;
  repayNotes: string;
  /** 1: a transfer, with its day and voucher. */
  repayWay: 0 | 1;
  repayTime?: string;
  repayFile?: string;
}

type Period = PageRequest & { startTime?: string; endTime?: string };

export const creditRequests = {
  'POST /credit/query/getCreditAccount': record<CreditAccountDetailResponse>('reads'),
  'GET /credit/account/detail': record<CreditAccountDetailResponse>(),
  'GET /credit/query/queryApplyInfo': record<CreditApplyRecordVo>(),
  'GET /credit/query/queryChangeInfo': record<CreditApplyRecordVo>(),
  'POST /credit/audit/applyAudit': value<unknown, { applyNotes?: string; isChangeFlag?: 0 | 1 }>(),
  /** Whether a repayment may begin. */
  'GET /credit/repay/check': value(),
  /** Whether the repayment under way may continue to its payment. */
  'GET /credit/repay/checkRepay': value(),
  'GET /credit/repay/account': record<RepayAccount>(),
  'POST /credit/repay/add': record<CustomerCreditRepayVO, RepayRequest>(),
  'GET /credit/repay/cancel': value<unknown>('changes'),
  'GET /credit/repay/by-repay-code/:repayOrderCode': record<{ customerCreditRepayVO?: CustomerCreditRepayVO }>(),
  /** "1" paid, "2" failed. */
  'GET /pay/credit-repay/check/:repayOrderCode': extra(value<string | number>()),
  'POST /credit/repay/order-list': record<PageResult<RepayableTrade>, PageRequest>('reads'),
  'POST /credit/order/used-list': record<PageResult<CreditOrderVO>, Period>('reads'),
  'POST /credit/order/has-repaid-order': record<PageResult<CreditOrderVO>, PageRequest & { repayOrderCode: string }>(
    'reads',
  ),
  'POST /credit/repay/has-repaid-list': record<PageResult<CustomerCreditRepayVO>, Period>('reads'),
  'GET /credit/repay/has-repaid-detail/:id': record<CustomerCreditRepayVO>(),
  'POST /credit/account/history-recover-list': record<PageResult<CreditRecoverVO>, PageRequest>('reads'),
  'GET /credit/account/history-recover-detail/:id': record<CreditRecoverVO>(),
};
