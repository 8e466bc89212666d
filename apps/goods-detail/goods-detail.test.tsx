import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { requestPool } from '~/core/request/fetch';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { catalogue } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { writeTime } from '~/sandbox/time';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { buyListed } from '~/tykit/biz/choose/buyListed';
import GoodsDetail from './index';
import { GoodsDetailStore } from './store';

const TEA = '高山云雾绿茶 特级明前手采 250g礼盒装';

const open = async (skuId: string, text: string | RegExp = '立即购买') => {
  const view = openScreen(GoodsDetail, { skuId }, 'GoodsDetail');
  await screen.findByText(text);
  return view;
};

test('the top of the page needs no second request, and nothing is requested twice', async () => {
  await logIn();
  for (const late of ['/goods/new/sku/byAddress/:id', '/goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:id']) {
    world.sandbox.fail(late, 'no answer');
  }
  const view = openScreen(GoodsDetail, { skuId: known.plain }, 'GoodsDetail');
  screen.getByTestId('goods-detail-skeleton');
  await screen.findByText(TEA);
  expect(screen.queryByTestId('goods-detail-skeleton')).toBeNull();
  await screen.findByText(/文三路90号/);
  screen.getByText('立即购买');
  view.unmount();

  world.sandbox.mend();
  await open(known.severalSpecs, '品牌');
  await pass(100);
  const questions = asked().filter((one) => one.includes(known.severalSpecs));
  expect(new Set(questions).size).toBe(questions.length);
});

const press = (text: string) => fireEvent.press(screen.getAllByText(text).at(-1) as never);
const sent = (path: string) =>
  world.sandbox.calls.filter(({ url }) => url.startsWith(path)).map(({ body }) => body as Record<string, unknown>);

test('the checkout receives the chosen lines, address and promotion', async () => {
  await logIn();
  await storage.set(cache.ORDER_CONFIRM, 'an earlier checkout');
  await open(known.promotions, '领券购买');
  await screen.findByText(/文三路90号/);
  press('领券购买');
  press('确定');
  await waitFor(() => expect(world.opened).toHaveLength(1));
  expect(world.opened[0]).toMatchObject({ routeName: 'OrderConfirm', buyType: '1', skuId: known.promotions });
  expect(sent('/coupon-code/auto-fetch-coupons')).toEqual([{ goodsInfoIds: [known.promotions] }]);
  const marketingId = expect.any(Number);
  const request = {
    tradeItemRequests: [{ skuId: known.promotions, num: 1, marketingId }],
    addressId: '330000|330100|330106|330106002',
  };
  expect(sent('/optimization/trade/immediate-buy')).toEqual([{ ...request, detailAddress: expect.any(String) }]);
  expect(await storage.getJson(cache.TRADE_CONFIRM_PROGRAM)).toEqual({ ...request, tradeType: 'immediateBuy' });
  expect(await storage.getJson('confirmAddr')).toMatchObject({ deliveryAddressId: 'a1' });
  expect(await storage.get(cache.ORDER_CONFIRM)).toBeNull();
});

test('an address whose purchase was refused is not used for the next goods, bought from a list', async () => {
  await logIn();
  await open(known.plain);
  await screen.findByText(/文三路90号/);
  world.sandbox.fail('/optimization/trade/immediate-buy', { code: 'K050026', message: '库存不足' }, 1);
  press('立即购买');
  press('确定');
  await waitFor(() => expect(world.tips).toContain('库存不足'));
  await buyListed({ sku: { goodsInfoId: known.severalSpecs, num: 1 } });
  expect([world.opened.length, await storage.getJson('confirmAddr')]).toEqual([1, {}]);
});

test.each([
  ['before his purchase is sent, no other one is replaced', 'POST /coupon-code/auto-fetch-coupons', 0],
  ['while his purchase is sent, another checkout keeps its data', 'POST /optimization/trade/immediate-buy', 1],
])('if the buyer leaves %s', async (_, slow, requests) => {
  await logIn();
  holdClock();
  const { leave } = await open(known.promotions, '领券购买');
  await screen.findByText(/文三路90号/);
  world.sandbox.fail(slow, { late: 1_000 });
  press('领券购买');
  press('确定');
  await pass(500);
  leave();
  await storage.setJson(cache.ORDER_CONFIRM, { comeFrom: 'another checkout' });
  await pass(5_000);
  expect(sent('/optimization/trade/immediate-buy')).toHaveLength(requests);
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toEqual({ comeFrom: 'another checkout' });
});

