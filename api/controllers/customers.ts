import type { IgnoreCode } from '../../core/request/fetch';
import { path } from '../../core/request/path';
import { apiHttp } from '../http';
import { context, copy, deleteF, fresh, get, post, put, whole } from '../operation';
import type { Id } from '../records/common';
import type {
  CountInviteCustomerResponse,
  CustomerCenterInfo,
  CustomerInvoicesResponse,
  CustomerInvoiceVO,
  DeliveryAddressVO,
  InvoiceProjectListVO,
} from '../records/customers';

export const findInfoByInvoiceStyle = get(
  (style: 0 | 1 | 2) => path`/customer/invoice/${style}`,
  context<CustomerInvoicesResponse>,
);
export const findCustomerInvoiceByCustomerId = get('/customer/invoice', context<CustomerInvoicesResponse>);

/** The buyer: account, addresses, invoice titles, invited customers. */
export const customers = {
  customerBaseController: {
    checkToken: get('/customer/check-token', context<unknown>),
    findCustomerBaseInfo: get('/customer/customerBase', context<unknown>),
    updateCustomerBaseInfo: put('/customer/customerBase', copy<object>, context<unknown>),
    findCustomerCenterInfo: get('/customer/customerCenter', context<CustomerCenterInfo>),
    getCustomerBaseInfo: get((customerId: Id) => path`/customer/customerInfoById/${customerId}`, context<unknown>),
    findCustomerMobile: get('/customer/customerMobile', context<unknown>),
    sendVerifiedCode: post((account: Id) => path`/customer/customerVerified/${account}`, {}, context<unknown>),
    getLoginCustomerInfo: get('/customer/getLoginCustomerInfo', context<unknown>),
    sendVerifiedCodeNew: post((account: Id) => path`/customer/newCustomerVerified/${account}`, {}, context<unknown>),
    changeNewMobile: post('/customer/newMobileCode', copy<object>, context<unknown>),
    validateVerifiedCode: post('/customer/oldMobileCode', copy<object>, context<unknown>),
  },
  customerDeliveryAddressBaseController: {
    findAddressList: get(() => fresh('/customer/addressList'), context<DeliveryAddressVO[]>),
    findById: get((addressId: Id) => path`/customer/address/${addressId}`, context<DeliveryAddressVO>),
    deleteAddress_: deleteF((addressId: Id) => path`/customer/addressInfo/${addressId}`, {}, context<unknown>),
    setDefaultAddress: post(
      (deliveryAddressId: Id) => path`/customer/defaultAddress/${deliveryAddressId}`,
      {},
      context<unknown>,
    ),
    sendEmailToFinance: post((orderId: Id) => path`/customer/email/sendToFinance/${orderId}`, {}, context<unknown>),
    deleteCustomerEmailByCustomerEmailId_: deleteF(
      (customerEmailId: Id) => path`/customer/email/${customerEmailId}`,
      {},
      context<unknown>,
    ),
    /** The caller names the codes that it tells the buyer itself. */
    modifyConsigneeByBuyer: (tid: string, deliveryAddressId: string, ignoreCode?: IgnoreCode) =>
      apiHttp.put('/trade/modifyConsigneeByBuyer', { tid, deliveryAddressId }, undefined, ignoreCode),
  },
  customerInvoiceBaseController: {
    findCustomerInvoiceByCustomerId,
    saveCustomerInvoice: post('/customer/invoice', copy<CustomerInvoiceVO>, whole<unknown>),
    updateCustomerInvoice: put('/customer/invoice', copy<CustomerInvoiceVO>, context<unknown>),
    findInfoByCustomerId: get('/customer/invoiceInfo', context<unknown>),
    findInfoByCustomerIdWithCompany: get(
      (companyInfoId: Id) => path`/customer/invoiceInfo/${companyInfoId}`,
      context<unknown>,
    ),
    findInvoices: post('/customer/invoices', copy<object>, context<unknown>),
  },
  invoiceProjectBaseController: {
    queryProjectSwitchByIds: post('/account/invoice/switch', copy<object>, context<unknown>),
    findAllInvoiceProject: get(
      (companyInfoId: Id) => path`/account/invoiceProjects/${companyInfoId}`,
      context<InvoiceProjectListVO[]>,
    ),
    findInfoByInvoiceStyle,
    findCustomerInvoiceByCustomerId,
  },
  inviteCustomerRecordController: {
    countInviteCustomer: post('/customer/count-invite-customer', {}, context<CountInviteCustomerResponse>),
    getDistributionSetting: get('/customer/get-distribution-setting', context<unknown>),
    pageInviteCustomer: post('/customer/page-invite-customer', copy<object>, context<unknown>),
    pageMyCustomer: post('/customer/page-my-customer', copy<object>, context<unknown>),
    pageValidInvite: post('/customer/page-valid-invite-customer', copy<object>, context<unknown>),
  },
};
