import { record, value } from './request';
/** The buyer's account for buying on credit. */
export interface CreditAccountDetailResponse {
  id?: string;
  /** What the mall calls its credit. */
  alias?: string;
  creditAmount?: number;
  usedAmount?: number;
  usableAmount?: number;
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

export const creditRequests = {
  'GET /credit/repay/account': value(),
  'GET /credit/repay/check': value(),
  'POST /credit/repay/order-list': value<unknown, object>('reads'),
  'POST /credit/query/getCreditAccount': record<CreditAccountDetailResponse>('reads'),
  'GET /credit/query/queryApplyInfo': record<CreditApplyRecordVo>(),
  'POST /credit/audit/applyAudit': value<unknown, object>(),
};
