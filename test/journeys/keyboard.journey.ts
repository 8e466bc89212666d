import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { inFront } from './browser';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const TEA = '9001001';

/** Labels of the elements that the Tab key reaches. */
async function reached(page: Page): Promise<string[]> {
  const labels = new Set<string>();
  for (let presses = 0; presses < 20; presses++) {
    await page.keyboard.press('Tab');
    const label = await page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
    if (label) labels.add(label);
  }
  return [...labels].sort();
}

test('the Tab key reaches nothing below the privacy question', async () => {
  const page = await open('', { agreed: false });
  await see(page, '我已阅读并同意');
  assert.deepEqual(await reached(page), ['《用户协议》', '《隐私政策》', '我已阅读并同意', '拒绝']);
});

test('Tab stays on the front screen, Escape closes the top layer, Enter logs in', async () => {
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

test('a screen reader gets prices, sums and addresses, and announces new screens and panels', async () => {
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
  await page.waitForFunction(() => document.activeElement?.matches('[role=dialog][aria-label=选择规格和数量]'));
});

const focus = (page: Page, name: string | RegExp, role: 'button' | 'checkbox' = 'button') =>
  inFront(page, page.getByRole(role, { name })).focus();
const waitForFocus = (page: Page, words: string) =>
  page.waitForFunction((name) => {
    const key = document.activeElement;
    return (key?.getAttribute('aria-label') ?? key?.textContent)?.startsWith(name);
  }, words);

test('the space bar ticks a box, and a count keeps the focus at its minimum', async () => {
  await control('fill the cart', { goods: `${TEA}*2` });
  const page = await open('PurchaseOrder', { isCustomer: true });
  const box = inFront(page, page.getByRole('checkbox', { name: /^高山云雾绿茶/ }));
  const before = await box.getAttribute('aria-checked');
  await box.press(' ');
  await page.waitForFunction((was) => document.activeElement?.getAttribute('aria-checked') !== was, before);
  await focus(page, '减少数量');
  for (const _press of ['to 1', 'no further']) await page.keyboard.press('Enter');
  await waitForFocus(page, '减少数量');
  await page.waitForFunction(() => document.querySelector<HTMLInputElement>('[aria-label=数量]')?.value === '1');
});

test('the focus returns to its place after goods or a panel, and panels have a name', async () => {
  const page = await open('GoodsList', { isCustomer: true });
  await focus(page, /^筛选/);
  await page.keyboard.press('Enter');
  await page.waitForFunction(() => document.activeElement?.matches('[role=dialog][aria-label=筛选]'));
  await page.keyboard.press('Escape');
  await waitForFocus(page, '筛选');
  await focus(page, /^轻量缓震跑步鞋.*￥/);
  await page.keyboard.press('Enter');
  await page.waitForFunction(() => document.activeElement?.matches('main'));
  await page.goBack();
  await waitForFocus(page, '轻量缓震跑步鞋');
});

/** Whether the row's button with this name is visible. */
const isInSight = (page: Page, name: string) =>
  page
    .getByRole('button', { name })
    .first()
    .evaluate((key) => {
      const { left, top, width, height } = key.getBoundingClientRect();
      return key.contains(document.elementFromPoint(left + width / 2, top + height / 2));
    });

test('an address is focused before its buttons, which only open for a keyboard', async () => {
  const page = await open('UserReceiveAddress', { isCustomer: true });
  await focus(page, '编辑林小满的地址');
  for (const _press of ['设为默认', '删除']) await page.keyboard.press('Tab');
  await waitForFocus(page, '删除');
  await page.waitForTimeout(300);
  assert.equal(await isInSight(page, '删除'), true);
  await page.keyboard.press('Tab');
  await waitForFocus(page, '林建国');
  await page.waitForTimeout(300);
  assert.equal(await isInSight(page, '删除'), false);

  const { x = 0, y = 0 } = (await inFront(page, page.getByText(/文三路/)).boundingBox()) ?? {};
  await page.mouse.move(x + 150, y + 5);
  await page.mouse.down();
  await page.mouse.move(x - 50, y + 5, { steps: 5 });
  await page.mouse.up();
  await page.waitForTimeout(300);
  await page.getByRole('button', { name: '删除' }).first().click();
  await press(page, '取消');
  await page.waitForTimeout(300);
  assert.equal(await isInSight(page, '删除'), false);
});

test('Escape that only drops a half-written Chinese word leaves the page open', async () => {
  const page = await open('OrderList', { isCustomer: true });
  await page.locator('input').last().click();
  const device = await page.context().newCDPSession(page);
  const write = (text: string) =>
    device.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await write('cha');
  await device.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Process', windowsVirtualKeyCode: 229 });
  await write('');
  await device.send('Input.dispatchKeyEvent', { type: 'keyUp', key: 'Escape', windowsVirtualKeyCode: 27 });
  await page.waitForTimeout(500);
  assert.match(page.url(), /OrderList/);
  await page.keyboard.press('Escape');
  await page.waitForURL((url) => !url.pathname.includes('OrderList'));
});
