import type { Area } from './mall';

/** Customers' bank accounts, the e-mails of their finance departments, and their enrolment for split payments. */
export const bankAccounts: Area = {
  customers: {
    'GET /ledgeraccount/checkGatewayOpen': () => false,
    'GET /customer/emailList': () => [],
  },
};
