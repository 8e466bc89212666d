import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { faceValue, getCouponIconLinear } from './coupon';
import { namedScopeText, scopeText, storeText, thresholdText, typeText, validityText } from './words';

test.each([
  [{ couponMarketingType: 0, denomination: 20 }, '¥20'],
  [{ couponMarketingType: 1, denomination: 0.85 }, '8.5折'],
  [{ couponMarketingType: 1, denomination: 0.9 }, '9折'],
  [{ couponMarketingType: 1, denomination: 0 }, ''],
  [{ couponMarketingType: 2, couponDiscountMode: 1, denomination: 8 }, '免邮'],
  [{ couponMarketingType: 2, couponDiscountMode: 0, denomination: 8 }, '¥8'],
  [{ denomination: 8 }, '¥8'],
  [{ couponMarketingType: 5, denomination: 8 }, ''],
])('%j is worth %s', (coupon, text) => {
  const { sign = '', figure = '', fraction = '', unit = '' } = faceValue(coupon) ?? {};
  expect(sign + figure + fraction + unit).toBe(text);
});

test('a kind of coupon without its own colours has the mall’s', () => {
  expect(getCouponIconLinear({ couponType: 1, couponMarketingType: 2 })).toEqual(['#5CB8FF', '#3D7EFF']);
  expect(getCouponIconLinear({ couponType: 2, couponMarketingType: 2 })).toEqual(theme.getLinearColor());
});

test.each([
  [{ couponType: 0, couponMarketingType: 0 }, '通用满减券'],
  [{ couponType: 1, couponMarketingType: 2 }, '店铺运费券'],
  [{ couponType: 2, couponMarketingType: 2 }, '运费券'],
  [{ couponType: 1 }, '店铺券'],
  [{}, ''],
])('%j is called %s', (coupon, text) => expect(typeText(coupon)).toBe(text));

test.each([
  [0, '商品：全部商品', '商品：全部商品'],
  [1, '品牌：部分品牌', '品牌：仅限 半盏 履记'],
  [5, '分类：部分分类', '商品：部分商品'],
  [6, '店铺：部分店铺', '店铺：部分店铺'],
  [4, '商品：部分商品', '商品：部分商品'],
])('scope %i reads %s, and with names %s', (scopeType, short, named) => {
  const coupon = { scopeType, scopeNames: ['半盏', '', '履记'] };
  expect([scopeText(coupon), namedScopeText(coupon)]).toEqual([short, named]);
});

test('the texts for a coupon’s store, period and threshold', () => {
  expect([thresholdText({ fullBuyType: 1, fullBuyPrice: 99 }), thresholdText({ fullBuyType: 0 })]).toEqual([
    '满99可用',
    '无门槛',
  ]);
  const stores = [{ platformFlag: 1 }, { storeName: '茶铺' }, {}, { storeId: '-1' }];
  expect(stores.map((coupon) => storeText(coupon, '书店'))).toEqual(['全平台可用', '仅茶铺可用', '仅书店可用', '']);
  const [start, end] = ['2027-01-01 08:00:00', '2027-02-01 08:00:00'];
  expect(validityText({ rangeDayType: 1, effectiveDays: 7 })).toBe('领取后7天内有效');
  expect(validityText({ couponStartTime: start, couponEndTime: end })).toBe(`${start}至${end}`);
  expect(validityText({ rangeDayType: 1, startTime: start, endTime: end }, formatDay)).toBe('2027-01-01至2027-02-01');
  expect(validityText({})).toBe('');
});
