import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { logIn, press, see, setUp, type, typeCode } from './setUp';

const PHONE = '13700000001';

const { control, open } = setUp();

async function openLogin(): Promise<Page> {
  const page = await open('Login');
  await see(page, '新用户注册');
  return page;
}

/** Submits the form, is refused, corrects it, is approved and logs in. */
async function passReview(page: Page, reason: string, correct: () => Promise<void>): Promise<void> {
  await press(page, '提交');
  await see(page, '账户信息提交成功！');
  await see(page, '账号密码登录');

  await control('refuse account', { account: PHONE, reason });
  await logIn(page, PHONE);
  await see(page, reason);
  await correct();
  await press(page, '提交');
  await see(page, '账户信息提交成功！');

  await control('approve account', { account: PHONE });
  await see(page, '短信验证码登录');
  await logIn(page, PHONE);
  await isWelcome(page);
}

/** Waits for the new member's coupons, which soon cover the home page. */
const isWelcome = (page: Page) => see(page, '查看我的优惠券');

test('an enterprise registers, is refused, corrects its data, is approved and logs in', async () => {
  const page = await openLogin();
  await press(page, '新用户注册');
  await press(page, '企业用户注册');
  await see(page, '下一步');
  await type(page, '请输入手机号', PHONE);
  await typeCode(page, control);
  await type(page, '请输入密码', 'mall2027');
  await press(page, '下一步');
  await press(page, '公司性质');
  await press(page, '私营');
  await press(page, '确定');
  await type(page, '请按营业执照填写', '云栖科技');
  await type(page, '即纳税人识别号（税号）', '91330106MA2B0K9X');
  await page.getByLabel('上传图片').last().click();
  const chooser = page.waitForEvent('filechooser');
  await press(page, '我的相册');
  await (await chooser).setFiles('tykit/biz/account/sampleLicence.jpg');
  await page.getByLabel('删除图片').waitFor();
  await passReview(page, '执照不清晰', () => type(page, '请按营业执照填写', '云栖（杭州）科技'));
});

test('a person registers, enters his details, is refused, corrects them and is approved', async () => {
  await control('registration rules', { asksDetails: '1' });
  const page = await openLogin();
  await press(page, '新用户注册');
  await see(page, '企业用户注册');
  await type(page, '请输入手机号', PHONE);
  await typeCode(page, control);
  await type(page, '请输入密码', 'mall2027');
  await press(page, '注册');
  await see(page, '您还需完善账户信息');
  await type(page, '请填写您的称呼或您公司的名称', '周明远');
  await type(page, '请输入', '周明远');
  await type(page, '请填写联系人常用手机号', PHONE);
  await passReview(page, '姓名有误', () => type(page, '请填写您的称呼或您公司的名称', '周明'));
});

test('a new WeChat user binds a phone number, and later logs in without it', async () => {
  const page = await openLogin();
  await press(page, '新用户注册');
  await press(page, '微信登录');
  await press(page, '同意');
  await see(page, '为了您的账号安全，请绑定一个手机号：');
  await type(page, '请输入您的手机号码', PHONE);
  await typeCode(page, control);
  await press(page, '绑定');
  await isWelcome(page);

  const other = await openLogin();
  await press(other, '新用户注册');
  await press(other, '微信登录');
  await press(other, '同意');
  await see(other, '领券中心');
});

test('a text that arrives after its page is readable', async () => {
  await control('fail', { path: '/privacypolicy/queryPrivacyPolicy/0', fault: { late: 300 } });
  const page = await open('PrivacyPolicy');
  await page.getByTitle('正文').waitFor();
  // The frame grows to the height of its text.
  await page.waitForFunction(() => (document.querySelector('iframe')?.offsetHeight ?? 0) > 50);
});

test('a mall that is closed to visitors asks for a login at once, and shows a new member his coupons', async () => {
  await control('visitors must log in');
  const page = await open();
  await press(page, '新用户注册');
  await see(page, '企业用户注册');
  await type(page, '请输入手机号', PHONE);
  await typeCode(page, control);
  await type(page, '请输入密码', 'mall2027');
  await press(page, '注册');
  await press(page, '同意');
  await see(page, '欢迎加入福利商城');
  await page.getByLabel('关闭').last().click();
  await see(page, '领券中心');
});

test('after a login on the way the buyer stays on his screen, also after a WeChat login that binds a number', async () => {
  const page = await open('CouponCenter');
  await press(page, '领取');
  await page.getByTestId('login-agree').last().click();
  await press(page, '微信登录');
  await press(page, '同意');
  await type(page, '请输入您的手机号码', '13812345678');
  await typeCode(page, control);
  await press(page, '绑定');
  await see(page, '登录成功');
  await page.waitForURL('**/CouponCenter');
});
