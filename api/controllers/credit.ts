import { context, copy, get, post } from '../operation';
import type { CreditAccountDetailResponse, CreditApplyRecordVo } from '../records/credit';

/** Buying on credit. */
export const credit = {
  customerCreditRepayBaseController: {
    getCreditAccountByCustomerIdForRepay: get('/credit/repay/account', context<unknown>),
    checkCreditAccountHasRepaid: get('/credit/repay/check', context<unknown>),
    getCanRepayOrderList: post('/credit/repay/order-list', copy<object>, context<unknown>),
  },
  customerCreditQueryBaseController: {
    getCreditAccountByCustomerId: post('/credit/query/getCreditAccount', {}, context<CreditAccountDetailResponse>),
    queryApplyInfoByCustomerId: get('/credit/query/queryApplyInfo', context<CreditApplyRecordVo>),
  },
  customerCreditAuditBaseController: {
    applyAudit: post('/credit/audit/applyAudit', copy<object>, context<unknown>),
  },
};
