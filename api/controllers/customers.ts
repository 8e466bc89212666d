import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';
import type { Id } from '../records/common';
import type { CustomerInvoiceVO } from '../records/customers';

export const findInfoByInvoiceStyle = (style: 0 | 1 | 2) => contextOf(ask('GET /customer/invoice/:style', { style }));
export const findCustomerInvoiceByCustomerId = () => contextOf(ask('GET /customer/invoice'));

/** The buyer: account, addresses, invoice titles, invited customers. */
export const customers = {
  customerBaseController: {
    checkToken: () => contextOf(ask('GET /customer/check-token')),
    findCustomerBaseInfo: () => contextOf(ask('GET /customer/customerBase')),
    updateCustomerBaseInfo: (request?: object) => contextOf(ask('PUT /customer/customerBase', { body: request })),
    findCustomerCenterInfo: () => contextOf(ask('GET /customer/customerCenter')),
    getCustomerBaseInfo: (customerId: Id) =>
      contextOf(ask('GET /customer/customerInfoById/:customerId', { customerId })),
    findCustomerMobile: () => contextOf(ask('GET /customer/customerMobile')),
    sendVerifiedCode: (account: Id) => contextOf(ask('POST /customer/customerVerified/:account', { account })),
    getLoginCustomerInfo: () => contextOf(ask('GET /customer/getLoginCustomerInfo')),
    sendVerifiedCodeNew: (account: Id) => contextOf(ask('POST /customer/newCustomerVerified/:account', { account })),
    changeNewMobile: (request: BodyOf<'POST /customer/newMobileCode'>) =>
      contextOf(ask('POST /customer/newMobileCode', { body: request })),
    validateVerifiedCode: (request: BodyOf<'POST /customer/oldMobileCode'>) =>
      contextOf(ask('POST /customer/oldMobileCode', { body: request })),
  },
  customerDeliveryAddressBaseController: {
    findAddressList: () => contextOf(ask('GET /customer/addressList?req')),
    findById: (addressId: Id) => contextOf(ask('GET /customer/address/:addressId', { addressId })),
    deleteAddress_: (addressId: Id) => contextOf(ask('DELETE /customer/addressInfo/:addressId', { addressId })),
    setDefaultAddress: (deliveryAddressId: Id) =>
      contextOf(ask('POST /customer/defaultAddress/:deliveryAddressId', { deliveryAddressId })),
    sendEmailToFinance: (orderId: Id) => contextOf(ask('POST /customer/email/sendToFinance/:orderId', { orderId })),
    deleteCustomerEmailByCustomerEmailId_: (customerEmailId: Id) =>
      contextOf(ask('DELETE /customer/email/:customerEmailId', { customerEmailId })),
    /** `ignoreCode`: the failing codes that the caller tells the buyer itself. */
    modifyConsigneeByBuyer: (tid: string, deliveryAddressId: string, ignoreCode?: readonly string[]) =>
      ask('PUT /trade/modifyConsigneeByBuyer', { body: { tid, deliveryAddressId } }, { ignoreCode }),
  },
  customerInvoiceBaseController: {
    findCustomerInvoiceByCustomerId,
    saveCustomerInvoice: (request?: CustomerInvoiceVO) => ask('POST /customer/invoice', { body: request }),
    updateCustomerInvoice: (request?: CustomerInvoiceVO) => contextOf(ask('PUT /customer/invoice', { body: request })),
    findInfoByCustomerId: () => contextOf(ask('GET /customer/invoiceInfo')),
    findInfoByCustomerIdWithCompany: (companyInfoId: Id) =>
      contextOf(ask('GET /customer/invoiceInfo/:companyInfoId', { companyInfoId })),
    findInvoices: (request?: object) => contextOf(ask('POST /customer/invoices', { body: request })),
  },
  invoiceProjectBaseController: {
    queryProjectSwitchByIds: (request: { companyInfoIds: Id[] }) =>
      contextOf(ask('POST /account/invoice/switch', { body: request })),
    findAllInvoiceProject: (companyInfoId: Id) =>
      contextOf(ask('GET /account/invoiceProjects/:companyInfoId', { companyInfoId })),
    findInfoByInvoiceStyle,
    findCustomerInvoiceByCustomerId,
  },
  inviteCustomerRecordController: {
    countInviteCustomer: () => contextOf(ask('POST /customer/count-invite-customer')),
    getDistributionSetting: () => contextOf(ask('GET /customer/get-distribution-setting')),
    pageInviteCustomer: (request?: object) => contextOf(ask('POST /customer/page-invite-customer', { body: request })),
    pageMyCustomer: (request?: object) => contextOf(ask('POST /customer/page-my-customer', { body: request })),
    pageValidInvite: (request?: object) =>
      contextOf(ask('POST /customer/page-valid-invite-customer', { body: request })),
  },
};
