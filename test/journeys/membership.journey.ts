import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

const CUP = '积分兑换 大容量吸管杯';

async function typePassword(page: Page) {
  await page.getByLabel('支付密码').last().fill('123456');
  await press(page, '确定');
}

test('points are earned and spent on a coupon and on goods, and all screens show the same balance', async () => {
  const page = await open('Sign', { isCustomer: true });
  await press(page, '立即签到');
  await see(page, '已签到');
  await press(page, '积分商城 ▸');
  await see(page, '3470');

  await press(page, '优惠券');
  await page.getByText('立即兑换').first().click();
  await see(page, '兑换商品');
  await press(page, '立即兑换');
  await typePassword(page);
  await see(page, '3270');

  await press(page, '全部');
  await press(page, CUP);
  await press(page, '立即兑换');
  await press(page, '立即兑换');
  await page.getByLabel('订单备注').last().fill('送到前台');
  await press(page, '提交订单');
  await typePassword(page);
  await see(page, '订单提交成功！');

  // The receipt has replaced the confirmation, so no key leads back to a page that spends points.
  await page.goBack();
  await see(page, '立即兑换');
  await page.goForward();
  await press(page, '查看订单');
  await see(page, '积分专享券');
  await control('ship an order');
  await press(page, '待收货');
  await press(page, '确认收货');
  await press(page, '确认收货');
  await press(page, '确定');
  await press(page, '已完成');
  await see(page, CUP);

  const centre = await open('MemberCenter', { isCustomer: true });
  await see(centre, '积分值:1890 ▸');
  await see(centre, '金卡会员');
  await press(centre, '积分值:1890 ▸');
  await see(centre, '1890');
  await control('give growth', { growth: '2310' });
  await centre.goBack();
  await see(centre, '钻石会员');
  await see(centre, '您已达到最高等级');
});

test('a membership is bought and renewed, and shown with its rights', async () => {
  const page = await open('PayingMemberCenter', { isCustomer: true });
  for (const [start, pay] of [
    ['立即开通', '立即支付 ¥25'],
    ['立即续费', '立即续费 ¥25'],
  ] as const) {
    await press(page, start);
    await press(page, pay);
    await press(page, '余额支付');
    await typePassword(page);
    await see(page, '立即续费');
  }
  await press(page, '专享券包');
  await see(page, '3张');
  await page.goBack();
  await press(page, '购买记录');
  await see(page, '生效中');
  await see(page, '未生效');
  assert.match(page.url(), /PayMemberBuyList/);
});
