import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { refundToCards, spendCard, welfareCards } from '~/sandbox/welfareCards';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, logIn, world } from '~/test/world';
import type { SplitGoodsLine } from '~/tykit/biz/checkout/cardSplit';
import CashCardBill from './cash-card-bill';
import MyCashCard from './my-cash-card';
import UseCashCard from './use-cash-card';

beforeEach(async () => {
  await logIn();
  const { mall } = world.sandbox;
  welfareCards.liveIn?.(mall, firstCustomer(mall));
  world.sandbox.control('spend welfare points', { activityCustomerId: '504', amount: '100' });
});
const press = (text: string) => fireEvent.press(screen.getByText(text));

test('cards are listed by state, and open their goods and their records', async () => {
  openScreen(MyCashCard);
  await screen.findByText('待使用(3)');
  const lists = () => asked().filter((request) => request === 'POST /fudianactivitycustomer/page').length;
  const before = lists();
  // A buyer who waits for a new card taps the open tab to reload it.
  press('待使用(3)');
  await waitFor(() => expect(lists()).toBe(before + 1));
  fireEvent.press(screen.getAllByText('查看可兑换商品')[0] as never);
  fireEvent.press(screen.getAllByLabelText('福点说明')[0] as never);
  screen.getByText(/1、专项福点/);
  press('已失效(1)');
  await screen.findByText('国庆出游福点');
  screen.getByText('失效额度');
  expect(screen.queryByText('查看可兑换商品')).toBeNull();
  press('消费记录');
  await waitFor(() =>
    expect(world.opened).toEqual([
      { routeName: 'GoodsListCate', activityCustomerId: 501, activityId: 51, ruleId: 510 },
      { routeName: 'CashCardBill', id: 505 },
    ]),
  );
  expect(await storage.getJson(cache.CASH_CARD_INFO)).toMatchObject({ activityCustomerId: 505, cardStatus: 3 });
});

test('returned goods refund the card that had paid for them, and each movement opens its order or return', async () => {
  const { mall } = world.sandbox;
  const me = firstCustomer(mall);
  for (const [activityCustomerId, skuId, skuUsePirce] of [
    [502, known.severalSpecs, 30],
    [503, known.manySkus, 20],
  ] as const)
    spendCard(mall, me, 'O1', { activityCustomerId, skuId, skuUsePirce });
  refundToCards(mall, me, 'O1', { returnId: 'R1', lines: [{ skuId: known.manySkus, fudianCardPrice: 8 }] });

  await storage.setJson(cache.CASH_CARD_INFO, { activityCustomerId: 503, activityName: '全员普惠福点', cardStatus: 1 });
  const { leave, comeBack } = openScreen(CashCardBill, { id: '503' });
  await screen.findByText('订单售后返还');
  screen.getByText('全员普惠福点');
  screen.getByText('+8.00');
  screen.getByText('-20.00');
  press('退单详情');
  press('订单详情');
  expect(world.opened).toEqual([
    { routeName: 'ReturnDetail', rid: 'R1' },
    { routeName: 'OrderDetail', oId: 'O1' },
  ]);

  // Balance and list are loaded again on return.
  leave();
  world.sandbox.control('spend welfare points', { activityCustomerId: '503', amount: '31' });
  await comeBack();
  await screen.findByText('-31.00');
  await screen.findByText('43');
});

describe('at the checkout', () => {
  const line = (price: number): SplitGoodsLine => ({
    ...{ skuId: known.severalSpecs, price, num: 1, splitPrice: 0, pointSplitPrice: price, storeId: 1000 },
    storeInfo: { storeId: 1000 },
    cateId: skuOf(known.severalSpecs).goods.category.cateId,
  });
  const keep = (goodsInfos: SplitGoodsLine[], more: object = {}) =>
    storage.setJson(cache.CONFIRM_SPLIT_INFO, { goodsInfos, checkedCashCards: [], storeIds: [1000], ...more });
  const cards = () => screen.getAllByRole('checkbox').map((box) => box.props.accessibilityLabel as string);
  const tap = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
  const split = async () =>
    (
      await storage.getJson<{ checkedCashCards: { activityCustomerId: number; deduction: number }[] }>(
        cache.CONFIRM_SPLIT_INFO,
      )
    )?.checkedCashCards.map(({ activityCustomerId, deduction }) => [activityCustomerId, deduction]);
  const confirm = () => fireEvent.press(screen.getByLabelText('确定'));

  test('cards that expire first pay first, and special cards pay alone', async () => {
    await keep([line(100)]);
    openScreen(UseCashCard, { place: 1 });
    await screen.findByText('健步节专项福点');
    expect(cards()).toEqual(['健步节专项福点', '新春关怀福点', '全员普惠福点']);
    tap('全员普惠福点');
    tap('新春关怀福点');
    tap('健步节专项福点');
    await answerAlert('取消');
    confirm();
    await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
    expect(await split()).toEqual([
      [501, 60],
      [503, 40],
    ]);
    tap('健步节专项福点');
    await answerAlert('确定');
    confirm();
    await waitFor(async () => expect(await split()).toEqual([[502, 100]]));
  });

  test("a special card without enough points can't be chosen, and is not offered for goods that exclude special cards", async () => {
    await keep([line(501)]);
    const { unmount } = openScreen(UseCashCard, { place: 1 });
    await screen.findByText('健步节专项福点');
    tap('健步节专项福点');
    expect(world.tips).toEqual(['专项福点须全额抵扣商品金额，该福点余额不足']);
    unmount();
    await keep([line(100)], { isIncludeFudianLimit: true });
    openScreen(UseCashCard, { place: 1 });
    await screen.findByText('新春关怀福点');
    expect(cards()).not.toContain('健步节专项福点');
  });

  test('after other spending the buyer chooses again, and a failed check changes nothing', async () => {
    await keep([line(100)]);
    openScreen(UseCashCard, { place: 1 });
    await screen.findByText('新春关怀福点');
    tap('新春关怀福点');
    world.sandbox.fail('/fudianactivitycustomer/checkUserFudianCard', 'no connection', 1);
    confirm();
    await waitFor(() => expect(world.tips).toEqual(['网络错误']));
    world.sandbox.control('spend welfare points', { activityCustomerId: '501', amount: '30' });
    confirm();
    await screen.findByText('很抱歉，福点抵扣金额发生变化，请重新选择');
    fireEvent.press(screen.getAllByText('确定').at(-1) as never);
    await waitFor(() => expect(screen.getByRole('checkbox', { name: '新春关怀福点' })).not.toBeChecked());
    expect([emitted('router: back'), await split()]).toEqual([[], []]);
  });

  test("a check that is refused for another reason doesn't keep the buyer from using his cards", async () => {
    await keep([line(100)]);
    openScreen(UseCashCard, { place: 1 });
    await screen.findByText('新春关怀福点');
    tap('新春关怀福点');
    world.sandbox.fail('/fudianactivitycustomer/checkUserFudianCard', { code: 'K000001', message: '参数错误' });
    confirm();
    await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
    expect(await split()).toEqual([[501, 60]]);
  });

  test('without an order nothing is requested', async () => {
    openScreen(UseCashCard, { place: 1 });
    await screen.findByText('啊哦，什么卡都没有');
    expect(asked()).toEqual([]);
  });
});
