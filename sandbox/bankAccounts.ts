import { type Area, held } from './mall';

/** Whether payments can be split among sellers. */
const gateway = held(() => ({ isOpen: false }));

/** Customers' bank accounts, the e-mails of their finance departments, and their enrolment for split payments. */
export const bankAccounts: Area = {
  customers: {
    'GET /ledgeraccount/checkGatewayOpen': ({ mall }) => gateway(mall).isOpen,
    'GET /customer/emailList': () => [],
  },
  controls: {
    'open the split-account gateway': {
      title: '开通分账网关',
      run: (mall) => {
        gateway(mall).isOpen = true;
      },
    },
  },
};
