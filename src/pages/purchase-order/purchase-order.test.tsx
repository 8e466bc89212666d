import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert, type AlertButton } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass, world } from '~/test/world';
import { logout } from '~/tykit/biz/account/loggedIn';
import { countsSent } from '~/tykit/biz/cart/countQueue';
import { mergePurchase } from '~/tykit/biz/cart/mergePurchase';
import { onBatchCollectionGoodsClick } from './actions/lines';
import { cartMain } from './constant';
import PurchaseOrder from './index';
import { amountsOf } from './rules/amounts';

const tea = known.promotions;
const [shirt, phones] = ['1645001', '2065001'];

const fill = (goods: string) => world.sandbox.control('fill the cart', { goods });
const open = async (goods?: string) => {
  if (goods) fill(goods);
  const view = openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await waitFor(() => expect(cartMain.read().isWMLoading).toBe(false));
  return view;
};
const press = (label: string | RegExp) => fireEvent.press(screen.getAllByLabelText(label)[0] as never);
const boxOf = (id: string) =>
  screen.getByTestId(`shop-cart-goods-checkBox-${cartMain.read().lines[id]?.goodsInfoName ?? ''}`);
const type = (count: string) => fireEvent.changeText(screen.getAllByLabelText('数量')[0] as never, count);
const total = () => cartMain.read().settlementPriceInfos.totalPrice;
const ticked = () => cartMain.read().tickedIds;
const inCart = async () =>
  Object.fromEntries(
    ((await ask('POST /site/purchases')).context?.goodsInfos ?? []).map((line) => [line.goodsInfoId, line.buyCount]),
  );
const purchase = async () => (await ask('GET /optimization/trade/purchase')).context;
const ordered = async () =>
  (await purchase())?.tradeConfirmItems?.flatMap(({ tradeItems }) => tradeItems.map(({ skuId }) => skuId)).sort();

/** Answers system dialogs with the button of this text. Returns the dialogs' texts. */
function decide(choice: string) {
  const shown: string[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, text, buttons: AlertButton[] = []) => {
    shown.push(`${title}: ${text}`);
    buttons.find((button) => button.text === choice)?.onPress?.();
  });
  return shown;
}

beforeEach(() => cartMain.clean());
afterEach(() => jest.restoreAllMocks());

