import { paymentRoutes } from '../../shell/routes/payment';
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
});
