import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { known } from '~/sandbox/goods/known';
import { logIn, press, see, setUp } from './setUp';

const { control, open } = setUp();

const pathOf = (page: Page) => new URL(page.url()).pathname;
/** Hides or shows the page, as when the buyer switches to another app and back. */
const turn = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate(`Object.defineProperty(document, 'visibilityState', { configurable: true, value: '${state}' });
    document.dispatchEvent(new Event('visibilitychange'))`);

test('an order that is answered late leaves the buyer on the screen that he has opened meanwhile', async () => {
  await control('fill the cart', { goods: known.plain });
  const page = await open('PurchaseOrder', { isCustomer: true });
  await page.getByTestId('shop-cart-confirm').click();
  await page.locator('[aria-label="提交订单"]:not([aria-disabled="true"])').last().waitFor();
  await control('fail', { path: '/optimization/trade/commit', fault: { late: 3_000 } });
  await press(page, '提交订单');
  await page.waitForTimeout(1_000);
  await page.goBack();
  await page.waitForURL('**/PurchaseOrder');
  await press(page, '首页');
  await page.waitForTimeout(3_500);
  assert.equal(pathOf(page), '/');
  await press(page, '我的');
  await see(page, '我的订单');
});

test('a visitor who logs in over goods returns to them as a customer', async () => {
  const page = await open(`GoodsDetail?skuId=${known.plain}`);
  await press(page, '收藏');
  await logIn(page, '13987654321');
  await see(page, '登录成功');
  await press(page, '收藏');
  await see(page, '已收藏');
});

test('the cart is up to date when the buyer comes back to the app', async () => {
  await control('fill the cart', { goods: `${known.plain},${known.severalSpecs}` });
  const page = await open('PurchaseOrder', { isCustomer: true });
  await see(page, '购物车(2)');
  await turn(page, 'hidden');
  await control('fill the cart', { goods: `${known.plain}*3` });
  await turn(page, 'visible');
  await see(page, '购物车(1)');
});
