import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { known } from '~/sandbox/goods/known';
import { inFront } from './browser';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

/** Pays an order on credit, receives it and prepares its repayment. */
async function chooseWhatIsOwed(): Promise<Page> {
  const tid = await control<string>('place an order', { skuId: known.plain, num: '1' });
  const page = await open(`PayOrder?tid=${tid}`, { isCustomer: true });
  await press(page, '授信');
  await page.getByLabel('支付密码').last().fill('123456');
  await press(page, '确定');
  await see(page, '订单支付成功');
  await control('ship an order', { tid });
  await control('receive an order', { tid });

  await page.goto(new URL('/CreditCenter', page.url()).href);
  await see(page, '4864.00');
  await press(page, '还款');
  await press(page, '关联订单');
  await see(page, tid);
  await press(page, '全选');
  await press(page, '确定(1)');
  return page;
}

test('credit pays at the cashier, shows in its centre and is repaid by bank transfer', async () => {
  const page = await chooseWhatIsOwed();
  await press(page, '还款渠道');
  await press(page, '线下支付');
  await press(page, '下一步');
  const chooser = page.waitForEvent('filechooser');
  await inFront(page, page.getByLabel('上传图片', { exact: true })).click();
  await press(page, '我的相册');
  await (await chooser).setFiles('tykit/biz/account/sampleLicence.jpg');
  await page.getByLabel('删除附件').waitFor();
  await press(page, '提交');
  await see(page, '我的授信');
  await press(page, '还款记录');
  await see(page, '待审核');

  await control('decide on a repayment');
  await page.reload();
  await see(page, '5000.00');
});

test('credit is repaid by an outside app, after a first payment was cancelled there', async () => {
  const page = await chooseWhatIsOwed();
  await press(page, '下一步');
  await press(page, '支付宝');
  await press(page, '取消支付');
  await see(page, '您已取消支付，请重新选择其他支付方式');
  await press(page, '微信支付');
  await press(page, '支付成功');
  await see(page, '还款成功');
  await see(page, '微信');
  await press(page, '查看我的额度');
  await see(page, '5000.00');
});
