import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn, press, see, setUp } from './setUp';

const LIN = '13812345678';
const ZHOU = '13987654321';

const { control, open } = setUp();

test('after an expired login the buyer logs in again and continues his form', async () => {
  const page = await open('CompanyInfo', { isCustomer: true });
  await press(page, '企业人数');
  await press(page, '100-499');
  await press(page, '确定');
  await control('fail', { path: 'PUT /enterpriseInfo', fault: { code: 'K000015' } });
  await press(page, '保存');
  await logIn(page, LIN);
  await see(page, '登录成功');
  await see(page, '100-499');
});

test('a login that expires during the payment is renewed over the pay password, and the payment succeeds', async () => {
  const tid = await control<string>('place an order');
  const page = await open(`PayOrder?tid=${tid}`, { isCustomer: true });
  const enter = async () => {
    await see(page, '输入支付密码');
    await page.getByLabel('支付密码', { exact: true }).last().fill('123456');
    await press(page, '确定');
  };
  await press(page, '余额支付');
  await control('fail', { path: '/checkCustomerPayPwd', fault: { code: 'K000015' } });
  await enter();
  await see(page, '手机号登录');
  await control('mend');
  await logIn(page, LIN);
  await enter();
  await see(page, '返回首页');
});

test('the right pay password can be typed right after a wrong one', async () => {
  const tid = await control<string>('place an order');
  const page = await open(`PayOrder?tid=${tid}`, { isCustomer: true });
  await press(page, '余额支付');
  await page.getByLabel('支付密码', { exact: true }).last().fill('654321');
  await press(page, '确定');
  await see(page, '密码错误，还有2次机会');
  await page.keyboard.type('123456', { delay: 50 });
  await press(page, '确定');
  await see(page, '订单支付成功');
});

test("after an expired login another customer can't go back to any of the open screens", async () => {
  await control('fail', { path: 'GET /goods/history', fault: { code: 'K000015' } });
  const page = await open('GoodsListWithoutBottom?queryString=茶', { isCustomer: true });
  await page.getByTestId('goods-list-search').last().click();
  await logIn(page, ZHOU);
  await see(page, '领券中心');
  await page.waitForURL((url) => url.pathname === '/');
  await page.goBack();
  await page.waitForURL((url) => url.pathname === '/');
  await see(page, '领券中心');
  assert.equal(await page.getByTestId('goods-list-search').count(), 0);
});

test("a tab with one customer's data starts again when another customer logs in in a second tab", async () => {
  const page = await open('PointsList', { isCustomer: true });
  await see(page, '当前积分');
  const beside = await page.context().newPage();
  await beside.goto(new URL('/Login', page.url()).href);
  await logIn(beside, ZHOU);
  await see(page, '领券中心');
  assert.equal(new URL(page.url()).pathname, '/');
});

test("text from the server can't open a page of its own, nor read what is typed", async () => {
  const elsewhere = '/mobile/pages/package-A/login/vip-agreement/index?type=2';
  const privacyPolicy = `<base target="_self"><meta http-equiv="refresh" content="0;url=${elsewhere}">
    <iframe src="${elsewhere}"></iframe><form action="${elsewhere}"><input name="password" value="x"></form>
    <script>parent.postMessage('999', '*')</script><img src="x" onerror="parent.postMessage('999', '*')">
    <p>我们重视您的隐私。</p><a href="${elsewhere}" target="_self">全文</a>`;
  await control('fail', {
    path: '/privacypolicy/queryPrivacyPolicy/0',
    fault: { code: 'K000000', context: { privacyPolicy } },
  });
  const page = await open('PrivacyPolicy');
  const text = page.getByTitle('正文').contentFrame();
  await text.getByText('我们重视您的隐私。').waitFor();
  const outside = page.context().waitForEvent('page');
  await text.getByText('全文').click();
  assert.match((await outside).url(), /vip-agreement/);
  await text.getByText('我们重视您的隐私。').waitFor();
  assert.equal(await text.locator('input, iframe').count(), 0);
  assert.equal(page.frames().length, 2);
  assert.ok(((await page.getByTitle('正文').boundingBox())?.height ?? 0) < 500);
});
