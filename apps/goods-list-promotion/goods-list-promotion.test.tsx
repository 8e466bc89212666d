import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { carts } from '~/sandbox/goods/carts';
import { catalogue, type Goods } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { promotionsOf } from '~/sandbox/goods/promotions';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, pass, world } from '~/test/world';
import { askCart } from '~/tykit/biz/cart/askCart';
import { keepCheckout, type PurchaseProgram } from '~/tykit/biz/checkout/carryOver';
import { benefitText, lackText, linesOf } from './activity/words';
import { withCount } from './freight/program';
import { conditionTexts } from './freight/words';
import GoodsListPromotion from './index';

const days = { beginTime: '2027-01-01 00:00:00', endTime: '2027-02-01 00:00:00' };

test.each([
  [
    {
      marketingType: 0,
      subType: 0,
      fullReductionLevelList: [
        { fullAmount: 100, reduction: 10 },
        { fullAmount: 200, reduction: 30 },
      ],
    },
    '满100元减10元,满200元减30元',
  ],
  [{ marketingType: 1, subType: 3, fullDiscountLevelList: [{ fullCount: 2, discount: 0.85 }] }, '满2件享8.5折'],
  [
    { marketingType: 2, subType: 4, fullGiftLevelList: [{ fullAmount: 100 }, { fullAmount: 200 }] },
    '满100 ,200元获赠品',
  ],
  [{ marketingType: 3, subType: 6, buyoutPriceLevelList: [{ choiceCount: 2, fullAmount: 100 }] }, '2件100元'],
  [
    {
      marketingType: 4,
      subType: 7,
      halfPriceSecondPieceLevel: [
        { number: 3, discount: 0 },
        { number: 2, discount: 5 },
      ],
    },
    '第2件5折,买2送1',
  ],
  [{ marketingType: 7, fullReturnLevelList: [{ fullAmount: 199 }] }, '满199元获优惠券'],
  [{ marketingType: 8, subType: 11, preferentialLevelList: [{ fullCount: 3 }] }, '满3件可享超值换购'],
])('the rule of %j', (marketing, text) => expect(linesOf({ ...days, ...marketing }).at(-1)).toBe(text));

test('the reached and the missing amount have the unit of the rule', () => {
  expect([
    benefitText({ marketingType: 0 }, { discount: 20 }),
    benefitText({ marketingType: 1 }, { discount: 0.85 }),
    lackText({ marketingType: 0, subType: 0 }, { lack: 12.5 }),
    lackText({ marketingType: 1, subType: 3 }, { lack: 2 }),
    conditionTexts({ freightFlag: 1, conditionUnit: '件', conditionLack: 2, conditionLackTow: 30 }).join(' '),
    conditionTexts({ freightFlag: 1, conditionUnit: '元', conditionLack: 30 }).join(),
    conditionTexts({ freightFlag: 2, conditionUnit: 'kg', conditionLack: 3 }).join(),
  ]).toEqual(['可减¥20', '可享8.5折', '还差¥12.5', '还差2件', '还差2件 还差￥30', '还差￥30', '已超出3kg']);
});

const press = (label: string, at = 0) => fireEvent.press(screen.getAllByLabelText(label)[at] as never);
const me = () => firstCustomer(world.sandbox.mall);

test('goods can be added until the condition is met, even if they counted towards another promotion', async () => {
  await logIn();
  // The mall may leave out the list of an empty cart.
  world.sandbox.fail('POST /site/purchases', { code: 'K000000', context: {} }, 1);
  openScreen(GoodsListPromotion, { mid: 10001 });
  await screen.findByText('满折活动');
  await screen.findByText(/未满足条件.还差2件/);
  await screen.findAllByLabelText('增加数量');
  press('增加数量');
  press('增加数量', 1);
  await screen.findByText(/^满足条件.可享9折/, {}, { timeout: 4_000 });
  screen.getByText(/已选2种2件/);
  expect(
    carts(world.sandbox.mall)
      .of(me())
      .map(({ marketingId }) => marketingId),
  ).toEqual([10001, 10001]);
});

