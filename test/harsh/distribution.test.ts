import { distributorOf } from '~/sandbox/distributors';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { distributionRoutes } from '~/shell/routes/distribution';
import { world } from '../world';
import { standAll } from './standAll';

/** Makes the customer a distributor with purchases by friends. Returns the newest order. */
const sold = () => String(world.sandbox.control('let friends buy'));
const afterSales = () => {
  sold();
  return {};
};

/** Fills the customer's shop. Returns some goods of it. */
function inShop() {
  world.sandbox.control('fill a shop');
  const [skuId = ''] = distributorOf(world.sandbox.mall, { customerId: 'c1001' })?.shop ?? [];
  return { goodsId: skuOf(skuId).goods.goodsId, skuId };
}

standAll(distributionRoutes, {
  DistributionGoodsDetail: inShop,
  StoreBagsGoodsDetail: () => ({ skuId: known.plain }),
  CustomerOrderList: afterSales,
  CustomerOrderDetail: () => ({ oId: sold() }),
  CustomerOrderDetailSkus: () => ({ tId: sold() }),
});
