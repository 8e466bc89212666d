import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { logIn, press, see, setUp } from './setUp';

const { control, open } = setUp();

const TEA = '9022001';
const box = (page: Page, name: string) => page.getByTestId(`shop-cart-goods-checkBox-${name}`);
const counts = (page: Page) => page.getByRole('textbox', { name: '数量' });
const settle = (page: Page) => page.getByTestId('shop-cart-confirm');

test("the cart's sums follow every choice, and exactly the ticked lines are ordered", async () => {
  await control('fill the cart', { goods: `${TEA}*2,2065001,1645001*3,9003001,9017001` });
  const page = await open('PurchaseOrder', { isCustomer: true });
  // 276 - 40, 299 and 296.70.
  await see(page, '总额: ¥871.70');
  await see(page, /优惠: -¥/);
  await box(page, '声野 开放式运动耳机 双设备连接').click();
  await see(page, '总额: ¥572.70');

  await counts(page).first().fill('3');
  await see(page, '总额: ¥710.70');
  await press(page, '满199减40，满399减100');
  await press(page, '满299元赠好礼');
  await page.getByLabel('关闭').last().click();
  await see(page, '您已满足满299元获赠品');

  await press(page, '清空失效商品');
  await page.getByText('失效商品', { exact: true }).waitFor({ state: 'detached' });
  await counts(page).first().fill('2');
  await settle(page).click();
  await page.waitForURL('**/OrderConfirm*');
  const ordered = await page.evaluate(() => localStorage.getItem('kelto-app@trade_confirm_program'));
  const { tradeItems } = JSON.parse(ordered ?? '{}');
  assert.deepEqual(
    tradeItems.map(({ skuId, num }: { skuId: string; num: number }) => [skuId, num]),
    [
      [TEA, 2],
      ['1645001', 3],
    ],
  );
});

test('a visitor fills a cart, logs in at the checkout and goes on with the same goods', async () => {
  const page = await open();
  await page
    .getByTestId(/^goods-list-addCart/)
    .first()
    .click();
  await press(page, '加入购物车');
  await page.getByRole('tab', { name: '购物车' }).click();
  await see(page, '购物车(1)');
  await settle(page).click();
  await logIn(page, '13812345678');
  await see(page, /北山街道/);
  await settle(page).click();
  await page.waitForURL('**/OrderConfirm*');
});

test('a visitor who adds goods to his cart logs in, returns to the goods, and has them in the cart', async () => {
  const page = await open(`GoodsDetail?skuId=${TEA}`);
  await press(page, '加入购物车');
  await press(page, '确定');
  await logIn(page, '13812345678');
  // The customer's address shows that the page was loaded again after the login.
  await see(page, /文三路90号/);
  assert.match(page.url(), new RegExp(`GoodsDetail.*${TEA}`));
  // Wait, so that the next tap doesn't count as a double tap on the chooser's button.
  await page.waitForTimeout(400);
  await press(page, '加入购物车');
  await press(page, '确定');
  await page
    .getByRole('button', { name: /^购物车/ })
    .last()
    .getByText('1')
    .waitFor();
});
