import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';
import type { CustomerAccountVO } from '../records/bankAccounts';
import type { Id } from '../records/common';
import type { IntegrationPayRequest } from '../records/unconfirmed';

/** Paying, the buyer's balance, and the accounts that money goes to. */
export const money = {
  payController: {
    /** The context of a success is meant for the payment app, and differs by channel. */
    integrationPay: (request: IntegrationPayRequest) => ask('POST /pay/integrationPay', { body: request }),
  },
  payPasswordController: {
    setPayPassword: (request: BodyOf<'POST /app/pay/pwd'>) => contextOf(ask('POST /app/pay/pwd', { body: request })),
    validateCode: (request: BodyOf<'POST /app/validate/code'>) =>
      contextOf(ask('POST /app/validate/code', { body: request })),
    sendPayVerifyCode: (request: BodyOf<'POST /app/verify/code'>) =>
      contextOf(ask('POST /app/verify/code', { body: request })),
    balancePayPassword: (request?: object) => contextOf(ask('POST /balancePayPassword', { body: request })),
    checkCustomerPayPwd: (request: { payPassword: string }) =>
      contextOf(ask('POST /checkCustomerPayPwd', { body: request })),
    isPayPwdValid: () => contextOf(ask('POST /isPayPwdValid')),
    passwordByForgot: (request?: object) => contextOf(ask('POST /payPasswordByForgot', { body: request })),
    validatePayCode: (request?: object) => contextOf(ask('POST /validatePayPassword', { body: request })),
  },
  offlineAccountController: {
    findValidOfflineAccounts: () => contextOf(ask('GET /account/offlineValidAccounts')),
  },
  customerAccountController: {
    addCustomerAccount: (request: CustomerAccountVO) => contextOf(ask('POST /customer/account', { body: request })),
    editCustomerAccount: (request: CustomerAccountVO) => contextOf(ask('PUT /customer/account', { body: request })),
    deleteCustomerAccount_: (accountId: Id) => contextOf(ask('DELETE /customer/account/:accountId', { accountId })),
    findById: (customerAccountId: Id) =>
      contextOf(ask('GET /customer/account/:customerAccountId', { customerAccountId })),
    findAll: () => contextOf(ask('GET /customer/accountList')),
  },
  customerFundsController: {
    page: (request?: object) => contextOf(ask('POST /customer/funds/page', { body: request })),
    statistics: () => contextOf(ask('GET /customer/funds/statistics')),
  },
  drawCashController: {
    addCustomerDrawCash: (request: BodyOf<'POST /draw/cash/addCustomerDrawCash'>) =>
      contextOf(ask('POST /draw/cash/addCustomerDrawCash', { body: request })),
    cancel: (dcId: Id) => contextOf(ask('GET /draw/cash/cancel/:dcId', { dcId })),
    countDrawCashSumByCustId: () => contextOf(ask('GET /draw/cash/countDrawCashSumByCustId')),
    detail: (dcId: Id) => contextOf(ask('GET /draw/cash/detail/:dcId', { dcId })),
    page: (request?: object) => contextOf(ask('POST /draw/cash/page', { body: request })),
  },
};
