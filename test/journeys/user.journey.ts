import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { logIn, press, see, setUp, type, typeCode } from './setUp';

const { control, open } = setUp();

/** The second customer. He has no orders, cards or debts. */
const PHONE = '13987654321';
const tap = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last().click({ timeout: 20_000 });

async function enter(account = PHONE, password?: string): Promise<Page> {
  const page = await open('UserCenter');
  await press(page, '登录');
  await logIn(page, account, password);
  await see(page, `${account.slice(0, 3)}****${account.slice(7)}`);
  return page;
}

test('the profile is edited on several screens and saved on one; user centre and settings show it', async () => {
  const page = await enter();
  await tap(page, '设置');
  await page.getByRole('button', { name: '基础信息' }).click();
  await press(page, '昵称');
  await type(page, '请输入昵称', '老周');
  await tap(page, '保存');
  await see(page, '老周');
  await press(page, '头像');
  await tap(page, '更换头像');
  const chooser = page.waitForEvent('filechooser');
  await press(page, '我的相册');
  await (await chooser).setFiles('tykit/biz/account/sampleLicence.jpg');
  await see(page, '上传成功!');
  // A message that replaces another one is only shown for the rest of its time.
  await page.getByText('上传成功!').waitFor({ state: 'hidden' });
  await tap(page, '返回');
  await tap(page, '保存');
  await see(page, '操作成功！');
  await tap(page, '返回');
  await see(page, '老周');
  await page.getByTestId('setting-back').last().click();
  await see(page, '老周');
  assert.equal(await page.locator('img[src*="/uploads/"]').last().isVisible(), true);
});

test('an address is added, made the default, corrected and deleted', async () => {
  const page = await enter();
  await press(page, '收货地址');
  await press(page, '去添加');
  await type(page, '请填写收货人姓名', '周明远');
  await type(page, '请填写收货人手机号', PHONE);
  await press(page, '请选择省、市、区、街道');
  for (const region of ['浙江省', '杭州市', '西湖区', '北山街道'])
    await page.getByRole('radio', { name: region, exact: true }).last().click();
  await type(page, '小区、楼栋、门牌号等', '1幢101室');
  await press(page, '保存');
  await see(page, '浙江省杭州市西湖区北山街道1幢101室');
  await see(page, '默认');
  await tap(page, '编辑周明远的地址');
  await type(page, '小区、楼栋、门牌号等', '2幢202室');
  await press(page, '在地图上选择位置');
  await page.frameLocator('iframe').last().getByText('上城区').click();
  await see(page, '浙江省杭州市上城区清波街道社区服务中心');
  await press(page, '保存');
  const row = page.getByText('浙江省杭州市上城区清波街道社区服务中心2幢202室').last();
  await row.hover();
  const { x = 0, y = 0 } = (await row.boundingBox()) ?? {};
  await page.mouse.move(x + 200, y + 5);
  await page.mouse.down();
  await page.mouse.move(x + 20, y + 5, { steps: 8 });
  await page.mouse.up();
  await press(page, '删除');
  await press(page, '确定');
  await see(page, '暂无收货地址哦');
});

test('pay password, login password and phone number are changed; the next login uses them', async () => {
  const page = await enter();
  await tap(page, '设置');
  await press(page, '账户安全');
  await press(page, '支付密码');
  await see(page, PHONE);
  await typeCode(page, control);
  await press(page, '下一步');
  await see(page, '请输入新的支付密码');
  await page.getByLabel('支付密码', { exact: true }).last().fill('135790');
  await press(page, '提交');
  await press(page, '手机绑定');
  await see(page, PHONE);
  await see(page, '手机号验证');
  await typeCode(page, control);
  await press(page, '下一步');
  await type(page, '请输入新的手机号', '13800000009');
  await typeCode(page, control);
  await press(page, '提交');
  await see(page, '领券中心');

  const other = await enter('13800000009');
  await tap(other, '设置');
  await press(other, '登录密码');
  await see(other, '13800000009');
  await typeCode(other, control);
  await press(other, '下一步');
  await type(other, '8-20位字母、数字或符号两种组合', 'mall2028');
  await press(other, '提交');
  await see(other, '领券中心');
  await enter('13800000009', 'mall2028');
});

test('an account is closed; a login within seven days keeps it', async () => {
  const page = await enter();
  await tap(page, '设置');
  await press(page, '账户安全');
  await press(page, '注销账号');
  await tap(page, '勾选即表示已阅读并同意');
  await press(page, '已清楚风险，确认注销');
  await press(page, '申请注销');
  await press(page, '更换了手机号');
  await press(page, '确认注销');
  await see(page, '您的账号已提交注销申请！');
  await press(page, '退出');
  await see(page, '领券中心');

  const later = await open('UserCenter');
  await press(later, '登录');
  await logIn(later, PHONE);
  await press(later, '撤销');
  await see(later, '撤销成功');
  await later.getByRole('tab', { name: '我的' }).click();
  await see(later, '139****4321');
});

test('without a connection the page says so, keeps the login, and recovers afterwards', async () => {
  const page = await enter();
  await page.getByText('登录成功').waitFor({ state: 'hidden' });
  await page.context().setOffline(true);
  await page.getByRole('tab', { name: '首页' }).click();
  await page.getByRole('tab', { name: '我的' }).click();
  await see(page, '网络错误');
  await see(page, '139****4321');
  await page.context().setOffline(false);
  await tap(page, '设置');
  await see(page, '周明远');
});
