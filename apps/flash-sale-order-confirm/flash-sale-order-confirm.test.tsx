import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { tradesOf } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { type FlashSaleInfo, forgetCheckout, keepCheckout } from '~/tykit/biz/checkout/carryOver';
import { discountsByKind } from './components/StoreBlock';
import FlashSaleOrderConfirm from './index';

beforeEach(logIn);

const orders = (): readonly TradeVO[] => tradesOf(world.sandbox.mall, firstCustomer(world.sandbox.mall)) as never;
const due = () => screen.getByLabelText('订单总额').props.children.replace('¥', '');
const submit = () => fireEvent.press(screen.getByLabelText('提交订单'));

/** The goods of another checkout. */
const others = [{ supplier: { storeId: 1101 }, tradeItems: [{ skuId: known.promotions, num: 1 }] }];

/** Opens the checkout of a buyer who has won some pieces. */
async function open(skuId: string = known.flashSale) {
  await storage.setJson(cache.FLASH_SALE_INFO, world.sandbox.control('win a flash sale', { skuId }) as FlashSaleInfo);
  const view = openScreen(FlashSaleOrderConfirm, {}, 'FlashSaleOrderConfirm');
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  return view;
}

test('won goods are ordered once, at the amount shown and without freight', async () => {
  await open();
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  const shown = due();
  submit();
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{ by: 'replace', routeName: 'PayOrder' }]));
  expect(orders()).toMatchObject([{ buyerRemark: '送到前台', tradeItems: [{ skuId: known.flashSale, num: 2 }] }]);
  expect(orders()[0]?.tradePrice.totalPrice.toFixed(2)).toBe(shown);
  expect(asked()).not.toContain('POST /trade/getFreight/new');
});

test('won goods can be ordered although the details of their sale hang', async () => {
  await storage.setJson(cache.FLASH_SALE_INFO, world.sandbox.control('win a flash sale', { skuId: known.flashSale }));
  holdClock();
  world.sandbox.fail('/flashsale/getFlashSaleInfo', 'no answer');
  openScreen(FlashSaleOrderConfirm, {}, 'FlashSaleOrderConfirm');
  await pass(9_000);
  submit();
  await pass(9_000);
  expect(orders()).toHaveLength(1);
});

test('the checkout keeps its purchase after a look at the goods, and when another tab wins a sale', async () => {
  const { leave, comeBack } = await open();
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  fireEvent.press(screen.getByText('x2'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: known.flashSale }]));
  leave();
  await storage.setJson(cache.FLASH_SALE_INFO, { flashSaleGoodsId: '1', goodsInfoId: '1' });
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(screen.getByLabelText('订单备注').props.value).toBe('送到前台');
  expect(world.sandbox.calls.findLast(({ url }) => url === '/flashsale/rushToBuyFlashSaleGoods')?.body).toMatchObject({
    goodsInfoId: known.flashSale,
  });
});

test('choices that another checkout has stored meanwhile do not affect this one', async () => {
  const { leave, comeBack } = await open();
  const shown = due();
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  fireEvent.press(screen.getByText('x2'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  await keepCheckout({
    ...{ comeFrom: '', stores: others as never, defaultAddr: { deliveryAddressId: 'a2' } },
    ...{ usePoint: 200, integralInput: '200', payType: '1', couponPageInfo: { couponTotalPrice: 30 } },
  });
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect([due(), screen.getByLabelText('订单备注').props.value]).toEqual([shown, '送到前台']);
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{}, { routeName: 'PayOrder' }]));
  expect(orders()).toMatchObject([{ buyerRemark: '送到前台', consignee: { id: 'a1' }, tradePrice: { points: 0 } }]);
  expect(orders()[0]?.tradePrice.totalPrice.toFixed(2)).toBe(shown);
});

test.each([
  ['left', () => keepCheckout({ stores: others as never, defaultAddr: { deliveryAddressId: 'a1' } })],
  ['completed', forgetCheckout],
])('the address and the gift card stay when another checkout was %s in between', async (_, inBetween) => {
  const { leave, comeBack } = await open();
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  await leave();
  const kept = await storage.getJson<object>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: { deliveryAddressId: 'a2' } });
  const checkedGiftCards = [{ userGiftCardId: 'g1', balance: 50, skuIdList: [known.flashSale] }];
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { goodsInfos: [], checkedGiftCards });
  const full = due();
  await comeBack();
  await waitFor(() => expect(due()).toBe((Number(full) - 50).toFixed(2)));
  await leave();
  await inBetween();
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(due()).toBe((Number(full) - 50).toFixed(2));
  screen.getByText('林建国');
});

