import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { carts } from '~/sandbox/goods/carts';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { logIn, pass, world } from '~/test/world';
import CouponPromotion from './index';
import { benefitText, periodText } from './words';

test.each([
  [{ couponMarketingType: 0, fullBuyType: 1, fullBuyPrice: 99, denomination: 10 }, '满99减10'],
  [{ couponMarketingType: 1, fullBuyType: 1, fullBuyPrice: 100, denomination: 0.85 }, '满100打8.5折'],
  [{ couponMarketingType: 2, fullBuyType: 0, couponDiscountMode: 1 }, '满0包邮'],
  [{ couponMarketingType: 2, fullBuyType: 0, denomination: 6 }, '满0减6元运费'],
  [{ couponMarketingType: 7 }, '-'],
])('%j reads %s', (coupon, text) => expect(benefitText(coupon)).toBe(text));

test('a coupon shows fixed dates, or the days from the moment when it is taken', () => {
  const days = { startTime: '2027-01-01 08:00:00', endTime: '2027-02-01 08:00:00' };
  const held = { ...days, rangeDayType: 1 };
  expect([days, held, { ...held, effectiveDays: 7 }].map(periodText)).toEqual([
    '2027-01-01至2027-02-01',
    '2027-01-01至2027-02-01',
    '领取后7天内',
  ]);
});

const press = (label: string, at = 0) => fireEvent.press(screen.getAllByLabelText(label)[at] as never);
const questions = () =>
  world.sandbox.calls
    .filter(({ url }) => url === '/coupon-info/coupon-goods')
    .map(({ body }) => body as Record<string, unknown>);
const counts = () => screen.getAllByLabelText('数量').map(({ props }) => props.value);
const inCart = () =>
  carts(world.sandbox.mall)
    .of(firstCustomer(world.sandbox.mall))
    .map(({ goodsInfoId, count }) => ({ goodsInfoId, count }));

test('goods for a coupon are counted into the cart, where the purchase continues', async () => {
  await logIn();
  world.sandbox.fail('/coupon-info/couponInfoById', 'no connection', 1);
  const { leave, comeBack } = openScreen(CouponPromotion, { couponId: 'brand2', activityId: 'my-detail' });
  fireEvent.press(await screen.findByText('加载失败，点击重试'));
  await screen.findByText('满150减15');
  await screen.findAllByLabelText('增加数量');
  const asked = { couponId: 'brand2', activity: '', sortFlag: 0, keywords: '', brandIds: [], cateIds: [] };
  expect(questions()[0]).toEqual({ ...asked, pageNum: 0, pageSize: 20 });
  press('筛选');
  await screen.findByText('分类');
  expect(screen.queryByText('自营商品')).toBeNull();
  press('确定');

  press('增加数量');
  press('增加数量');
  press('增加数量', 1);
  await pass(900);
  await waitFor(() => expect(inCart().map(({ count }) => count)).toEqual([1, 2]));
  expect(counts().slice(0, 3)).toEqual(['2', '1', '0']);

  // Changes of the cart show here when the buyer comes back.
  leave();
  carts(world.sandbox.mall).set(firstCustomer(world.sandbox.mall), []);
  await comeBack();
  await waitFor(() => expect(counts()[0]).toBe('0'));
  press('去购物车');
  expect(world.opened).toEqual([{ routeName: 'PurchaseOrderWithoutBottom' }]);
});

test('the list can be searched and sorted, and an empty search lists everything again', async () => {
  await logIn();
  openScreen(CouponPromotion, { couponId: 'mall30', activityId: 'offer-mall30' });
  await screen.findAllByLabelText('增加数量');
  const field = screen.getByLabelText('搜索活动内商品');
  fireEvent.changeText(field, ' 红茶 ');
  press('搜索');
  await waitFor(() => expect(questions()[1]).toMatchObject({ keywords: '红茶', activity: 'offer-mall30' }));
  // Wait until equal requests are no longer merged: earlier, the first answer would be used again.
  await pass(1_600);
  fireEvent.changeText(field, '');
  press('价格');
  press('价格');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ keywords: '', sortFlag: 2 }));
});
