import { paymentRoutes } from '~/shell/routes/payment';
import { world } from '../world';
import { standAll } from './standAll';

const placed = () => world.sandbox.control('place an order') as string;

standAll(paymentRoutes, {
  PayOrder: () => ({ tid: placed() }),
  PaySuccess() {
    const tid = placed();
    world.sandbox.control('pay an order', { tid });
    return { tid, payType: 'online' };
  },
  OrderResults: () => ({ results: [{ tid: placed(), price: 146 }] }),
  FillPayment: () => ({ tid: placed() }),
  PayRecord: () => ({ tId: placed() }),
  BalanceCashSuccess: () => ({ drawCashId: '1', drawCashNo: 'T1', drawCashSum: 100 }),
  CashDetail: () => ({ drawCashId: '1' }),
});
