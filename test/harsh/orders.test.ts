import { known } from '~/sandbox/goods/known';
import { ordersRoutes } from '~/shell/routes/orders';
import { world } from '../world';
import { standAll } from './standAll';

/** Places an order. */
const placed = () => String(world.sandbox.control('place an order'));

/** Places an order and ships it. */
function shipped() {
  const tid = placed();
  world.sandbox.control('pay an order', { tid });
  world.sandbox.control('ship an order', { tid });
  return { tid, deliverId: `D${tid.slice(1)}1` };
}

/** Places an order that the buyer receives. */
function received() {
  const { tid } = shipped();
  world.sandbox.control('receive an order', { tid });
  return { tid, skuId: known.promotions };
}

standAll(ordersRoutes, {
  OrderList: () => {
    placed();
    return {};
  },
  OrderListVir: () => {
    world.sandbox.control('place an order', { skuId: known.virtual });
    world.sandbox.control('pay an order');
    return { payload: 1 };
  },
  OrderListHistory: () => {
    world.sandbox.control('take over old orders');
    return { payload: 1 };
  },
  OrderDetailHistory: () => ({ oId: String(world.sandbox.control('take over old orders')) }),
  OrderDetail: () => ({ oId: placed() }),
  OrderDetailSkus: () => ({ tId: placed() }),
  ShipmentGoods: () => ({ ...shipped(), type: 0 }),
  ShipRecord: () => ({ tId: shipped().tid, type: 0 }),
  LogisticInfo: () => {
    const { tid, deliverId } = shipped();
    return { orderId: tid, deliverId };
  },
  LogisticInfoThird: () => ({ deliveryNo: `SF${shipped().deliverId.slice(1)}` }),
  EvaluateCenter: () => {
    received();
    return {};
  },
  EvaluateSubmit: () => ({ queryType: 0, goodInfo: received() }),
  ShippingCalendar: () => ({
    oid: String(world.sandbox.control('place an order', { skuId: known.buyCycle, num: '1', periods: '6' })),
  }),
  ModifyAddress: () => ({ id: placed(), addressInfo: { name: '林小满' } }),
});
