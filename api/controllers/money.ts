import { path } from '../../core/request/path';
import { context, copy, deleteF, get, post, put, whole } from '../operation';
import type { Id } from '../records/common';
import type { CustomerFundsStatisticsResponse, MicroServicePageCustomerFundsDetailVO } from '../records/customers';
import type { IntegrationPayRequest } from '../records/pay';
import { unconfirmed } from '../unconfirmed';

/** Paying, the buyer's balance, and the accounts that money goes to. */
export const money = {
  payController: {
    /** What a successful answer holds is for the app that pays, and differs by channel. */
    integrationPay: post(unconfirmed.integrationPay, copy<IntegrationPayRequest>, whole<unknown>),
  },
  payPasswordController: {
    setPayPassword: post('/app/pay/pwd', copy<object>, context<unknown>),
    validateCode: post('/app/validate/code', copy<object>, context<unknown>),
    sendPayVerifyCode: post('/app/verify/code', copy<object>, context<unknown>),
    balancePayPassword: post('/balancePayPassword', copy<object>, context<unknown>),
    checkCustomerPayPwd: post('/checkCustomerPayPwd', copy<object>, context<unknown>),
    isPayPwdValid: post('/isPayPwdValid', {}, context<unknown>),
    passwordByForgot: post('/payPasswordByForgot', copy<object>, context<unknown>),
    validatePayCode: post('/validatePayPassword', copy<object>, context<unknown>),
  },
  offlineAccountController: {
    findValidOfflineAccounts: get('/account/offlineValidAccounts', context<unknown>),
  },
  customerAccountController: {
    addCustomerAccount: post('/customer/account', copy<object>, context<unknown>),
    editCustomerAccount: put('/customer/account', copy<object>, context<unknown>),
    deleteCustomerAccount_: deleteF((accountId: Id) => path`/customer/account/${accountId}`, {}, context<unknown>),
    findById: get((customerAccountId: Id) => path`/customer/account/${customerAccountId}`, context<unknown>),
    findAll: get('/customer/accountList', context<unknown>),
  },
  customerFundsController: {
    page: post('/customer/funds/page', copy<object>, context<MicroServicePageCustomerFundsDetailVO>),
    statistics: get('/customer/funds/statistics', context<CustomerFundsStatisticsResponse>),
  },
  drawCashController: {
    addCustomerDrawCash: post('/draw/cash/addCustomerDrawCash', copy<object>, context<unknown>),
    cancel: get((dcId: Id) => path`/draw/cash/cancel/${dcId}`, context<unknown>),
    countDrawCashSumByCustId: get('/draw/cash/countDrawCashSumByCustId', context<unknown>),
    detail: get((dcId: Id) => path`/draw/cash/detail/${dcId}`, context<unknown>),
    page: post('/draw/cash/page', copy<object>, context<unknown>),
  },
};