test('goods that count towards another promotion are listed apart, and changing it is reported', async () => {
  await logIn();
  world.sandbox.control('fill the cart', { goods: `${known.promotions}*3` });
  openScreen(GoodsListPromotion, { mid: 11011 });
  await screen.findByText('另有3件参加其他活动');
  screen.getByText(/已选0种0件/);
  const fields = await screen.findAllByLabelText('数量');
  press(
    '增加数量',
    fields.findIndex(({ props }) => props.value === '3'),
  );
  await screen.findByText(/已选1种4件/, {}, { timeout: 4_000 });
  expect(screen.queryByText(/其他活动/)).toBeNull();
  expect(world.tips).toEqual(['该商品已改为参加本活动，不再享受原活动优惠']);
});

test('goods are not reported as missing while the cart is unknown', async () => {
  await logIn();
  world.sandbox.control('fill the cart', { goods: `${known.promotions}*3` });
  world.sandbox.fail('POST /site/purchases', 'no connection');
  openScreen(GoodsListPromotion, { mid: 11011 });
  await screen.findAllByLabelText('加入购物车');
  expect(screen.queryByLabelText('数量')).toBeNull();
});

test('a visitor’s goods count towards the promotion they were added for, also in his cart', async () => {
  openScreen(GoodsListPromotion, { mid: 10001 });
  await screen.findAllByLabelText('增加数量');
  press('增加数量');
  await screen.findByText(/未满足条件.还差1件/, {}, { timeout: 4_000 });
  screen.getByText(/已选1种1件/);
  const { context } = await askCart();
  expect(context?.goodsMarketings).toContainEqual(expect.objectContaining({ marketingId: 10001 }));
});

test('distributors can collect goods for a promotion, too', async () => {
  await logIn();
  session.isDistributor = '1';
  openScreen(GoodsListPromotion, { mid: 11051 });
  await screen.findAllByLabelText('增加数量');
  expect(screen.queryByText('分享赚')).toBeNull();
});

test.each([
  [{ code: 'K000000', context: { activityValidity: 1 } }, '活动未开始'],
  [{ code: 'K000000', context: { activityValidity: 2 } }, '活动找不到'],
])('a promotion that cannot be used gives its reason: %j', async (check, text) => {
  world.sandbox.fail('/marketing/check/:marketingId', check);
  openScreen(GoodsListPromotion, { mid: 10001 });
  await screen.findByText(text);
  expect(asked().join()).not.toContain('skuList');
});

test('a promotion that failed to load can be loaded again, with the progress of the cart', async () => {
  world.sandbox.fail('/marketing/:marketingId', 'no connection', 1);
  world.sandbox.fail('/site/:marketingId/calcMarketingByMarketingIdFront', 'no connection', 1);
  openScreen(GoodsListPromotion, { mid: 10001 });
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('满折活动');
  await screen.findByText(/未满足条件/);
});

test('goods in bundle promotions offer no exchange purchase, as in the cart', async () => {
  await logIn();
  const kindsOf = (goods: Goods) => promotionsOf(goods).map(({ marketingType }) => marketingType);
  const bundled = catalogue.goods.find((goods) => [0, 4, 8].every((type) => kindsOf(goods).includes(type as 0)));
  const [off, half, exchange] = promotionsOf(bundled as Goods).map(({ marketingId }) => marketingId);
  const goodsInfoId = bundled?.skus[0]?.goodsInfoId ?? '';
  world.sandbox.control('fill the cart', { goods: `${goodsInfoId}*3` });
  const counted = async (chosen = 0) => {
    await ask('PUT /site/goodsMarketing/:goodsInfoId/:marketingId?req', { goodsInfoId, marketingId: chosen });
    const { context } = await ask('GET /site/:marketingId/calcMarketingByMarketingId?req', {
      marketingId: exchange ?? 0,
    });
    return context?.totalCount;
  };
  expect([await counted(off), await counted(half)]).toEqual([3, 0]);
});

const line = (skuId: string, num: number) => ({ skuId, num, pluginType: 0 });
const confirm = {
  addressId: null,
  areaId: null,
  detailAddress: null,
  forceConfirm: false,
  tradeType: 'confirm',
} as const;

