import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { checkoutRoutes } from '~/shell/routes/checkout';
import { world } from '../world';
import { standAll } from './standAll';

/** Prepares a purchase, as if the buyer had just opened the checkout. */
function checkOut<Params>(params: Params): Params {
  world.sandbox.control('go to the checkout', { skus: `${known.promotions}:3,${known.plain}:1` });
  return params;
}

standAll(checkoutRoutes, {
  OrderConfirm: () => checkOut({}),
  FlashSaleOrderConfirm: () => {
    void storage.setJson(cache.FLASH_SALE_INFO, world.sandbox.control('win a flash sale'));
    return {};
  },
  OrderInvoice: () => ({ supplierId: 1101 }),
  FlashSaleOrderInvoice: () => ({ supplierId: 1101 }),
  GoodsBill: () => checkOut({ storeId: 1101 }),
  SelfDeliveryList: () => ({ storeId: 1000 }),
  SelfDeliveryMap: () => ({ storeId: 1000 }),
  CyclePlan: () => ({ skuId: known.buyCycle }),
  UseCoupon: () => checkOut({ totalPrice: 414, storeIds: '1101' }),
  UseFreightCoupon: () => checkOut({ totalPrice: 414, storeIds: '1101' }),
});
