import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { ReturnApplyRequest } from '~/api/records/returns';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { addresses } from '~/sandbox/addresses';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { promotionsOf } from '~/sandbox/goods/promotions';
import { balance } from '~/sandbox/ledgers';
import { type Customer, people } from '~/sandbox/people';
import { order } from '~/sandbox/trade/commit';
import { commit as exchange } from '~/sandbox/trade/pointsOrders';
import { orders, tradesOf } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { applyRefund } from '~/tykit/biz/orders/applyRefund';
import RefundList from '../refund-list';
import ReturnDetail from '../return-detail';
import ReturnDetailSkus from '../return-detail-skus';
import ApplySuccess from './apply-success';
import FirstStep from './first-step';
import RefundOnly from './refund-only';
import SecondStep from './second-step';

beforeEach(async () => {
  holdClock();
  await logIn();
});

type Request = Parameters<typeof order>[3];

/** Places an order for the first customer. It is paid and, unless `isSent` is false, shipped. */
function bought(
  numbers: Record<string, number>,
  {
    request = {},
    isSent = true,
    ...more
  }: { request?: Request; isSent?: boolean; kind?: object; promotions?: object[] } = {},
) {
  const { mall } = world.sandbox;
  const me = people(mall).customers.get('c1001');
  if (!me) throw new Error('nobody is there');
  const items = Object.entries(numbers).map(([skuId, num]) => ({ skuId, num }));
  const [trade] = order(mall, me, { items, ...(more as object) }, { consigneeId: 'a1', ...request });
  if (!trade) throw new Error('nothing was ordered');
  world.sandbox.control('pay an order', { tid: trade.id });
  if (isSent) world.sandbox.control('ship an order', { tid: trade.id });
  return trade;
}

const ask = (url: string, body: object, method = 'POST') =>
  world.sandbox.answer({ method, url, body, headers: { authorization: `Bearer ${world.sandbox.login()}` } });

const applications = () =>
  world.sandbox.calls.filter(({ url }) => url === '/return/add').map(({ body }) => body as ReturnApplyRequest);

/** Fills in the open form and sends it. */
async function apply(): Promise<string> {
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('新增退单成功'));
  return applications().at(-1)?.returnPrice.totalPrice ?? '';
}

/** Chooses a single piece of the order's first goods. */
async function chooseOne(tid: string, type: string): Promise<void> {
  const first = openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  // If the order has only one kind of goods, it is ticked already.
  const boxes = await screen.findAllByRole('checkbox');
  if (boxes.length > 2) fireEvent.press(boxes[1] as never);
  while (screen.getByLabelText('数量').props.value !== '1') fireEvent.press(screen.getByLabelText('减少数量'));
  fireEvent.press(screen.getByLabelText(type));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'ReturnSecond' }));
  first.unmount();
}

test('three returns of one piece each refund exactly the paid amount, as shown each time', async () => {
  const held = async () => {
    const answer = await ask('/fudianactivitycustomer/page', {});
    const { waitAmount } = (answer.body as { context: { waitAmount: number } }).context;
    return [balance(world.sandbox.mall, 'points', 'c1001'), waitAmount];
  };
  const before = await held();
  // Neither the 893 yuan, nor the 200 points, nor the 2 yuan of a card can be split by three.
  const card = { activityCustomerId: 502, fudianCardItemCommitList: [{ skuId: known.severalSpecs, skuUsePirce: 2 }] };
  const { id: tid } = bought({ [known.severalSpecs]: 3 }, { request: { points: 200, fudianCardCommitList: [card] } });
  for (const shown of ['￥297.66', '￥297.66', '￥297.68']) {
    await chooseOne(tid, '我要退货退款');
    const second = openScreen(SecondStep, {}, 'ReturnSecond');
    await screen.findByLabelText(`退款金额 ${shown}`);
    expect(`￥${await apply()}`).toBe(shown);
    second.unmount();
    world.sandbox.control('approve a return');
  }
  const returns = orders(world.sandbox.mall).trades[0]?.returns ?? [];
  for (const { id: rid } of returns) {
    await ask(`/return/deliver/${rid}`, { company: '顺丰速运', code: 'shunfeng', no: 'SF1' });
    world.sandbox.control('receive a return', { rid });
    world.sandbox.control('refund a return', { rid });
  }
  expect(await held()).toEqual(before);
});

