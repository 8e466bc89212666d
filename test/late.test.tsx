// One service takes 7 s, and everything else is quick: what the user needs of its answer still gets onto the page.
import { screen } from '@testing-library/react-native';
import GoodsDetail from '~/apps/goods-detail';
import MemberCenter from '~/apps/member-center';
import OrderConfirm from '~/apps/order-confirm';
import PayDelivery from '~/apps/pay-delivery';
import PayOrder from '~/apps/pay-order';
import PayingMemberCenter from '~/apps/paying-member-center';
import Register from '~/apps/register';
import UserCenter from '~/apps/user-center';
import { resetSlices } from '~/core/state/slice';
import { known } from '~/sandbox/goods/known';
import { liveIn } from '~/sandbox/livedIn';
import PurchaseOrder from '~/src/pages/purchase-order';
import { CouponLayer } from '~/src/pages/purchase-order/components/CouponLayer';
import { openScreen } from './openScreen';
import { holdClock, logIn, pass, world } from './world';

test.each([
  ['GET /customer/level/rights', '金卡会员', MemberCenter],
  ['GET /paymember/detail', '立即续费', PayingMemberCenter],
  ['POST /coupon-code/my-coupon', '优惠券 9', UserCenter],
  ['GET /customer/addressList', /^配送至浙江省/, PurchaseOrder],
  ['POST /coupon-info/goods-list', /领取/, () => <CouponLayer goodsInfoIds={[known.promotions]} />],
  ['GET /sysconfig/paysetting/get-offline-pay-setting', '线下支付', PayDelivery],
  ['GET /customer/funds/statistics', /^当前余额/, PayOrder],
  ['POST /store/storeInfoBySkuId', '轻跑旗舰店', GoodsDetail],
  ['GET /customer/addressinfo', /文三路90号/, GoodsDetail],
  ['GET /vas/setting/list', '企业用户注册', Register],
  ['POST /coupon-code/auto-select-coupons-for-confirm', /^优惠券 -¥/, OrderConfirm],
  ['GET /customer/getPointsAvailable', '使用积分', OrderConfirm],
] as const)('%s still brings %s', async (question, words, Screen) => {
  holdClock();
  resetSlices();
  await liveIn(world.sandbox);
  await logIn();
  const params = { skuId: known.severalSpecs, tid: world.sandbox.control('place an order') };
  world.sandbox.control('go to the checkout', { skus: `${known.promotions}:3` });
  world.sandbox.fail(question, { late: 7_000 });
  openScreen(Screen as typeof GoodsDetail, params);
  for (let seconds = 0; seconds < 15; seconds++) await pass(1_000);
  expect([...screen.queryAllByText(words), ...screen.queryAllByLabelText(words)]).not.toEqual([]);
});
