import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { inFront } from './browser';
import { logIn, press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const PHOTO = 'tykit/biz/account/sampleLicence.jpg';
const tap = (page: Page, label: string) =>
  inFront(page, page.getByLabel(label, { exact: true })).click({ timeout: 20_000 });

/** Uploads a photo for the field and waits until the upload has finished. */
async function upload(page: Page, label: string): Promise<void> {
  await page.getByText('上传成功!').waitFor({ state: 'hidden' });
  await tap(page, label);
  const chooser = page.waitForEvent('filechooser');
  await press(page, '我的相册');
  await (await chooser).setFiles(PHOTO);
  await see(page, '上传成功!');
}

test('a new buyer adds a title of each kind; the VAT title is usable after its approval', async () => {
  const page = await open('Settings');
  await press(page, '财务信息');
  await logIn(page, '13987654321');
  await press(page, '发票管理');
  await see(page, '您还没有发票抬头哦');

  await press(page, '添加发票抬头');
  await type(page, '请输入发票抬头', '周明远');
  await press(page, '提交');
  await see(page, '普通发票-个人');
  await press(page, '添加发票抬头');
  await press(page, '单位');
  await type(page, '请输入发票抬头', '明远餐饮有限公司');
  await type(page, '请输入正确的纳税人识别号', '91330106MA2B0K9X3T');
  await press(page, '提交');
  await see(page, '普通发票-单位');

  await press(page, '添加发票抬头');
  await press(page, '增值税专用发票');
  await type(page, '请按营业执照填写', '明远餐饮有限公司');
  await type(page, '请输入纳税人识别号', '91330106MA2B0K9X3T');
  await type(page, '请输入注册电话', '0571-88886666');
  await type(page, '请输入注册地址', '杭州市西湖区文三路90号');
  await type(page, '请输入银行基本户号', '3301040160001234567');
  await type(page, '请输入开户行', '中国工商银行');
  await upload(page, '上传图片');
  await upload(page, '上传图片');
  await press(page, '提交');
  await see(page, '审核中');
  await control('judge a VAT title', { customerId: 'c1002', checkState: '1' });
  await tap(page, '修改周明远');
  await see(page, '编辑发票抬头');
  await tap(page, '返回');
  await see(page, '已通过');
});

test('two orders share an invoice, which is issued and downloaded; another application fails', async () => {
  await control('finish orders', { times: '3' });
  const page = await open('IssueInvoiceList', { isCustomer: true });
  const boxes = page.getByRole('checkbox');
  await boxes.first().click();
  await boxes.nth(1).click();
  await see(page, '已选择2笔订单，共');
  await press(page, '立即申请');
  await press(page, '提交');
  await see(page, '开票中');
  await control('issue an invoice');
  await press(page, '查看详情');
  await see(page, '已开票');
  const opened = page.context().waitForEvent('page');
  await tap(page, '下载附件2.pdf');
  assert.match((await opened).url(), /\/pictures\//);
  await tap(page, '返回');

  await press(page, '待申请');
  await see(page, '已完成');
  assert.equal(await boxes.count(), 1);
  await boxes.first().click();
  await press(page, '立即申请');
  await press(page, '提交');
  await see(page, '开票中');
  await control('issue an invoice', { failReason: '税号有误' });
  // The newest application comes first.
  await page.getByText('查看详情').filter({ visible: true }).first().click();
  await see(page, '税号有误');
});

test('a distributor enrols with pictures, is refused, applies again and is approved', async () => {
  const page = await open('RealNameAuthentication', { isCustomer: true });
  await upload(page, '点击上传身份证人像面图片');
  await upload(page, '点击上传身份证国徽面图片');
  await type(page, '请输入姓名', '林小满');
  await type(page, '请输入身份证号', '330106199205211226');
  await type(page, '请输入联系电话', '13812345678');
  await press(page, '下一步');
  await upload(page, '点击上传银行卡正面图片');
  await type(page, '请输入开户行名称', '招商银行');
  await type(page, '请输入银行卡号', '6225880212345678');
  await tap(page, '《分账合作协议》');
  await see(page, '分账协议');
  await tap(page, '返回');
  await press(page, '我已阅读并同意');
  await press(page, '提交');
  await see(page, '审核中');
  // No data of his papers may stay on the device.
  const stored = await page.evaluate<string>('JSON.stringify([localStorage, sessionStorage])');
  assert.doesNotMatch(stored, /330106199205211226|data:image|paper-/);

  await control('judge an enrolment', { reason: '照片不清晰' });
  await page.reload();
  await see(page, '审核失败！失败原因：照片不清晰');
  assert.equal(await page.locator('img[src^="data:image/png"]').count(), 3);
  await press(page, '修改');
  await upload(page, '点击上传身份证人像面图片');
  await press(page, '下一步');
  await press(page, '我已阅读并同意');
  await press(page, '提交');
  await see(page, '审核中');
  await control('judge an enrolment');
  await page.reload();
  await see(page, '林小满');
  assert.equal(await page.getByText('审核中').count(), 0);
});