/** Chooses everything that the first step offers, and opens the form without sending it. */
async function openForm(type: string, tid: string, skuId?: string) {
  const first = openScreen(FirstStep, { tid, skuId }, 'ReturnFirstStep');
  fireEvent.press(await screen.findByLabelText(type));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'ReturnSecond' }));
  first.unmount();
  return openScreen(SecondStep, {}, 'ReturnSecond');
}

test('an order that was not shipped is returned as a whole, with its gifts and specially priced goods', async () => {
  const skuId = known.promotions;
  const offer = promotionsOf(skuOf(skuId).goods).find(({ marketingType }) => marketingType === 8);
  const preferentialSkuIds = Object.keys(offer?.levels[0]?.exchange ?? {});
  const promotions = [{ marketingId: offer?.marketingId, skuIds: [skuId], preferentialSkuIds }];
  const trade = bought({ [skuId]: 1 }, { promotions, isSent: false });
  const { totalPrice, deliveryPrice = 0 } = trade.tradePrice;
  await openForm('我要退款（无需退货）', trade.id);
  await screen.findByText(/^换购价/);
  expect(Number(await apply())).toBeCloseTo(totalPrice - deliveryPrice, 5);
  world.sandbox.control('approve a return');
  world.sandbox.control('refund a return');
  expect(orders(world.sandbox.mall).trades[0]?.tradeState.flowState).toBe('VOID');
});

test('a periodic purchase is refunded with its own amount, and is never marked as received', async () => {
  const { id } = bought({ [known.buyCycle]: 2 }, { kind: { orderTagVO: { buyCycleFlag: true } }, isSent: false });
  await applyRefund(id);
  openScreen(SecondStep, {}, 'ReturnSecond');
  fireEvent.press(await screen.findByLabelText('货物状态 我未收到货'));
  expect(screen.queryByLabelText('我已收到货')).toBeNull();
  const amount = await apply();
  expect(Number(amount)).toBeGreaterThan(0);
  screen.getByLabelText(`退款金额 ￥${amount}`);
});

test('JD’s goods are returned separately, and need an address for the collection', async () => {
  const { id: tid } = bought({ [known.outsideSource]: 2 });
  const first = openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  fireEvent.press(await screen.findByText('退货退款'));
  expect(screen.queryByText('选择售后类型')).toBeNull();
  const alone = { tid, skuId: known.outsideSource };
  expect(world.opened).toEqual([{ routeName: 'ReturnFirstStepVop', ...alone }]);
  first.unmount();

  openScreen(FirstStep, alone, 'ReturnFirstStepVop');
  fireEvent.press(await screen.findByLabelText('我要退货退款'));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'ReturnSecond' }));
  screen.unmount();
  const second = openScreen(SecondStep, {}, 'ReturnSecond');
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('商品质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  expect(world.tips).toEqual(['请选择上门取件地址']);
  const [defaultAddr] = addresses(world.sandbox.mall).of('c1001');
  second.leave();
  await storage.setJson(cache.RETURN_VOP_ADDRESS, { defaultAddr });
  await second.comeBack();
  await screen.findByText(new RegExp(defaultAddr?.deliveryAddress ?? 'none'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(applications()).toHaveLength(1));
  expect(applications()[0]).toMatchObject({ consigneeId: 'a1', thirdPlatformType: 1, returnWay: { 2: 0 } });
});

test('goods from abroad can only be returned through customer service, and the screen says so', async () => {
  const { id: tid } = bought({ [known.plain]: 1 });
  const { body } = await ask(`/return/trade/${tid}`, {}, 'GET');
  const { context } = body as { context: object };
  world.sandbox.fail('GET /return/trade/:tid', { code: 'K000000', context: { ...context, crossBorderFlag: true } });
  openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  await screen.findByText('保税商品不可退货，如需退货请联系客服！');
  expect(screen.queryByText('选择售后类型')).toBeNull();
});

test('an application is filed once, however often the button is pressed', async () => {
  await openForm('我要退款（无需退货）', bought({ [known.plain]: 1 }, { isSent: false }).id);
  fireEvent.press(await screen.findByLabelText('提交'));
  expect(world.tips).toEqual(['请填写退款原因']);
  fireEvent.changeText(screen.getByLabelText('退货描述'), ' 盒子 破了 ');
  fireEvent.press(screen.getByLabelText('提交'));
  await apply();
  for (let times = 0; times < 3; times++) fireEvent.press(screen.getByLabelText('提交'));
  await pass(600);
  expect(applications().map(({ description }) => description)).toEqual(['盒子 破了']);
  // The success page replaces the form, so that going back can't send it again.
  expect(world.opened.at(-1)).toMatchObject({ by: 'replace', routeName: 'ApplySuccess' });
});

