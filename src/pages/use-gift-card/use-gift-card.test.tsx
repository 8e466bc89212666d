import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import type { SplitGoodsLine } from '~/tykit/biz/checkout/cardSplit';
import UseGiftCard from './index';

const line = (skuId: string, pointSplitPrice: number, more: Partial<SplitGoodsLine> = {}): SplitGoodsLine => ({
  ...{ skuId, pointSplitPrice, skuName: `商品${pointSplitPrice}`, price: pointSplitPrice, num: 1 },
  storeInfo: { storeId: 1, isSelf: true, storeName: '福利商城自营' },
  // A former choice leaves 0 here. Only `pointSplitPrice` counts.
  splitPrice: 0,
  ...more,
});
const split = () => storage.getJson<{ checkedGiftCards: object[] }>(cache.CONFIRM_SPLIT_INFO);
const card = (name: string) => screen.getByRole('checkbox', { name: new RegExp(name) });
const confirm = () => fireEvent.press(screen.getByLabelText('确定'));

beforeEach(async () => {
  await logIn();
  for (const giftCardId of ['72', '71', '73', '74']) world.sandbox.control('give a gift card', { giftCardId });
  const goodsInfos = [line(known.flashSale, 150), line(known.severalSpecs, 30, { isPreferential: true })];
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { goodsInfos, checkedGiftCards: [], storeIds: [1] });
});

test("cards pay in the server's order, each the rest that the former ones leave, and the checkout gets them", async () => {
  openScreen(UseGiftCard);
  await screen.findByText('可用礼品卡(2)');
  fireEvent.press(card('新春礼品卡'));
  screen.getByText('180');
  fireEvent.press(card('生日礼品卡'));
  screen.getByText('88.5');
  screen.getByText('91.5');
  fireEvent.press(screen.getAllByText(/查看本单可用商品/)[1] as never);
  screen.getByText('换购');
  fireEvent.press(screen.getByLabelText('关闭'));
  confirm();
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await split()).toMatchObject({
    storeIds: [1],
    checkedGiftCards: [
      { userGiftCardId: 703, usePrice: 88.5, balance: 88.5, skuIdList: [known.flashSale] },
      { userGiftCardId: 704, usePrice: 91.5, balance: 200 },
    ],
  });
});

test('a former choice is kept, and without one no request is sent', async () => {
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { ...(await split()), checkedGiftCards: [{ userGiftCardId: 704 }] });
  openScreen(UseGiftCard);
  await screen.findByText('180');
  fireEvent.press(card('新春礼品卡'));
  confirm();
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect([await split(), asked().includes('POST /userGiftCard/checkUserGiftCard')]).toMatchObject([
    { checkedGiftCards: [] },
    false,
  ]);
});

test.each([
  ['is refused', { code: 'K1', message: '礼品卡已注销' }, '礼品卡已注销'],
  ['gets no answer', 'no connection', '网络错误'],
] as const)('a choice is not stored if its check %s', async (_, fault, text) => {
  world.sandbox.fail('/userGiftCard/checkUserGiftCard', fault);
  openScreen(UseGiftCard);
  await screen.findByText('可用礼品卡(2)');
  fireEvent.press(card('新春礼品卡'));
  confirm();
  await waitFor(() => expect(world.tips).toEqual([text]));
  expect([emitted('router: back'), await split()]).toMatchObject([[], { checkedGiftCards: [] }]);
});

test('when amounts have changed, the buyer chooses again', async () => {
  openScreen(UseGiftCard);
  await screen.findByText('可用礼品卡(2)');
  fireEvent.press(card('新春礼品卡'));
  fireEvent.press(card('生日礼品卡'));
  world.sandbox.control('cancel a gift card', { userGiftCardId: '703' });
  confirm();
  await screen.findByText('很抱歉，礼品卡抵扣金额发生变化，请重新选择');
  fireEvent.press(screen.getAllByText('确定').at(-1) as never);
  await screen.findByText('可用礼品卡(1)');
  expect(card('新春礼品卡')).not.toBeChecked();
});
