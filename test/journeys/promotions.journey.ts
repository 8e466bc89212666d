import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

const go = (page: Page, route: string) => page.goto(new URL(`/${route}`, page.url()).href);
const first = (page: Page, words: string) =>
  page
    .getByLabel(words, { exact: true })
    .or(page.getByText(words, { exact: true }))
    .and(page.locator(':not([inert] *)'))
    .filter({ visible: true })
    .first();

test('a coupon from the centre and a promotion lower the price of the same order', async () => {
  const page = await open('CouponCenter', { isCustomer: true });
  await see(page, '精选好物满减券');
  await first(page, '领取').click();
  await see(page, '已领取');

  await go(page, 'MyCoupon');
  await see(page, '未使用(7)');
  await first(page, '立即使用').click();
  await see(page, '满300减30');

  await go(page, 'GoodsListPromotion?mid=10000');
  await see(page, /未满足条件.还差¥199/);
  await first(page, '增加数量').click();
  await see(page, /未满足条件.还差¥1\d\d/);
  await first(page, '数量').fill('20');
  await see(page, /^满足条件.可减¥100/);
  await press(page, '去购物车');
  await page.getByTestId('shop-cart-confirm').click();
  await page.waitForURL('**/OrderConfirm*');
  // 30 yuan, and 10 % of 373.40 by the store’s own coupon.
  await see(page, '-¥67.34');
});

test('a package is bought in one go', async () => {
  const page = await open('CombinationGoods?skuId=9013001', { isCustomer: true });
  await see(page, '办公室提神套装');
  await first(page, '购买套餐').click();
  await page.waitForURL('**/OrderConfirm*');
  await press(page, '提交订单');
  await page.waitForURL(/Pay/);
});

test('a buyer adds goods to reach free delivery for the same order', async () => {
  await control('fill the cart', { goods: '9001001' });
  const page = await open('PurchaseOrder', { isCustomer: true });
  await page.getByTestId('shop-cart-confirm').click();
  await page.waitForURL('**/OrderConfirm*');
  await press(page, '去凑单');
  await press(page, '选购商品');
  await see(page, '免运费凑单');
  await see(page, /未满足条件.还差￥83.8/);
  await first(page, '数量').fill('3');
  await see(page, /^满足条件.已享受包邮/);
  await press(page, '去结算');
  await page.waitForURL('**/OrderConfirm*');
  await see(page, '¥384.00');
});