test('if the preselected way to send goods back is not offered, the buyer has to choose one', async () => {
  const context = [{ 3: '到店退还' }, { 2: '上门取件' }];
  world.sandbox.fail('GET /return/ways', { code: 'K000000', context });
  await openForm('我要退货退款', bought({ [known.plain]: 1 }).id);
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  expect(world.tips).toEqual(['请填写退货方式']);
  fireEvent.press(await screen.findByLabelText('退货方式 请选择'));
  fireEvent.press(screen.getByLabelText('到店退还'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(applications()).toMatchObject([{ returnWay: { 3: 0 } }]));
});

test('a form that was left while it was being sent leads on when the buyer returns', async () => {
  const form = await openForm('我要退款（无需退货）', bought({ [known.plain]: 1 }, { isSent: false }).id);
  world.sandbox.fail('/return/add', { late: 5_000 });
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  form.leave();
  await pass(6_000);
  expect(world.tips).toEqual(['新增退单成功']);
  await form.comeBack();
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ by: 'replace', routeName: 'RefundList' }));
});

test('an application whose answer was lost is found instead of filed again', async () => {
  await openForm('我要退款（无需退货）', bought({ [known.plain]: 1 }, { isSent: false }).id);
  world.sandbox.fail('/return/add', { late: 60_000 });
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  await pass(61_000);
  expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看退货退款列表']);
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.tips).toContain('新增退单成功'));
  expect(applications()).toHaveLength(1);
});

test('a lost refund of a whole order is found, although nothing of the order is left to refund', async () => {
  const { id: tid } = bought({ [known.plain]: 1 }, { isSent: false });
  const { comeBack } = openScreen(RefundOnly, { tid }, 'RefundFirstStep');
  world.sandbox.fail('/return/add', 'lost answer', 1);
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  await comeBack();
  await pass(1_000);
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.tips).toContain('新增退单成功'));
  expect(applications()).toHaveLength(1);
});

test('after a cancelled return whose answer was lost the goods can be returned again', async () => {
  const { id: tid } = bought({ [known.plain]: 1 }, { isSent: false });
  await openForm('我要退款（无需退货）', tid);
  world.sandbox.fail('/return/add', 'lost answer', 1);
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  const returns = () => tradesOf(world.sandbox.mall).find(({ id }) => id === tid)?.returns ?? [];
  await ask(`/return/cancel/${returns()[0]?.id}?reason=x`, {});
  await pass(61_000);
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.tips).toContain('新增退单成功'));
  expect(returns()).toHaveLength(2);
});

test('after a return whose answer was lost the other goods of the order can still be returned', async () => {
  const [red, blue] = [known.severalSpecs, '9002002'];
  const { id: tid } = bought({ [red]: 1, [blue]: 1 });
  world.sandbox.fail('/return/add', 'lost answer', 1);
  const form = await openForm('我要退货退款', tid, red);
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  form.unmount();
  await pass(61_000);
  await openForm('我要退货退款', tid, blue);
  fireEvent.press(await screen.findByLabelText('提交'));
  await waitFor(() => expect(world.tips).toContain('新增退单成功'));
  expect(applications().map(({ returnItems }) => returnItems.map(({ skuId }) => skuId))).toEqual([[red], [blue]]);
});

test('a drafted reason that is no longer offered has to be chosen anew', async () => {
  const form = await openForm('我要退款（无需退货）', bought({ [known.plain]: 1 }, { isSent: false }).id);
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  form.unmount();
  await pass(10_000);
  const context = { refundCauseVOList: [{ id: '001', cause: '商品质量问题', sort: 0 }] };
  world.sandbox.fail('GET /refund/cause-list', { code: 'K000000', context });
  openScreen(SecondStep, {}, 'ReturnSecond');
  await screen.findByLabelText('退款原因 请选择');
  fireEvent.press(screen.getByLabelText('提交'));
  expect(world.tips.at(-1)).toBe('请填写退款原因');
});

