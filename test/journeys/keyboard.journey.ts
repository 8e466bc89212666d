import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { inFront, press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const TEA = '9001001';

/** What the Tab key reaches, by its labels. */
async function reached(page: Page): Promise<string[]> {
  const labels = new Set<string>();
  for (let presses = 0; presses < 20; presses++) {
    await page.keyboard.press('Tab');
    const label = await page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
    if (label) labels.add(label);
  }
  return [...labels].sort();
}

test('under the privacy question nothing can be reached', async () => {
  const page = await open('', { agreed: false });
  await see(page, '我已阅读并同意');
  assert.deepEqual(await reached(page), ['《用户协议》', '《隐私政策》', '我已阅读并同意', '拒绝']);
});

test('Tab stays on the screen in front, Escape closes what lies over it, Enter logs in', async () => {
  const page = await open('Login');
  await press(page, '账号密码登录');
  const labels = await reached(page);
  assert.deepEqual([labels.includes('忘记密码'), labels.includes('购物车')], [true, false]);
  await press(page, '《隐私政策》');
  await see(page, '隐私政策');
  assert.deepEqual(await reached(page), ['返回']);
  await page.keyboard.press('Escape');
  await type(page, '请输入手机号', '13812345678');
  await type(page, '请输入密码', 'mall2027');
  await page.keyboard.press('Enter');
  await press(page, '同意');
  await see(page, '领券中心');
});

test('who can’t see hears prices, sums and addresses, and is told of screens and panels that come', async () => {
  await control('place an order');
  await control('go to the checkout', { skus: `${TEA}:1` });
  const page = await open('OrderConfirm', { isCustomer: true });
  const key = (name: RegExp) => inFront(page, page.getByRole('button', { name }));
  await key(/^收货地址 林小满.*文三路/).waitFor();
  await page.goto(new URL('/OrderList', page.url()).href);
  await key(/^订单 待付款.*合计 ￥\d/).waitFor();

  await page.goto(new URL('/GoodsList', page.url()).href);
  await key(/^高山云雾绿茶.*￥128\.00/).press('Enter');
  await page.waitForFunction(() => /^高山云雾绿茶/.test(document.title) && document.activeElement?.matches('main'));
  await key(/^加入购物车$/).press('Enter');
  await page.waitForFunction(() => document.activeElement?.matches('[aria-modal] button'));
});