test('flash sale goods are bought through the queue, even if the sale failed to load at first', async () => {
  await logIn();
  world.sandbox.fail('/flashsalebase/:id/isInProgress', 'no connection', 1);
  await open(known.flashSale, '立即抢购');
  await pass(50);
  press('立即抢购');
  await screen.findByText('数量');
  press('立即抢购');
  await waitFor(() =>
    expect(world.opened).toEqual([
      { routeName: 'FlashSaleGoodsPanicBuying', flashSaleGoodsId: Number(known.flashSale), flashSaleGoodsNum: 2 },
    ]),
  );
});

test('the address, and that the goods are not sent there, come onto the page however long the mall takes', async () => {
  await logIn();
  const { context } = await ask('POST /goods/new/sku/byAddress/:skuId', { skuId: known.plain, body: {} });
  const goodsInfo = { ...context?.goodsInfo, isShowTips: 1 };
  world.sandbox.fail('/goods/new/sku/byAddress/:skuId', { code: 'K000000', context: { ...context, goodsInfo } });
  holdClock();
  world.sandbox.fail('GET /customer/addressinfo', { late: 12_000 });
  await open(known.plain);
  await pass(13_000);
  screen.getByText(/文三路90号/);
  screen.getByText('该商品在该地区无货');
});

test('flash sale goods can be bought while the mall takes long to tell about the sale', async () => {
  await logIn();
  holdClock();
  world.sandbox.fail('/flashsalebase/:id/isInProgress', { late: 7_000 });
  await open(known.flashSale, '立即抢购');
  press('立即抢购');
  await pass(8_000);
  screen.getByText('数量');
});

test.each([
  ['at their usual price', known.flashSale, '立即购买', '￥699.00'],
  ['no longer', known.snapUp, '已抢完', '￥129.00'],
])('goods that are sold out in a rush are sold %s', async (_, skuId, button, price) => {
  await logIn();
  world.sandbox.control('lose a flash sale', { skuId });
  openScreen(GoodsDetail, { skuId }, 'GoodsDetail');
  await screen.findByRole('button', { name: button });
  expect(screen.queryByText('立即抢购')).toBeNull();
  screen.getByText(price);
});

test('sold-out goods are not sold at their usual price just because the mall takes long to forbid it', async () => {
  await logIn();
  holdClock();
  world.sandbox.control('lose a flash sale', { skuId: known.snapUp });
  world.sandbox.fail('/snapup/isOriginalPrice', { late: 4_000 });
  openScreen(GoodsDetail, { skuId: known.snapUp }, 'GoodsDetail');
  await pass(5_000);
  screen.getByRole('button', { name: '已抢完' });
});

test('after two quick choices the last SKU is shown, whichever answer comes first', async () => {
  await logIn();
  const [slow, quick] = ['9002002', '9002003'];
  world.sandbox.fail(`/goods/new/sku/byAddress/${slow}`, { late: 200 }, 1);
  const store = new GoodsDetailStore();
  await store.initData({ skuId: known.severalSpecs, initFirst: true });
  const first = store.fetchWithChangeSpec(slow);
  await Promise.all([first, store.fetchWithChangeSpec(quick)]);
  expect(store.state().get('goodsInfo')?.goodsInfoId).toBe(quick);
});