test('an added SKU joins one of its promotions, and a removed one leaves all', () => {
  const promotion = (marketingId: number, ...skuIds: string[]) => ({ marketingId, skuIds, marketingLevelId: 1 });
  const program: PurchaseProgram = {
    ...confirm,
    tradeItems: [line('a', 1)],
    tradeMarketingList: [promotion(1, 'a'), promotion(2, 'x'), promotion(8, 'a')],
  };
  const marketingPluginLabels = [1, 2, 8].map((id) => ({ marketingId: id, marketingType: id }));
  const more = withCount(program, { goodsInfoId: 'b', marketingPluginLabels }, 2) as typeof program;
  expect(more.tradeItems).toEqual([line('a', 1), line('b', 2)]);
  const skuIds = ({ tradeMarketingList }: typeof program) => tradeMarketingList.map((one) => one.skuIds);
  expect(skuIds(more)).toEqual([['a', 'b'], ['x'], ['a', 'b']]);
  // An added SKU joins the first promotion that the cart would offer, even if no other goods take part.
  const alone = withCount({ ...program, tradeMarketingList: [] }, { goodsInfoId: 'b', marketingPluginLabels }, 2);
  expect(alone).toMatchObject({ tradeMarketingList: [{ marketingId: 1, marketingLevelId: null, skuIds: ['b'] }] });
  const fewer = withCount(more, { goodsInfoId: 'a' }, 0) as typeof program;
  expect(fewer.tradeItems).toEqual([line('b', 2)]);
  expect(skuIds(fewer)).toEqual([['b'], ['x'], ['b']]);
});

test('goods that are added to a purchase bring their gifts', async () => {
  await logIn();
  const goods = catalogue.goods.find((one) => promotionsOf(one)[0]?.marketingType === 2);
  const [{ marketingId = 0 } = {}] = promotionsOf(goods as Goods);
  const sku = {
    goodsInfoId: goods?.skus[0]?.goodsInfoId ?? '',
    marketingPluginLabels: [{ marketingId, marketingType: 2 }],
  };
  const reached = { marketingId, marketingLevelId: 1, skuIds: [sku.goodsInfoId], giftSkuIds: [] };
  for (const tradeMarketingList of [[], [reached]]) {
    const program = withCount({ ...confirm, tradeItems: [], tradeMarketingList }, sku, 20) as PurchaseProgram;
    await ask('PUT /optimization/trade/confirm', { body: { ...program } as never });
    const { context } = await ask('GET /optimization/trade/purchase');
    expect(context?.tradeConfirmItems?.flatMap(({ gifts }) => gifts)).not.toEqual([]);
  }
});

test('counters change only the purchase that came from the checkout, and it returns there with its address', async () => {
  await logIn();
  const program: PurchaseProgram = { ...confirm, tradeItems: [line(known.promotions, 1)], tradeMarketingList: [] };
  await ask('PUT /optimization/trade/confirm', { body: program });
  await storage.setJson(cache.TRADE_CONFIRM_PROGRAM, program);
  const address = { deliveryAddressId: 'a2', provinceId: 650000, cityId: 650100, areaId: 650102 };
  await keepCheckout({ defaultAddr: address });
  const storeId = 1101;
  const rule = { mid: storeId, freightTemplateType: 0, storeId, freeId: 1, freightDescribe: '满199元包邮' } as const;
  const params = { ...rule, goodsInfoIds: [known.promotions], tradeType: 'orderConfirm' } as const;
  const { leave, comeBack } = openScreen(GoodsListPromotion, { ...params, goodsInfoIds: [...params.goodsInfoIds] });
  await screen.findByText(/已选1件/);
  await screen.findByText(/未满足条件.还差￥/);
  const fields = await screen.findAllByLabelText('数量');
  const empty = fields.findIndex(({ props }) => props.value === '0');
  fireEvent.changeText(fields[empty] as never, '6');
  fireEvent(fields[empty] as never, 'blur');
  await screen.findByText(/已选7件/);

  // Unsent changes are kept while the buyer looks at the goods.
  leave();
  await comeBack();
  await pass(50);
  await screen.findByText(/已选7件/);
  press('去结算');
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderConfirm' }]));
  expect(carts(world.sandbox.mall).of(me())).toEqual([]);
  const sent = await storage.getJson<typeof program>(cache.TRADE_CONFIRM_PROGRAM);
  expect(sent?.tradeItems.map(({ num }) => num)).toEqual([1, 6]);
  expect(await storage.getJson('confirmAddr')).toEqual(address);
  expect(sent?.addressId).toBe('650000|650100|650102|');
});
