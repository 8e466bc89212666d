import assert from 'node:assert/strict';
import { test } from 'node:test';
import { PHONE } from './browser';
import { see, setUp, press as tap } from './setUp';

const { control, open } = setUp();

test('the first start asks for consent, and remembers it', async () => {
  const page = await open('', { agreed: false });
  await see(page, '温馨提示');
  await page.getByText('《隐私政策》').last().click();
  await see(page, '隐私政策');
  await page.getByLabel('返回').last().click();
  await page.getByTestId('privacy-policy-readAndAgree').click();
  await see(page, '领券中心');
  await page.reload();
  await see(page, '领券中心');
  await page.waitForTimeout(500);
  assert.equal(await page.getByText('温馨提示').count(), 0);
});

test('screens have addresses: back, forward and reload work', async () => {
  const page = await open('PointsList', { isCustomer: true });
  await see(page, '当前积分');
  await tap(page, '积分商城');
  await page.waitForURL('**/PointsMall');
  await page.goBack();
  await see(page, '当前积分');
  await page.goForward();
  await page.waitForURL('**/PointsMall');
  await page.reload();
  await page.getByLabel('返回').last().click();
  await see(page, '当前积分');
  await page.getByLabel('返回').last().click();
  await see(page, '领券中心');
  assert.equal(new URL(page.url()).pathname, '/');
});

test('a browser’s back closes the layer in front first, also on the first screen of a link', async () => {
  const page = await open('GoodsDetail?skuId=9002001');
  await tap(page, '购物车');
  await page.waitForURL('**/PurchaseOrder*');
  await page.goBack();
  for (const round of ['after another screen', 'again', 'after a reload']) {
    if (round === 'after a reload') await page.reload();
    await tap(page, '收藏');
    await page.getByTestId('login').waitFor();
    await page.goBack();
    await page.getByTestId('login').waitFor({ state: 'detached' });
    assert.equal(new URL(page.url()).pathname, '/GoodsDetail', round);
  }
  await tap(page, '购物车');
  await page.waitForURL('**/PurchaseOrder*');
  await page.goBack();
  await page.waitForURL('**/GoodsDetail*');
  await page.goBack();
  await page.waitForURL('about:blank');
});

test('the app takes colours and tabs from the server, and the tabs switch', async () => {
  const context = { config: { context: JSON.stringify({ themeColor: '#1677FF' }) } };
  await control('fail', { path: '/theme-color/get', fault: { code: 'K000000', context } });
  const page = await open();
  // Code that ran before the colours arrived would still use the app's own colours.
  const tab = page.getByRole('tab', { name: '首页' }).getByText('首页');
  assert.equal(await tab.evaluate((text) => getComputedStyle(text).color), 'rgb(22, 119, 255)');
  await page.getByRole('tab', { name: '分类' }).click();
  await page.waitForURL('**/AllListWithTarBar');
  assert.equal(await page.evaluate(() => localStorage.getItem('kLastThemeColor')), '#1677FF');
});

test('a stopped service shows its notice and nothing else', async () => {
  await control('stop', { notice: '系统升级中\n预计 8:00 恢复' });
  const page = await open();
  await see(page, '停机公告');
  await see(page, '预计 8:00 恢复');
  assert.equal(await page.getByLabel('返回').count(), 0);
});

test('an unreachable server is reported once, and the app starts by itself as soon as it answers', async () => {
  await control('fail', { path: '/userSetting/isVisitWithLogin', fault: { code: 'K000001', status: 500 } });
  const page = await open();
  await page.getByTestId('message-tip').waitFor();
  await control('mend');
  await see(page, '领券中心');
});

test('a busy server leads to the rate-limit screen, and back', async () => {
  await control('fail', { path: '/appMessage/page', fault: { code: 'K1', status: 429 } });
  const page = await open();
  await see(page, '限流页面');
  await control('mend');
  await page.getByText('返回首页').click();
  await see(page, '领券中心');
});

test('an opened push message waits until the app can open screens', async () => {
  // A stored login needs only one of these answers.
  for (const path of ['/userSetting/isVisitWithLogin', '/recommend/config'])
    await control('fail', { path, fault: { late: 1_500 } });
  const page = await open('', { isCustomer: true });
  await page.getByRole('progressbar').waitFor();
  await page.evaluate(() => {
    window.dispatchEvent(new CustomEvent('push-message', { detail: '{"type":8,"node":2}' }));
  });
  await see(page, '当前积分');
});

test("pages of other sites can't use the control panel", async () => {
  const address = new URL('/control/login', (await open()).url());
  const reply = await fetch(address, { method: 'POST', headers: { origin: 'https://elsewhere.example' } });
  assert.equal(reply.status, 403);
});

test('a form of the control panel takes empty fields, and its result is in view', async () => {
  const page = await open('control');
  await page.locator('form', { hasText: '替客户下一笔待付款订单' }).getByRole('button').click();
  const result = await page.getByText(/^O\d+$/).boundingBox();
  assert.ok(result && result.y + result.height <= PHONE.height);
});