describe('the store', () => {
  const opened = async (skuId: string) => {
    const store = new GoodsDetailStore();
    await store.initData({ skuId, initFirst: true });
    await waitFor(() => expect(store.state().get('freightInfo')).toBeDefined());
    return store;
  };
  const skuOf = (store: GoodsDetailStore) => ({ num: 1, ...store.state().get('goodsInfo') }) as never;
  beforeEach(logIn);

  test('the hint about an incomplete address disappears once the address is complete', async () => {
    const address = { deliveryAddressId: 'a1', provinceId: 330000, cityId: 330100, deliveryAddress: '某处' };
    await storage.setJson(cache.GOODS_DETAIL_ADDRESS, address);
    const store = await opened(known.plain);
    await waitFor(() => expect(store.state().get('needComplete')).toBe(true));
    await storage.setJson(cache.GOODS_DETAIL_ADDRESS, { ...address, areaId: 330106, streetId: 330106002 });
    await store.refresh_location();
    await waitFor(() => expect(store.state().get('needComplete')).toBe(false));
  });

  test('buying works again after a failed change of the SKU', async () => {
    const store = await opened(known.severalSpecs);
    for (const path of ['/goods/new/sku/byAddress/:id', '/goods/new/sku/:id'])
      world.sandbox.fail(path, 'no connection', 1);
    await store.changeSpecVisibleAndRender({ goodsInfoId: '9002002' });
    expect([store.state().get('switchFlag'), store.state().get('skuId')]).toEqual([false, known.severalSpecs]);
  });

  test('goods that need an address cannot be bought without one', async () => {
    for (const id of ['a1', 'a2']) {
      await world.sandbox.answer({
        method: 'POST',
        url: `/customer/addressInfo/${id}`,
        headers: { originalmethod: 'delMethod', authorization: `Bearer ${world.sandbox.login()}` },
      });
    }
    const store = new GoodsDetailStore();
    await store.initData({ skuId: known.plain, initFirst: true });
    await store.didConfirm(skuOf(store));
    expect([world.tips, world.opened]).toEqual([['请选择收货地址'], []]);
    await store.initData({ skuId: known.virtual, initFirst: true });
    await store.didConfirm(skuOf(store));
    expect(world.opened).toHaveLength(1);
  });

  test.each([
    ['granted', undefined, '预约成功，可前往我的-预约查看预约记录', 1],
    ['refused', { code: 'K080133', message: '名额已满' }, '名额已满', 0],
  ])('an appointment that is %s', async (_, fault, told, inCart) => {
    const store = await opened(known.appointment);
    await waitFor(() => expect(store.state().get('appointmentSaleVO')).toBeDefined());
    if (fault) world.sandbox.fail('/appointmentsale/rushToAppointmentSaleGoods', fault);
    store.openChooser('1', true);
    await store.didConfirm(skuOf(store));
    expect(world.tips).toEqual([told]);
    expect(sent('/site/purchase')).toHaveLength(inCart);
  });

  test('an appointment asks for the address again if it failed to load, and is not made without one', async () => {
    world.sandbox.fail('/customer/addressinfo', 'no connection', 1);
    const store = new GoodsDetailStore();
    await store.initData({ skuId: known.appointment, initFirst: true });
    world.sandbox.fail('/customer/addressinfo', 'no connection', 1);
    await store.didConfirm(skuOf(store));
    expect([world.tips, sent('/appointmentsale/rushToAppointmentSaleGoods')]).toEqual([['网络不给力，请稍后再试'], []]);
    await store.didConfirm(skuOf(store));
    expect(sent('/appointmentsale/rushToAppointmentSaleGoods')).toMatchObject([
      { addressId: '330000|330100|330106|330106002' },
    ]);
  });

  test('available coupons are taken once and before the order, whichever button is used', async () => {
    const store = await opened(known.promotions);
    await waitFor(() => expect(store.state().get('waitGetLength')).toBe(3));
    void store.getCouponIfNeed(known.promotions);
    await store.didConfirm(skuOf(store));
    expect(asked().filter((one) => /auto-fetch|immediate-buy/.test(one))).toEqual([
      'POST /coupon-code/auto-fetch-coupons',
      'POST /optimization/trade/immediate-buy',
    ]);
  });

  test('a failed count of the cart leaves the last number', async () => {
    const store = await opened(known.plain);
    store.set({ purchaseCount: 3 });
    world.sandbox.fail('/site/countGoods', { code: 'K1' });
    store.updatePurchaseCount();
    await pass(50);
    expect(store.state().get('purchaseCount')).toBe(3);
  });

  test('a SKU without coupons shows none of the SKU before', async () => {
    const store = await opened(known.promotions);
    await waitFor(() => expect(store.state().get('waitGetLength')).toBe(3));
    await store.initData({ skuId: known.plain });
    await waitFor(() => expect(store.state().get('waitGetLength')).toBe(0));
  });

  test('coming back does not repeat the pictures of the reviews', async () => {
    const store = await opened(known.plain);
    const pictures = store.state().get('bigImgList');
    await store.reload();
    await pass(50);
    expect([pictures.length > 0, store.state().get('bigImgList')]).toEqual([true, pictures]);
  });
});

test('coming back shows the chosen SKU, at the same scroll position', async () => {
  await logIn();
  const { leave, comeBack } = await open(known.severalSpecs);
  await waitFor(() => screen.getByText(/包邮/));
  fireEvent.press(screen.getByText('规格'));
  fireEvent.press(await screen.findByText('云白'));
  await screen.findByText('云白 38');
  // The address of the page names the new SKU, so a reload keeps it.
  expect(emitted('router: setParams')).toEqual([{ skuId: expect.not.stringMatching(known.severalSpecs) }]);
  leave();
  await comeBack();
  expect(screen.queryByTestId('goods-detail-skeleton')).toBeNull();
  await pass(100);
  screen.getByText('云白 38');
});

