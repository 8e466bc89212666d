import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { requestPool } from '~/core/request/fetch';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, pass, world } from '~/test/world';
import { turned, worthOf } from './choice';
import GiftCardPromotion from './index';

beforeEach(logIn);

const GOODS = '/giftCard/gift-card-goods';
const sent = (path: string) =>
  world.sandbox.calls.filter(({ url }) => url === path).map(({ body }) => body as Record<string, unknown>);
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label).at(-1) as never);
const ticks = () => screen.getAllByRole('checkbox');
const search = async (words: string) => {
  // Equal requests share one answer for a moment after a screen has opened.
  requestPool.forget();
  const before = sent(GOODS).length;
  fireEvent.changeText(screen.getByLabelText('搜索商品'), words);
  press('搜索');
  await waitFor(() => expect(sent(GOODS).length).toBeGreaterThan(before));
  await screen.findAllByRole('checkbox');
};

function open(giftCardId: number, active = 1) {
  const given = world.sandbox.control('give a gift card', { giftCardId: `${giftCardId}`, active: `${active}` });
  const params = { giftCardId, userGiftCardId: given as number, cardStatus: active as 0 | 1 };
  return openScreen(GiftCardPromotion, { ...params, giftCardType: giftCardId > 73 ? 1 : 0 });
}

test('a pick-up card is exchanged for the ticked goods, including those that a search hides', async () => {
  const { leave, comeBack } = open(75);
  await screen.findByText('以下商品可任选3件进行兑换');
  await screen.findAllByRole('checkbox');
  fireEvent.press(ticks()[0] as never);
  await screen.findByText('还差2件');
  await search('红茶');
  fireEvent.press(ticks()[0] as never);
  await screen.findByText(/已选2件/);
  await search('');
  expect(ticks()[0]).toBeChecked();
  press('去结算');
  await waitFor(() => expect(world.alerts.join()).toContain('支持兑换3种商品，您目前已选择2种商品'));
  await answerAlert('继续下单');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'OrderConfirm', giftCardType: 1 }]));
  expect(sent('/optimization/trade/pickup-card-buy')[0]?.goodsInfoIds).toHaveLength(2);

  // After the order the card is used up.
  leave();
  expect((await ask('POST /optimization/trade/commit', { body: { storeCommitInfoList: [] } as never })).code).toBe(
    'K000000',
  );
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('去结算')).toBeDisabled());
});

test('a card for all of its goods buys those of every page, and a refusal starts the choice anew', async () => {
  const page = { giftCardId: 75, pageNum: 0, pageSize: 50 };
  const { context } = await ask('POST /giftCard/gift-card-goods', { body: page });
  const giftCardVO = { giftCardType: 1, scopeGoodsNum: -99 };
  const { esGoodsInfoPage } = context?.esGoodsInfoResponse ?? {};
  // The mall may leave out some rows of a page.
  const short = { ...esGoodsInfoPage, content: esGoodsInfoPage?.content?.slice(1) };
  const first = { ...context, esGoodsInfoResponse: { ...context?.esGoodsInfoResponse, esGoodsInfoPage: short } };
  world.sandbox.fail(GOODS, { code: 'K000000', context: { ...first, giftCardVO } }, 1);
  open(75);
  await screen.findByText('以下商品可全部兑换');
  // One of the 75 goods is sold out, and the list's first page came without another one.
  await screen.findByText(/已选73件/);
  await search('红茶');
  press('去结算');
  await waitFor(() => expect(world.alerts).toEqual(['提示 所选商品不在提货卡兑换范围内']));
  expect(sent('/optimization/trade/pickup-card-buy')[0]?.goodsInfoIds).toHaveLength(73);
  await answerAlert('刷新页面');
  await screen.findByText('以下商品可任选3件进行兑换');
  screen.getByText(/已选0件/);
});

test('an inactive card shows its goods, but they cannot be ordered', async () => {
  open(74, 0);
  await screen.findAllByRole('checkbox');
  expect(ticks()[0]).toBeDisabled();
  expect(screen.getByLabelText('去结算')).toBeDisabled();
});

test('goods of a cash card go into the cart, and can be filtered', async () => {
  open(73);
  await screen.findAllByLabelText('增加数量');
  expect(sent(GOODS)[0]).toMatchObject({ pageSize: 10, sortFlag: 0, keywords: '', brandIds: [], cateIds: [] });
  press('筛选');
  press('绿茶');
  press('确定');
  await waitFor(() => expect(sent(GOODS).at(-1)).toMatchObject({ cateIds: [expect.any(Number)], pageNum: 0 }));
  await pass(20);
  press('去购物车');
  expect(world.opened).toEqual([{ routeName: 'PurchaseOrderWithoutBottom' }]);
});

test('the total counts one piece of each ticked kind of goods', () => {
  const sku = { goodsInfoId: 'a', marketPrice: 8, priceType: 1, intervalMinPrice: 5, intervalMaxPrice: 9 };
  expect(worthOf([sku, { ...sku, priceType: 0 }])).toEqual({ price: 17, points: 0 });
});

test.each<[number, string[], string, ReturnType<typeof turned>]>([
  [-1, ['a'], 'b', { ticked: ['b'] }],
  [1, ['a'], 'a', { ticked: ['a'] }],
  [-99, ['a', 'b'], 'a', { ticked: ['a', 'b'] }],
  [2, ['a', 'b'], 'c', { ticked: ['a', 'b'], why: '最多可选择2件商品' }],
  [2, ['a'], 'a', { ticked: ['a'], why: '至少选中一个商品' }],
  [2, ['a', 'b'], 'a', { ticked: ['b'] }],
])('with a scope of %i and %j ticked, a tap on %s gives %j', (scope, ticked, id, next) =>
  expect(turned(scope, ticked, id)).toEqual(next),
);