describe('a customer', () => {
  beforeEach(logIn);

  test('orders exactly the ticked lines, with the counts on the screen and their promotions', async () => {
    await open(`${tea}*2,${shirt}*4,${phones}*1,${known.plain}`);
    fireEvent.press(boxOf(known.plain));
    type('3');
    press(/结算/);
    await waitFor(() => expect(world.opened).toEqual([{ routeName: 'OrderConfirm' }]));
    const { tradeConfirmItems = [], totalPrice } = (await purchase()) ?? {};
    const lines = tradeConfirmItems.flatMap(({ tradeItems }) => tradeItems.map((line) => [line.skuId, line.num]));
    expect(Object.fromEntries(lines)).toEqual({ [tea]: 3, [shirt]: 4, [phones]: 1 });
    expect(totalPrice).toBe(cartMain.read().settlementPriceInfos.tradePrice);
    expect(tradeConfirmItems.flatMap(({ gifts = [] }) => gifts)).toHaveLength(1);
    expect(await storage.getJson(cache.TRADE_CONFIRM_PROGRAM)).toMatchObject({ tradeType: 'confirm' });
    expect(cartMain.read().isSettling).toBe(false);
  });

  test('keeps the promotion of each line, because goods added for free delivery may reach its threshold', async () => {
    await open(tea);
    press(/结算/);
    await waitFor(() => expect(world.opened).toHaveLength(1));
    expect((await purchase())?.discountsTotalPrice).toBe(0);
    expect(await storage.getJson(cache.TRADE_CONFIRM_PROGRAM)).toMatchObject({
      tradeMarketingList: [{ marketingId: 11010, marketingLevelId: null, skuIds: [tea] }],
    });
  });

  test('finds his ticks and choices when he returns, with current figures', async () => {
    const { leave, comeBack } = await open(`${tea}*2,${known.plain}`);
    fireEvent.press(boxOf(known.plain));
    expect(total()).toBe(276);
    leave();
    await ask('PUT /site/purchase?req', { body: { goodsInfoId: tea, goodsNum: 3 } });
    await comeBack();
    await waitFor(() => expect([ticked(), total()]).toEqual([[tea], 414]));
    expect(emitted('purchaseNum:refresh').length).toBeGreaterThan(1);
  });

  test('sees the tab bar again when the goods of an open layer have left the cart', async () => {
    const { leave, comeBack } = await open(`${tea},${known.plain}`);
    press('修改促销');
    expect(emitted('app:bottomVisible').at(-1)).toMatchObject({ visible: true });
    leave();
    fill(known.plain);
    await comeBack();
    await waitFor(() => expect(emitted('app:bottomVisible').at(-1)).toMatchObject({ visible: false }));
  });

  test('keeps the old cart when it fails to reload', async () => {
    const { leave, comeBack } = await open(tea);
    world.sandbox.fail('POST /site/cartInfo', 'no connection');
    leave();
    await comeBack();
    await waitFor(() => expect(world.tips).toEqual(['网络错误']));
    expect(total()).toBe(138);
  });

  test('can try again when the cart fails to load, and is told when it is empty', async () => {
    world.sandbox.fail('POST /site/cartInfo', 'no connection', 1);
    await open();
    fireEvent.press(screen.getByText('刷新重试'));
    await screen.findByText('您的购物车是空哒');
  });

  test('sees the count of the cart again when his change is refused', async () => {
    await open(`${known.purchaseLimit}*2`);
    type('9');
    press('全选');
    await waitFor(() => expect(world.tips).toEqual(['该商品限购2瓶']));
    await waitFor(() => expect(screen.getAllByLabelText('数量')[0]?.props.value).toBe('2'));
    world.sandbox.fail('PUT /site/purchase', 'no connection');
    world.sandbox.fail('POST /site/cartInfo', 'no connection');
    type('1');
    press('全选');
    await waitFor(() => expect(screen.getAllByLabelText('数量')[0]?.props.value).toBe('2'));
  });

  test('is told of no failure when only the answer was lost', async () => {
    await open(`${tea}*2,${known.plain}`);
    world.sandbox.fail('PUT /site/purchase', 'lost answer', 1);
    type('5');
    press('全选');
    await waitFor(async () => expect(await inCart()).toMatchObject({ [tea]: 5 }));
    world.sandbox.fail('DELETE /site/purchase', 'lost answer', 1);
    press('管理');
    press('全选');
    press('删除(2)');
    await waitFor(() => expect(world.tips).toEqual(['删除成功']));
  });

  test('gets the last of several quick counts, on the screen and in the cart', async () => {
    await open(known.plain);
    world.sandbox.fail('PUT /site/purchase', { late: 60 }, 1);
    for (const count of ['2', '7', '5']) {
      type(count);
      press('全选');
    }
    await act(countsSent);
    expect([cartMain.read().lines[known.plain]?.buyCount, await inCart()]).toEqual([5, { [known.plain]: 5 }]);
  });

  test('is told why a deletion was refused', async () => {
    await open(`${tea},${known.plain}`);
    press('管理');
    fireEvent.press(boxOf(tea));
    world.sandbox.fail('DELETE /site/purchase', { code: 'K050001', message: '稍后再试' }, 1);
    press('删除(1)');
    await waitFor(() => expect(world.tips).toEqual(['稍后再试']));
    press('删除(1)');
    await waitFor(() => expect(world.tips).toEqual(['稍后再试', '删除成功']));
    await waitFor(async () => expect(Object.keys(cartMain.read().lines)).toEqual([tea]));
  });

  test('removes only the lines that he sees, and can buy again when the cart is empty', async () => {
    await open(`${tea},${known.noStock}`);
    press('筛选商品');
    press('无货商品');
    press('管理');
    press('全选');
    press('删除(1)');
    await waitFor(async () => expect(await inCart()).toEqual({ [tea]: 1 }));
    press('筛选商品');
    await screen.findByText('无货商品');
    press('无货商品');
    press('删除(1)');
    await screen.findByText('您的购物车是空哒');
    fill(tea);
    await act(async () => msg.emit('purchaseNum:refresh'));
    await screen.findByText(/结算/);
  });

  test('can buy in a second cart screen while the first one is in edit mode', async () => {
    await open(tea);
    press('管理');
    expect(screen.queryByText(/结算/)).toBeNull();
    openScreen(PurchaseOrder, {}, 'PurchaseOrderWithoutBottom');
    await screen.findByText(/结算/);
  });

  test('finds goods that he has moved to the favourites there', async () => {
    await open(`${tea},${known.plain}`);
    fireEvent.press(boxOf(tea));
    await act(onBatchCollectionGoodsClick);
    expect([await inCart(), world.tips]).toEqual([{ [tea]: 1 }, ['移入收藏夹成功']]);
    const favourites = await ask('POST /goods/goodsFollows/new', { body: {} });
    expect(JSON.stringify(favourites.context)).toContain(known.plain);
  });

  test("removes goods that can't be bought any more", async () => {
    await open(`${known.offShelf},${tea}`);
    press('清空失效商品');
    await waitFor(() => expect(cartMain.read().invalidGoodsList).toEqual([]));
    expect(screen.queryAllByText('失效商品')).toHaveLength(0);
    expect(await inCart()).toEqual({ [tea]: 1 });
  });

  test('orders all ticked lines, also those that a filter hides', async () => {
    await open(`${tea},${known.noStock}`);
    press('筛选商品');
    press('无货商品');
    expect(screen.queryByTestId(/shop-cart-goods-jump-正山/)).toBeNull();
    expect(screen.getByRole('checkbox', { name: '全选' }).props.accessibilityState).toMatchObject({ checked: true });
    press(/结算/);
    await waitFor(() => expect(world.opened).toHaveLength(1));
    expect(await ordered()).toEqual([tea]);
    expect(cartMain.read().filterStatus).toBeNull();
  });

  test.each([
    ['no connection', 'no connection', '', [], ['网络错误'], [tea, known.plain]],
    ['a refusal', { code: 'K1', message: '库存变化' }, '确定', ['提醒: 库存变化'], [], [tea, known.plain]],
    [
      'goods that are no longer sold',
      { code: 'K050026', message: '部分商品失效', errorData: [tea] },
      '确定',
      ['商品失效提醒: 部分商品失效'],
      [],
      [known.plain],
    ],
    [
      'a changed promotion',
      { code: 'K999999', message: '优惠已变化' },
      '重新下单',
      ['优惠失效提醒: 优惠已变化'],
      [],
      [tea, known.plain],
    ],
  ] as const)('can go on after %s', async (_, fault, choice, dialogs, tips, left) => {
    const shown = decide(choice);
    await open(`${tea},${known.plain}`);
    world.sandbox.fail('PUT /optimization/trade/confirm', fault, 1);
    press(/结算/);
    await waitFor(() => expect(cartMain.read().isSettling).toBe(false));
    expect([shown, world.tips, ticked()]).toEqual([dialogs, tips, left]);
    press(/结算/);
    await waitFor(() => expect(world.opened).toHaveLength(1));
    expect(await ordered()).toEqual([...left].sort());
  });

  test('can go on without a promotion that has changed', async () => {
    decide('继续下单');
    await open(tea);
    world.sandbox.fail('PUT /optimization/trade/confirm', { code: 'K999999', message: '优惠已变化' }, 1);
    press(/结算/);
    await waitFor(() => expect(world.opened).toHaveLength(1));
    expect(await storage.getJson(cache.TRADE_CONFIRM_PROGRAM)).toMatchObject({ forceConfirm: true });
  });

  test('chooses another promotion, its gift and an exchange offer, and the bill follows each time', async () => {
    await open(`${tea}*5`);
    const bill = () => amountsOf(cartMain.read()).due + (cartMain.read().discountInfo?.sumActualDiscount ?? 0);
    expect(bill()).toBe(590);
    press('修改促销');
    press(/参加 满299元赠好礼/);
    await waitFor(() => expect(bill()).toBe(690));
    press('关闭');
    press('领取赠品');
    const gifts = screen.getAllByRole('checkbox', { name: /^(?!选择|全选|赠品|正山)/ });
    fireEvent.press(gifts.at(-1) as never);
    press('确定');
    expect(cartMain.read().giftInfosObj['11011']?.currentGoodsInfos).toHaveLength(1);
    press('去换购');
    fireEvent.press(screen.getAllByRole('checkbox', { name: /^(?!选择|全选|赠品|正山)/ })[0] as never);
    press('确定');
    await waitFor(() => expect(bill()).toBeGreaterThan(690));
    press(/结算/);
    await waitFor(() => expect(world.opened).toHaveLength(1));
    expect((await purchase())?.totalPrice).toBe(bill());
  });

  test('sees the same freight as in the order, and what a coupon takes off it', async () => {
    await open(`${tea}*2`);
    // The 236 yuan of goods would have free delivery, but coupons leave only 192.40.
    await screen.findByText('运费 ¥3.00');
    press('运费明细');
    screen.getByText('运费券已抵¥6.00');
    screen.getByText('以下商品运费¥9.00，再买6.60元免运费');
  });

  test('sees each store’s freight as in the order, whichever coupons he uses', async () => {
    await open('2775001*1,1615001*2,1520001*3,1315001*3');
    const freights = () => Object.values(cartMain.read().freights).map(({ freight }) => freight);
    await waitFor(() => expect(freights()).toEqual([10, 10, 9, 8]));
  });

  test('finds his exchange offers again after a restart of the app', async () => {
    await storage.setJson(cache.SHOP_CART_PREFERENTIAL_ID, ['11012_110120_1139001', '11012_110120_gone']);
    await open(`${tea}*2`);
    expect(cartMain.read()).toMatchObject({
      checkedPreferentialIdList: ['11012_110120_1139001'],
      preferentialAmount: 21,
    });
  });

  test('finds his exchange offers again, even if the first cart failed to load', async () => {
    await storage.setJson(cache.SHOP_CART_PREFERENTIAL_ID, ['11012_110120_1139001']);
    world.sandbox.fail('POST /site/cartInfo', 'no connection', 1);
    await open(`${tea}*2`);
    fireEvent.press(screen.getByText('刷新重试'));
    await waitFor(() => expect(cartMain.read().failure).toBeUndefined());
    expect(cartMain.read().preferentialAmount).toBe(21);
  });

  test('does not buy the exchange offer of an earlier order again', async () => {
    await storage.setJson(cache.SHOP_CART_PREFERENTIAL_ID, ['11012_110120_1139001']);
    const { unmount } = await open(known.plain);
    unmount();
    // The app starts again, and the buyer has put goods of the same promotion into the cart.
    cartMain.clean();
    await open(`${tea}*2`);
    expect(cartMain.read()).toMatchObject({ checkedPreferentialIdList: [], preferentialAmount: 0 });
  });

  test('takes a coupon, which then counts as his own', async () => {
    await open(`${tea}*5`);
    await waitFor(() => expect(cartMain.read().discountInfo?.hasWaitFetchedFlag).toBe(true));
    press(/领取.*的优惠券/);
    const offers = await screen.findAllByLabelText('立即领取');
    const before = cartMain.read().discountInfo?.fetchedDiscount ?? 0;
    for (const offer of offers) {
      fireEvent.press(offer);
      await pass(20);
    }
    await waitFor(() => expect(screen.queryAllByLabelText('立即领取').length).toBe(0));
    await waitFor(() => expect(cartMain.read().discountInfo?.fetchedDiscount).toBeGreaterThan(before));
  });

  test.each(['a ticked', 'an unticked'])(
    'can change the spec of %s line, and the new line is ticked in the same way',
    async (line) => {
      await open(`${known.severalSpecs}*2`);
      if (line === 'an unticked') fireEvent.press(boxOf(known.severalSpecs));
      press(/^规格/);
      fireEvent.press(await screen.findByLabelText('40'));
      await waitFor(() =>
        expect(screen.getByLabelText('确定').props.accessibilityState).toMatchObject({ disabled: false }),
      );
      press('确定');
      await waitFor(() => expect(Object.keys(cartMain.read().lines)).not.toContain(known.severalSpecs));
      await pass(50);
      expect(ticked()).toEqual(line === 'a ticked' ? Object.keys(await inCart()) : []);
      expect(Object.values(await inCart())).toEqual([2]);
    },
  );

  test("keeps a line's promotion when he changes its size", async () => {
    const [standard, large, tenOff] = ['2550001', '2550002', '10001'];
    fill(`${standard}*2`);
    await ask('PUT /site/goodsMarketing/:goodsInfoId/:marketingId?req', { goodsInfoId: standard, marketingId: tenOff });
    await open();
    press(/^规格/);
    fireEvent.press(await screen.findByLabelText('加大款'));
    await waitFor(() => expect(screen.getByLabelText('确定')).toBeEnabled());
    expect(screen.getByLabelText(/满2件9折/)).toBeChecked();
    press('确定');
    await waitFor(() => expect(cartMain.read().lines[large]?.marketingId).toBe(tenOff));
    expect(Object.keys(cartMain.read().lines)).toEqual([large]);
  });

  test('continues without a chosen exchange offer that has sold out', async () => {
    const drink = '1139001';
    const shown = decide('确定');
    await storage.setJson(cache.SHOP_CART_PREFERENTIAL_ID, [`11012_110120_${drink}`]);
    await open(`${tea}*2`);
    world.sandbox.control('set stock', { skuId: drink, count: '0' });
    press(/结算/);
    await waitFor(() => expect(shown).toEqual(['商品失效提醒: 该商品已售罄']));
    await waitFor(() => expect(cartMain.read()).toMatchObject({ isSettling: false, preferentialAmount: 0 }));
    press(/结算/);
    await waitFor(() => expect(world.opened).toHaveLength(1));
    expect((await purchase())?.totalPrice).toBe(cartMain.read().settlementPriceInfos.tradePrice);
  });

  test("keeps a line's count when he only looks at the specs, and sees the price for that count", async () => {
    await open(`${known.wholesale}*12`);
    press(/^规格/);
    fireEvent.press(await screen.findByLabelText('确定'));
    await pass(50);
    expect(await inCart()).toEqual({ [known.wholesale]: 12 });
  });

  test('changes the spec of the line that he tapped last, whichever answer comes first', async () => {
    await open(`${known.severalSpecs},${known.memberPrice}`);
    world.sandbox.fail(`/goods/new/sku/${known.severalSpecs}`, { late: 150 }, 1);
    const [shoe, bag] = screen.getAllByLabelText(/^规格/);
    fireEvent.press(shoe as never);
    fireEvent.press(bag as never);
    await screen.findByLabelText('确定');
    await pass(250);
    expect(cartMain.read().spuGoodsDetailInfos?.skuId).toBe(known.memberPrice);
  });

  test('returns to no open chooser after he left before it had loaded', async () => {
    const { leave, comeBack } = await open(known.severalSpecs);
    world.sandbox.fail(`/goods/new/sku/${known.severalSpecs}`, { late: 50 }, 1);
    press(/^规格/);
    leave();
    await pass(150);
    await comeBack();
    expect(cartMain.read().layer).toBeUndefined();
  });

  test('leaves no data for the next user of the phone', async () => {
    const { leave, comeBack } = await open(`${tea},${known.plain}`);
    leave();
    logout();
    await comeBack();
    await screen.findByText('您的购物车是空哒');
    expect(cartMain.read().checkedIds).toEqual([]);
  });
});

test('a visitor’s cart is on the device, and is merged into the customer’s with its ticks', async () => {
  await storage.setJson(cache.PURCHASE_CACHE, [
    { goodsInfoId: known.plain, goodsNum: 0 },
    { goodsInfoId: tea, goodsNum: 2 },
    { goodsInfoId: shirt, goodsNum: 1, businessModel: 'o2o' },
  ]);
  await open();
  expect(Object.keys(cartMain.read().lines).sort()).toEqual([known.plain, tea].sort());
  fireEvent.press(boxOf(tea));
  type('4');
  press(/结算/);
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  await act(countsSent);
  expect(await storage.getJson(cache.PURCHASE_CACHE)).toContainEqual(
    expect.objectContaining({ goodsInfoId: tea, goodsNum: 4 }),
  );
  await logIn();
  await act(() => mergePurchase());
  await waitFor(() => expect([ticked(), total()]).toEqual([[tea], 552]));
});