test('a favourite is saved at the server, and needs a login', async () => {
  await open(known.plain);
  fireEvent.press(screen.getByLabelText('收藏'));
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  await logIn();
  await act(async () => emitted('loginModal:toggleVisible')[0]?.callBack?.());
  fireEvent.press(await screen.findByLabelText('收藏'));
  await screen.findByText('已收藏');
  expect(sent('/goods/goodsFollow').at(-1)).toEqual({ goodsInfoId: known.plain });
});

test('a failed request is not shown as "none", and the known address stays', async () => {
  await logIn();
  world.sandbox.fail('/goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:id', 'no connection');
  await open(known.plain);
  await screen.findByText(/文三路90号/);
  world.sandbox.fail('/customer/addressinfo', 'no connection');
  await act(async () => msg.emit('goodsDetails:backReload', { skuId: known.plain }));
  await pass(100);
  screen.getByText(/文三路90号/);
  expect(screen.queryByText('暂无评论')).toBeNull();
});

test('missing goods lead to another page, and without a connection there is another try', async () => {
  world.sandbox.fail('/goods/unLogin/new/sku/:id', 'no connection', 1);
  world.sandbox.fail('/store/unLogin/storeInfoBySkuId', 'no connection', 1);
  openScreen(GoodsDetail, { skuId: known.plain }, 'GoodsDetail');
  fireEvent.press(await screen.findByText(/重试|重新加载|再试/));
  await screen.findByText(TEA);
  expect([world.opened, emitted('store-close:visible')]).toEqual([[], []]);
  await act(async () => msg.emit('goodsDetails:backReload', { skuId: known.plain }));

  openScreen(GoodsDetail, { skuId: '1' }, 'GoodsDetail');
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'GoodsEmpty' }]));
});

test('goods on show stay on show when the mall refuses them at a return', async () => {
  const { leave, comeBack } = await open(known.plain);
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => ({ ...(await answer(call)), body: { code: 'K-1', message: '系统繁忙' } });
  await leave();
  await comeBack();
  await pass(300);
  screen.getAllByText(TEA);
  expect([world.opened, world.alerts, emitted('store-close:visible')]).toEqual([[], [], []]);
});

test.each([
  ['an open shop', 1, true, 1],
  ['an open shop, to which the goods are not added,', 1, false, 0],
  ['no shop', 0, true, 0],
])('a distributor with %s shares a link', async (_, shopOpenFlag, isTicked, added) => {
  await logIn();
  session.isDistributor = '1';
  const context = { distributionSettingSimVO: { shopOpenFlag } };
  world.sandbox.fail('/distribute/setting-invitor', { code: 'K000000', context });
  const earning = catalogue.goods.find(({ traits }) => traits.commission)?.skus[0]?.goodsInfoId ?? '';
  await open(earning, /立即购买|领券购买/);
  await pass(100);
  fireEvent.press(screen.getByLabelText('分享'));
  await screen.findByText(/^赚 /);
  const box = screen.queryByLabelText('分享此商品后添加至我的店铺');
  expect(Boolean(box)).toBe(shopOpenFlag === 1);
  if (box && !isTicked) fireEvent.press(box);
  fireEvent.press(screen.getByText('复制链接'));
  await waitFor(() => expect(world.tips).toEqual(['链接已复制']));
  expect(sent('/distributor-goods/add')).toHaveLength(added);
});

test('a liked review is marked, and a second tap removes the like', async () => {
  await logIn();
  await open(known.plain);
  const [like] = await screen.findAllByLabelText('点赞');
  fireEvent.press(like as never);
  await waitFor(() => expect(screen.getAllByLabelText('点赞')[0]).toBeSelected());
  // An earlier tap would count as part of a double tap.
  await pass(500);
  fireEvent.press(screen.getAllByLabelText('点赞')[0] as never);
  await waitFor(() => expect(screen.getAllByLabelText('点赞')[0]).not.toBeSelected());
  expect(world.tips).toEqual(['点赞成功!', '已取消点赞!']);
});

/** Opens the panel with other SKUs for one that isn't available at the address. */
async function chooseOther(skuId: string): Promise<void> {
  await logIn();
  const { context } = await ask('POST /goods/new/sku/byAddress/:skuId', { skuId, body: {} });
  const goodsInfo = { ...context?.goodsInfo, isShowTips: 1 };
  world.sandbox.fail(`/goods/new/sku/byAddress/${skuId}`, { code: 'K000000', context: { ...context, goodsInfo } });
  await open(skuId, '看看其他商品');
  press('看看其他商品');
}

