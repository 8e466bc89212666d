import { creditRoutes } from '~/shell/routes/credit';
import { standAll } from './standAll';

const repayInfo = { orderIds: ['O1'], repayAmount: 128, repayNotes: '' };

/** The lived-in mall's first customer has made one repayment. */
const repayment = () => ({ repayOrderCode: 'HK10010001' });

standAll(creditRoutes, {
  CreditRepaymentDetail: () => ({ id: '1' }),
  CreditReturnDetail: () => ({ id: '1' }),
  CreditChooseAssociateOrder: () => ({ selectedOrderIds: [] }),
  CreditAssociateOrder: repayment,
  CreditOffline: () => ({ repayInfo }),
  CreditPay: repayment,
  CreditRepayResult: repayment,
});
