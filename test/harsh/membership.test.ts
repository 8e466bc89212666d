import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { commit } from '~/sandbox/trade/pointsOrders';
import { membershipRoutes } from '~/shell/routes/membership';
import { world } from '../world';
import { standAll } from './standAll';

const params = { pointsGoodsId: `p${known.pointsGoods}`, num: 1 };

/** Places an order that is paid with points. Returns its number. */
function order(): string {
  const { mall } = world.sandbox;
  return commit({ mall, me: firstCustomer(mall), body: { ...params, consigneeId: 'a1', buyerRemark: '' } }).tid;
}

standAll(membershipRoutes, {
  PointsOrderConfirm: () => ({ params }),
  PointsGoodsBill: () => ({ params }),
  PointsConfirmSuccess: () => ({ result: { tid: order(), points: 100 } }),
  PointsOrderDetail: () => ({ oId: order() }),
  PointsOrderDetailSkus: () => ({ tId: order() }),
  PayMemberOpen: () => ({ levelId: 1, isFirst: true, selected: 1 }),
  PayingMemberPrivilegeDetails: () => ({ priceId: 12, rightsId: 102 }),
});
