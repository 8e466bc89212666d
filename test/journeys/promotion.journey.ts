import assert from 'node:assert/strict';
import { test } from 'node:test';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

const FRIEND = '13700000001';
/** A distributor earns eight of a hundred by it. */
const GOODS = '1297001';

test('a friend comes by an invitation and buys: the order, its commission and every count of the centre show it', async () => {
  await control('make a distributor');
  const page = await open('UserCenterWithoutBottom', { isCustomer: true });
  const back = () => page.getByLabel('返回').last().click();
  await press(page, '分销中心');
  await see(page, '我的销售业绩');
  await page.getByLabel('邀请好友').last().click();
  await press(page, '立即邀请');
  await see(page, '长按识别小程序码');
  await page.getByLabel('关闭').last().click();

  await control('scan a code', { friend: FRIEND });
  await control('place an order', { account: FRIEND, skuId: GOODS, num: '1' });
  await control('pay an order');
  await control('ship an order');
  await control('receive an order');
  await back();
  await page.getByLabel('有效邀新 1').waitFor();

  await press(page, '推广订单');
  await page.getByLabel(/^订单O/).click();
  await see(page, '订单详情');
  const earned = await page
    .getByText(/^￥\d+\.\d\d$/)
    .last()
    .textContent();
  await back();
  await back();
  await page.getByLabel('我的销售业绩详情').click();
  await see(page, '预估收益');
  assert.equal(
    await page
      .getByText(/^￥\d+\.\d\d$/)
      .last()
      .textContent(),
    earned,
  );
  await back();

  await control('pass', { minutes: String(24 * 60) });
  await page.getByLabel('我的销售业绩详情').click();
  await press(page, '排行榜');
  await press(page, '预估收益');
  await see(page, 'NO.1');
});