test('gift cards open with the goods that they can pay for, even while the service for the freight hangs', async () => {
  world.sandbox.fail('POST /flashsale/getFlashSaleInfo', 'no connection');
  world.sandbox.fail('POST /trade/getFreight/new', 'no answer');
  await storage.setJson(cache.FLASH_SALE_INFO, world.sandbox.control('win a flash sale', { skuId: known.flashSale }));
  openScreen(FlashSaleOrderConfirm, {}, 'FlashSaleOrderConfirm');
  fireEvent.press(await screen.findByText('使用礼品卡'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UseGiftCard' }]));
  expect(await storage.getJson(cache.CONFIRM_SPLIT_INFO)).toMatchObject({ goodsInfos: [{ skuId: known.flashSale }] });
});

test('a gift card that the mall has checked only after the return pays, too', async () => {
  await open();
  const full = due();
  const checkedGiftCards = [{ userGiftCardId: 'g1', balance: 50, skuIdList: [known.flashSale] }];
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { goodsInfos: [], checkedGiftCards });
  msg.emit('flash:order:confirm');
  await waitFor(() => expect(due()).toBe((Number(full) - 50).toFixed(2)));
});

test('returning to an order whose answer was lost leads to its cashier, without reporting a refusal', async () => {
  const { leave, comeBack } = await open();
  world.sandbox.fail('POST /flashsale/flashSaleGoodsCommit', 'lost answer', 1);
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  leave();
  world.sandbox.control('lose a flash sale', { skuId: known.flashSale });
  await comeBack();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PayOrder' }]));
  expect(world.alerts).toHaveLength(1);
});

test('gift cards pay for the goods they cover', async () => {
  const { leave, comeBack } = await open();
  const before = Number(due());
  fireEvent.press(screen.getByLabelText('使用礼品卡'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UseGiftCard' }]));
  leave();
  const checkedGiftCards = [{ userGiftCardId: 'g1', balance: 50, skuIdList: [known.flashSale] }];
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { goodsInfos: [], checkedGiftCards });
  await comeBack();
  await waitFor(() => expect(Number(due())).toBe(before - 50));
});

test.each([
  ['is lost', { code: 'K000000', context: null }, '抢购失败！'],
  ['is refused', { code: 'K080177', message: '抢购资格已失效' }, '抢购资格已失效'],
])('a right to buy that %s is reported, and nothing is ordered', async (_, fault, text) => {
  await open();
  world.sandbox.fail('POST /flashsale/getFlashSaleGoodsQualifications', fault);
  submit();
  await waitFor(() => expect(world.alerts).toEqual([text]));
  expect(orders()).toHaveLength(0);
});

test('won goods are not ordered while the ways to pay are unknown, and paid online as soon as that is offered', async () => {
  world.sandbox.fail('GET /pay/gateway/isopen/APP', 'no connection');
  await open();
  screen.getByText('--/快递配送');
  submit();
  await waitFor(() => expect(world.tips).toEqual(['支付方式获取失败，请稍后再试']));
  expect(orders()).toHaveLength(0);
  world.sandbox.mend();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  // The buyer sees the way to pay before he orders.
  await screen.findByText('在线支付/快递配送');
  await waitFor(() => expect(world.tips).toHaveLength(2));
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PayOrder' }]));
});

test('an incomplete address opens in the editor, not in the list', async () => {
  world.sandbox.fail('POST /platformaddress/verifyAddress', { code: 'K000000', context: true });
  await open();
  submit();
  await waitFor(() => expect(world.alerts).toEqual(['请完善收货地址']));
  await answerAlert('立即完善');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserAddressEditShop', addressId: 'a1' }]));
});

test('a sale that has ended leads to the goods, and without won goods the screen closes', async () => {
  world.sandbox.fail('POST /flashsale/rushToBuyFlashSaleGoods', { code: 'K080175', message: '活动已结束' });
  await storage.setJson(cache.FLASH_SALE_INFO, { flashSaleGoodsId: 9006001, goodsInfoId: known.flashSale });
  openScreen(FlashSaleOrderConfirm, {}, 'FlashSaleOrderConfirm');
  await waitFor(() => expect(world.alerts).toEqual(['提醒 活动已结束']));
  await answerAlert('确定');
  // It replaces the checkout: on the way back the purchase would be refused again.
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'GoodsDetail', skuId: known.flashSale }]);

  await storage.remove(cache.FLASH_SALE_INFO);
  openScreen(FlashSaleOrderConfirm, {}, 'FlashSaleOrderConfirm');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
});

test('activities of the same kind share one line', () => {
  const discountsPrice = [
    { type: 0, amount: 3 },
    { type: 0, amount: 2 },
    { type: 5, amount: 1 },
    { type: 1, amount: 0 },
  ];
  expect(discountsByKind({ discountsPrice })).toEqual([
    ['满减优惠', 5],
    ['活动优惠', 1],
  ]);
});