test('another SKU can be bought if the first is not available at the address', async () => {
  await chooseOther(known.severalSpecs);
  const buy = () => screen.getAllByRole('button', { name: '立即购买' }).at(-1);
  await waitFor(() => expect(buy()).toBeDisabled());
  press('41');
  await waitFor(() => expect(buy()).toBeEnabled());
});

test('wholesale goods can be bought without the SKU that is not available at the address', async () => {
  await chooseOther(known.wholesale);
  const [missing, other] = await screen.findAllByLabelText('增加数量');
  fireEvent.press(missing as never);
  expect(screen.getByRole('button', { name: '立即购买' })).toBeDisabled();
  fireEvent.press(other as never);
  await waitFor(() => expect(screen.getByRole('button', { name: '立即购买' })).toBeEnabled());
});

// The bar goes by the clock, since no answer of the mall arrives.
test('goods of an appointment sale can be bought as soon as the sale begins, even on a hanging line', async () => {
  await logIn();
  holdClock();
  const times = {
    appointmentEndTime: writeTime(Date.now() - 3_600_000),
    snapUpStartTime: writeTime(Date.now() + 20_000),
  };
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => {
    const reply = JSON.stringify(await answer(call));
    return JSON.parse(
      reply.replace(
        /"(appointmentEndTime|snapUpStartTime)":"[^"]*"/g,
        (_, name) => `"${name}":"${times[name as keyof typeof times]}"`,
      ),
    );
  };
  await open(known.appointment, /后开抢/);
  await pass(5_000);
  world.sandbox.answer = () => new Promise(() => undefined);
  await pass(16_000);
  screen.getByText('立即抢购');
});

test('an appointment is made for a SKU that was changed in the open chooser', async () => {
  await logIn();
  const other = '9002002';
  const path = `/goods/new/sku/byAddress/${other}`;
  const headers = { authorization: `Bearer ${world.sandbox.login()}` };
  const read = async (url: string, method: string) => {
    const { body } = await world.sandbox.answer({ method, url, headers, body: {} });
    return (body as { context: Record<string, object> }).context;
  };
  const sale = await read(`/appointmentsale/${known.appointment}/isInProgress`, 'GET');
  const record = await read(path, 'POST');
  const context = { ...record, goodsInfo: { ...record.goodsInfo, ...sale } };
  world.sandbox.fail(path, { code: 'K000000', context });
  world.sandbox.fail(`/appointmentsale/${other}/isInProgress`, { code: 'K000000', context: sale });

  await open(known.severalSpecs);
  await screen.findByText(/文三路90号/);
  press('立即购买');
  fireEvent.press(await screen.findByText('39'));
  await waitFor(() => expect(screen.getAllByText('立即预约')).toHaveLength(2));
  press('立即预约');
  await waitFor(() => expect(sent('/appointmentsale/rushToAppointmentSaleGoods')).toHaveLength(1));
  expect([sent('/optimization/trade/immediate-buy'), world.opened]).toEqual([[], []]);
});

test('each level of a promotion lists its goods once', async () => {
  await open(known.promotions, '领券购买');
  fireEvent.press(await screen.findByText('促销'));
  expect(await screen.findAllByText(/可享受以下商品换购/)).toHaveLength(2);
  // Both levels of the exchange offer it, and another promotion gives it as a gift.
  expect(screen.getAllByLabelText('山谷里 无糖气泡水 冷藏更好喝')).toHaveLength(3);
});

test('a change at the server reloads the goods in front, and leaves other pages alone', async () => {
  const below = openScreen(GoodsDetail, { skuId: known.severalSpecs }, 'GoodsDetail');
  await screen.findByText('轻量缓震跑步鞋 男女同款 透气网面');
  below.leave();
  await open(known.plain);
  await pass(100);
  const before = asked().length;
  await act(async () => msg.emit('goodsDetails:backReload', { skuId: known.severalSpecs }));
  expect(asked()).toHaveLength(before);
  // Every change empties the pool of shared answers.
  requestPool.forget();
  await act(async () => msg.emit('goodsDetails:backReload', { skuId: known.plain }));
  await pass(100);
  expect(
    asked()
      .slice(before)
      .filter((one) => one.includes(known.severalSpecs)),
  ).toEqual([]);
  expect(asked().length).toBeGreaterThan(before);
});