test('goods that were returned elsewhere are reported, and the rest can still be returned', async () => {
  const { id: tid } = bought({ [known.plain]: 2, [known.severalSpecs]: 1 });
  openScreen(FirstStep, { tid, skuId: known.plain }, 'ReturnFirstStep');
  await screen.findByLabelText('我要退货退款');
  world.sandbox.control('file a return', { tid, num: '1' });
  fireEvent.press(screen.getByLabelText('我要退货退款'));
  await waitFor(() => expect(world.alerts).toEqual(['存在不可退商品']));
  await answerAlert('确定');
  // Only one kind of goods is left, so it is ticked.
  await screen.findAllByRole('checkbox', { checked: true });
  fireEvent.press(screen.getByLabelText('我要退货退款'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'ReturnSecond' }]));
});

test('the choice of goods closes when the buyer comes back from a return of all of them', async () => {
  const { id: tid } = bought({ [known.plain]: 1 });
  const { leave, comeBack } = openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  await screen.findByLabelText('我要退货退款');
  leave();
  world.sandbox.control('file a return', { tid });
  await comeBack();
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
});

test('a refund without a return takes one screen, and covers the rest of the order with its points', async () => {
  const { id: tid } = bought({ [known.plain]: 3 }, { isSent: false, request: { points: 200 } });
  for (const num of ['1', '1']) {
    world.sandbox.control('file a return', { tid, num, type: 'REFUND' });
    world.sandbox.control('approve a return');
    world.sandbox.control('refund a return');
  }
  openScreen(RefundOnly, { tid }, 'RefundFirstStep');
  const most = await screen.findByText(/^最多可退/);
  const price = await apply();
  const [last] = orders(world.sandbox.mall).trades[0]?.returns ?? [];
  expect(last?.lines).toMatchObject([{ splitPrice: Number(price) }]);
  expect(most).toHaveTextContent(`最多可退${last?.lines[0]?.points}积分+￥${price}`, { exact: false });
  expect(applications()[0]).not.toHaveProperty('goodsInfoState');
});

test('an open form keeps its own goods when another return is started elsewhere', async () => {
  const [tea, shoes] = [bought({ [known.plain]: 1 }), bought({ [known.severalSpecs]: 1 })];
  world.sandbox.control('begin a return', { tid: tea.id });
  const form = openScreen(SecondStep, {}, 'ReturnSecond');
  await screen.findByText(/绿茶/);
  world.sandbox.control('begin a return', { tid: shoes.id });
  await form.leave();
  await form.comeBack();
  await pass(300);
  await apply();
  expect(applications()).toMatchObject([{ tid: tea.id }]);
});

test('a choice of goods that is confirmed after the buyer has left restarts no form that he has opened since', async () => {
  const { id: tid } = bought({ [known.plain]: 1 });
  const first = openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  world.sandbox.fail('/return/transfer', { late: 5_000 });
  fireEvent.press(await screen.findByLabelText('我要退货退款'));
  first.leave();
  await pass(6_000);
  expect(asked()).toContain('POST /return/transfer');
  expect([world.opened, emitted('router: refreshRoute')]).toEqual([[], []]);
});

test('an unknown return leads to the list', async () => {
  openScreen(ApplySuccess, { rid: 'R0' }, 'ApplySuccess');
  await waitFor(() => expect(world.tips).toEqual(['退单不存在']));
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'RefundList' }]);
});

test('goods that cost only points show points on every screen of their return', async () => {
  const { mall } = world.sandbox;
  const me = people(mall).customers.get('c1001') as Customer;
  const { tid, points } = exchange({
    mall,
    me,
    body: { pointsGoodsId: `p${known.pointsGoods}`, num: 2, consigneeId: 'a1', buyerRemark: '' },
  });
  const piece = `${points / 2}积分`;
  const noMoney = () => expect(screen.queryAllByText(/^¥0/)).toEqual([]);
  world.sandbox.control('ship an order', { tid });
  const first = openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  await screen.findByText(piece);
  noMoney();
  first.unmount();
  await chooseOne(tid, '我要退货退款');
  const second = openScreen(SecondStep, {}, 'ReturnSecond');
  await screen.findByLabelText(`退款金额 ${piece}`);
  noMoney();
  await apply();
  second.unmount();
  const rid = tradesOf(mall).find(({ id }) => id === tid)?.returns[0]?.id;
  for (const Screen of [ApplySuccess, ReturnDetail, ReturnDetailSkus, RefundList] as ComponentType[]) {
    const { unmount } = openScreen(Screen, { rid } as object);
    await screen.findAllByText(new RegExp(piece));
    unmount();
  }
});
