import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';

/** Buying on credit. */
export const credit = {
  customerCreditRepayBaseController: {
    getCreditAccountByCustomerIdForRepay: () => contextOf(ask('GET /credit/repay/account')),
    checkCreditAccountHasRepaid: () => contextOf(ask('GET /credit/repay/check')),
    getCanRepayOrderList: (request?: object) => contextOf(ask('POST /credit/repay/order-list', { body: request })),
  },
  customerCreditQueryBaseController: {
    getCreditAccountByCustomerId: () => contextOf(ask('POST /credit/query/getCreditAccount')),
    queryApplyInfoByCustomerId: () => contextOf(ask('GET /credit/query/queryApplyInfo')),
  },
  customerCreditAuditBaseController: {
    applyAudit: (request?: BodyOf<'POST /credit/audit/applyAudit'>) =>
      contextOf(ask('POST /credit/audit/applyAudit', { body: request })),
  },
};
