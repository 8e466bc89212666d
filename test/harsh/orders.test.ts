import { ordersRoutes } from '../../shell/routes/orders';
import { world } from '../world';
import { standAll } from './standAll';

/** The buyer has placed an order. */
const placed = () => String(world.sandbox.control('place an order'));

standAll(ordersRoutes, {
  OrderList: () => {
    placed();
    return {};
  },
  OrderDetail: () => ({ oId: placed() }),
});
