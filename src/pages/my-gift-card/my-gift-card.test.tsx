import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, holdClock, logIn, pass, world } from '~/test/world';
import ExchangeCard from '../exchange-card';
import GiftCardBill from '../gift-card-bill';
import GiftCardDetail from '../gift-card-detail';
import MyGiftCard from './index';

beforeEach(logIn);

const give = (giftCardId: number, active = 1) =>
  world.sandbox.control('give a gift card', { giftCardId: `${giftCardId}`, active: `${active}` }) as number;
const press = (text: string) => fireEvent.press(screen.getByText(text));

test('cards are listed by kind and state, also after an activation on another screen', async () => {
  give(71);
  give(72);
  give(74);
  give(73, 0);
  const { leave, comeBack } = openScreen(MyGiftCard);
  await screen.findByText('新春礼品卡');
  screen.getByText('可用余额合计 ￥288.50');
  press('待激活 1');
  await screen.findByText('茶友礼品卡');
  screen.getByText('自激活后6月内有效');
  expect(screen.queryByText('新春礼品卡')).toBeNull();
  press('不可用 0');
  press('已过期');
  await screen.findByText('暂无礼品卡哦');

  leave();
  act(() => msg.emit('changeCardTab', 0));
  await comeBack();
  fireEvent.press(await screen.findByText('新春礼品卡'));
  expect(world.opened).toMatchObject([{ routeName: 'GiftCardDetail' }]);
  press('提货卡');
  await screen.findByText('春茶提货卡');
});

test('a page that fails to load can be loaded again, and the list continues to its end', async () => {
  for (let number = 0; number < 12; number += 1) give(71);
  world.sandbox.fail('/userGiftCard/getUserGiftCardPage', 'no connection', 1);
  openScreen(MyGiftCard);
  fireEvent.press(await screen.findByText('刷新重试'));
  await waitFor(() => expect(screen.getAllByText('新春礼品卡')).toHaveLength(12));
});

describe('a card is exchanged by its number and code', () => {
  const [, pickUp] = [0, 1];
  const free = () =>
    (world.sandbox.control('show free gift cards') as { giftCardNo: string; exchangeCode: string }[])[pickUp];
  const type = (giftCardNo = '', exchangeCode = '') => {
    fireEvent.changeText(screen.getByLabelText('卡号'), giftCardNo);
    fireEvent.changeText(screen.getByLabelText('兑换码'), exchangeCode);
    press('兑换');
  };

  test('an impossible code is refused without a request, an unknown one after it', async () => {
    openScreen(ExchangeCard);
    type('GC-1', 'A');
    await screen.findAllByText('请输入卡号');
    press('确定');
    type('GC1', '');
    await screen.findByText('请输入正确的卡密');
    press('确定');
    expect(asked()).toEqual([]);
    type('GC1', 'A1');
    await screen.findByText('无效卡密');
    press('确定');
    // The number of a card that the buyer already has doesn't make a wrong code valid.
    const { context } = await ask('POST /userGiftCard/getUserGiftCardDetail', {
      body: { userGiftCardId: give(73, 0) },
    });
    type(context?.userGiftCardInfoVO?.giftCardNo, 'A1');
    await screen.findByText('无效卡密');
  });

  test('the card is claimed once, and a lost answer is recognised', async () => {
    openScreen(ExchangeCard);
    type(free()?.giftCardNo, free()?.exchangeCode);
    await screen.findByText('可兑换1种商品');
    world.sandbox.fail('/userGiftCard/exchangeGiftCard', 'lost answer', 1);
    press('确认');
    await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看我的礼品卡']));
    // The card is no longer free, because the lost request has claimed it for the buyer.
    press('兑换');
    await screen.findByText('提货卡兑换成功，激活后即可使用');
  });

  test('a claimed card leads to its activation', async () => {
    openScreen(ExchangeCard);
    type(free()?.giftCardNo, free()?.exchangeCode);
    press((await screen.findByText('确认')) && '确认');
    await screen.findByText('提货卡兑换成功，激活后即可使用');
    press('去激活');
    expect(world.opened).toEqual([{ routeName: 'GiftCardDetail', id: 702 }]);
  });
});

test('a card is activated once, and then listed among the usable ones', async () => {
  holdClock();
  const id = give(73, 0);
  openScreen(GiftCardDetail, { id });
  fireEvent.press(await screen.findByText('激活自用'));
  expect(screen.queryByText('使用记录')).toBeNull();
  await answerAlert('确定');
  await waitFor(() => expect(world.tips).toEqual(['激活成功']));
  expect(world.opened).toEqual([]);
  await pass(2_000);
  expect(world.opened).toEqual([{ routeName: 'MyGiftCard' }]);
});

test("a refused activation shows the reason and the card's current state", async () => {
  const id = give(73, 0);
  openScreen(GiftCardDetail, { id });
  await screen.findByText('激活自用');
  world.sandbox.control('cancel a gift card', { userGiftCardId: `${id}` });
  press('激活自用');
  await answerAlert('确定');
  await waitFor(() => expect(world.tips).toEqual(['礼品卡已失效，无法激活']));
  await waitFor(() => expect(screen.queryByText('激活自用')).toBeNull());
  expect(screen.queryByText('适用商品')).toBeNull();
});

test('only cash cards show amounts in their records', async () => {
  const id = give(71);
  const { unmount } = openScreen(GiftCardBill, { id, giftCardType: 0 });
  await screen.findByText('变动类型：激活现金卡（发放）');
  screen.getByText('+200.00');
  screen.getByText('余额：￥200.00');
  unmount();
  openScreen(GiftCardBill, { id: give(74), giftCardType: 1 });
  await screen.findByText('变动类型：激活提货卡（发放）');
  expect(screen.queryByText(/余额/)).toBeNull();
});
