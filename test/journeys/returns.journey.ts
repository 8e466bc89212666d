import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const back = (page: Page) => page.getByLabel('返回').last().click();

async function attachPicture(page: Page): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByLabel('上传图片').last().click();
  await press(page, '我的相册');
  await (await chooser).setFiles('tykit/biz/account/sampleLicence.jpg');
  await page.getByLabel('凭证1', { exact: true }).waitFor();
}

test('one of three pieces is returned with a picture and a parcel, and refunded; then the other two', async () => {
  await control('place an order', { num: '3' });
  await control('pay an order');
  await control('ship an order');
  const page = await open('OrderList', { isCustomer: true });
  page.on('dialog', (dialog) => void dialog.accept());
  await press(page, '退货退款');
  await page.getByLabel('减少数量').last().click();
  await page.getByLabel('减少数量').last().click();
  await press(page, '我要退货退款');
  await see(page, '￥138.00');
  await press(page, '退款原因');
  await press(page, '质量问题');
  await type(page, '请描述退货原因，还可上传退货凭证，如：货物受损图片，提高审核通过的几率。', '罐子 压扁了');
  await attachPicture(page);
  await press(page, '提交');
  await see(page, '退货退款申请提交成功！');

  await press(page, '查看退货退款详情');
  await see(page, '待审核');
  await control('approve a return');
  await page.reload();
  await press(page, '填写物流');
  await type(page, '点此输入物流单号', 'SF20270101');
  await press(page, '物流公司');
  await press(page, '中通快递');
  await see(page, '中通快递');
  await press(page, '确定');
  await see(page, '待商家收货');
  await control('receive a return');
  await control('refund a return');
  await page.reload();
  await see(page, '已完成');
  await press(page, '退款记录');
  await see(page, '¥ 138.00');
});

test('after an application the back key leads to the rest of the order, not to the sent form', async () => {
  await control('place an order', { num: '3' });
  await control('pay an order');
  await control('ship an order');
  const page = await open('OrderList', { isCustomer: true });
  await press(page, '退货退款');
  await page.getByLabel('减少数量').last().click();
  await press(page, '我要退货退款');
  await press(page, '退款原因');
  await press(page, '不想要了');
  await press(page, '提交');
  await see(page, '退货退款申请提交成功！');
  await back(page);
  await see(page, '选择售后类型');
  await press(page, '我要退货退款');
  await see(page, '×1');
  await see(page, '￥138.00');
});
