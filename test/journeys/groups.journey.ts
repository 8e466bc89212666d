import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { known } from '~/sandbox/goods/known';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

const HEADPHONES = '降噪头戴式耳机 40小时续航 蓝牙5.4 双设备连接';
const go = (page: Page, route: string) => page.goto(new URL(`/${route}`, page.url()).href);

/** Places the order in the checkout and pays it. */
async function orderAndPay(page: Page): Promise<void> {
  await page.locator('[aria-label="提交订单"]:not([aria-disabled="true"])').last().click({ timeout: 20_000 });
  await page.waitForURL('**/PayOrder*');
  await press(page, '余额支付');
  await page.getByLabel('支付密码').last().fill('123456');
  await press(page, '确定');
  await see(page, '订单支付成功');
}

/** Takes the number of pieces that the chooser suggests. */
async function choose(page: Page): Promise<void> {
  await press(page, '立即抢购');
  await see(page, '数量');
  await press(page, '立即抢购');
}
async function rush(page: Page): Promise<void> {
  await choose(page);
  await see(page, '积极抢购中...');
}

test('a flash sale is won and paid; the next one is lost', async () => {
  const page = await open('FlashSale', { isCustomer: true });
  await see(page, '去抢购');
  await page
    .getByLabel(/即将开始$/)
    .first()
    .click();
  await see(page, '后开始');
  await page.getByLabel(/抢购中$/).click();
  await press(page, HEADPHONES);
  await rush(page);
  await control('pass', { minutes: '1' });
  await orderAndPay(page);

  await go(page, `GoodsDetail?skuId=${known.flashSale}`);
  await rush(page);
  await control('lose a flash sale');
  await see(page, '抢购失败');
  await page.waitForURL('**/FlashSale');
});

test('a buyer joins another buyer’s group and completes it; his own group expires and is refunded', async () => {
  await control('a customer opens a group', { account: '13987654321' });
  const page = await open(`SpellGroupDetail?skuId=${known.groupon}`, { isCustomer: true });
  await see(page, '周明远');
  await press(page, '立即参团');
  await see(page, '参团详情');
  await press(page, '立即参团');
  await press(page, '¥49.90');
  await orderAndPay(page);
  await go(page, 'GroupOrderList');
  await see(page, '拼团成功，已支付');

  await go(page, `SpellGroupDetail?skuId=${known.groupon}`);
  await see(page, /文三路90号/);
  await press(page, '2人拼');
  await press(page, '¥49.90');
  await orderAndPay(page);
  await go(page, 'GroupOrderList');
  await press(page, '拼团中，已支付');
  await see(page, '邀请好友参团');
  await control('pass', { minutes: String(24 * 60) });
  await go(page, 'GroupOrderList');
  await see(page, '拼团失败，金额退回');
});

test('goods with an appointment are bought when the sale begins', async () => {
  const page = await open(`GoodsDetail?skuId=${known.appointment}`, { isCustomer: true });
  await press(page, '立即预约');
  await page.getByText('立即预约', { exact: true }).last().click();
  await see(page, '预约成功，可前往我的-预约查看预约记录');
  await go(page, 'PreBuyList');
  await see(page, '距开抢');
  await control('pass', { minutes: String(48 * 60) });
  await page.reload();
  await press(page, '立即抢购');
  await see(page, '购物车');
  await choose(page);
  await orderAndPay(page);
});
