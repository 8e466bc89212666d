import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

/** The test id of the topmost visible order. Orders of covered screens don't count. */
const firstOrder = (page: Page) =>
  page.evaluate<string>(`(() => {
    for (let y = 150; y < innerHeight; y += 20) {
      const row = document.elementFromPoint(150, y)?.closest('[data-testid^="order-"]');
      if (row) return row.getAttribute('data-testid');
    }
  })()`);
const back = (page: Page) => page.getByLabel('返回').last().click();

test('after looking at an order far down the list the buyer returns to the same place', async () => {
  await control('place many orders', { times: '60' });
  const page = await open('OrderList', { isCustomer: true });
  await see(page, '去付款');
  await page.mouse.move(200, 500);
  for (let step = 0; step < 40; step++) {
    await page.mouse.wheel(0, 150);
    await page.waitForTimeout(20);
  }
  await page.waitForTimeout(500);
  const order = await firstOrder(page);
  await page.getByTestId(order).click();
  await see(page, '订单编号');
  await back(page);
  await page.waitForTimeout(1_000);
  assert.equal(await firstOrder(page), order);
});

test('a cancelled order leaves the list of unpaid ones and is shown as void', async () => {
  await control('place an order');
  const page = await open('OrderList?tabKey=payState-NOT_PAID', { isCustomer: true });
  page.on('dialog', (dialog) => void dialog.accept());
  await press(page, '待付款');
  await page.getByTestId(await firstOrder(page)).click();
  await see(page, '订单编号');
  await press(page, '取消订单');
  if (await page.getByText('您确定要取消该订单?').count()) await press(page, '确定');
  await see(page, '买家取消订单');
  await back(page);
  await see(page, '您暂时还没有订单哦');
  await press(page, '全部订单');
  await see(page, '已作废');
});

test("a double tap on a dialog's button presses nothing behind the dialog", async () => {
  await control('place an order');
  await control('pay an order');
  await control('place an order');
  const page = await open('OrderList', { isCustomer: true });
  await press(page, '取消订单');
  await page.getByText('确定', { exact: true }).last().dblclick();
  await see(page, '已作废');
  await page.waitForTimeout(1_000);
  await see(page, '我的订单');
});

test('the final payment of a deposit sale is made in time, with a coupon other than the best one', async () => {
  await control('place an order', { skuId: '9008001', num: '1' });
  await control('pay an order');
  await control('pass', { minutes: String(7.5 * 24 * 60) });
  const page = await open('OrderList', { isCustomer: true });
  await press(page, '支付尾款');
  await see(page, '-¥300.00');
  await press(page, '优惠券');
  await press(page, '平台满减券');
  await press(page, '确定');
  await see(page, '-¥20.00');
  await press(page, '支付尾款');
  await see(page, '收银台');
});
