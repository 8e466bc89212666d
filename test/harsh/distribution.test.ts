import { distributionRoutes } from '../../shell/routes/distribution';
import { world } from '../world';
import { standAll } from './standAll';

/** The customer resells goods, and friends have bought some: the last order. */
const sold = () => String(world.sandbox.control('let friends buy'));
const afterSales = () => {
  sold();
  return {};
};

standAll(distributionRoutes, {
  CustomerOrderList: afterSales,
  CustomerOrderDetail: () => ({ oId: sold() }),
  CustomerOrderDetailSkus: () => ({ tId: sold() }),
});
