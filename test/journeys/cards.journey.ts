import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { inFront } from './browser';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const WALKER = '1310001';
const tap = (page: Page, label: string | RegExp) =>
  inFront(page, page.getByLabel(label, { exact: true })).click({ timeout: 20_000 });
const ready = (page: Page) => page.locator('[aria-label="提交订单"]:not([aria-disabled="true"])').last().waitFor();
const goTo = (page: Page, route: string) => page.goto(new URL(`/${route}`, page.url()).href);

test('a gift card is claimed, activated and pays for a flash sale, and its bill shows payment and refund', async () => {
  const [card] = await control<{ giftCardNo: string; exchangeCode: string }[]>('show free gift cards');
  const page = await open('MyGiftCard', { isCustomer: true });
  await press(page, '兑换新卡');
  await type(page, '请输入卡号', card?.giftCardNo ?? '');
  await type(page, '请输入兑换码', card?.exchangeCode ?? '');
  await press(page, '兑换');
  await press(page, '确认');
  await press(page, '去激活');
  await press(page, '激活自用');
  await press(page, '确定');
  // The list updates without a reload.
  await see(page, '可使用 1');
  await see(page, '200.00');

  const won = await control('win a flash sale', { num: '2' });
  await page.evaluate((record) => localStorage.setItem('flash_sale_info', record), JSON.stringify(won));
  await goTo(page, 'FlashSaleOrderConfirm');
  await ready(page);
  const due = async () => Number((await page.getByLabel('订单总额').last().innerText()).replace('¥', ''));
  const before = await due();
  await press(page, '使用礼品卡');
  await press(page, '新春礼品卡');
  await see(page, '查看本单可用商品 ›');
  await press(page, '确定');
  await ready(page);
  await page
    .getByLabel('订单总额')
    .last()
    .filter({ hasText: (before - 200).toFixed(2) })
    .waitFor();
  await tap(page, '提交订单');
  await page.waitForURL(/PayOrder/);

  // The cancelled order gives the money back to the card.
  await control('call an order off');
  await goTo(page, 'MyGiftCard');
  await press(page, '新春礼品卡');
  await press(page, '使用记录');
  await see(page, '变动类型：订单取消');
  await see(page, '+200.00');
  await see(page, '-200.00');
});

test("a gift card pays a part of a deposit sale's final payment, once", async () => {
  const id = await control('give a gift card');
  await control('place an order', { skuId: '9008001', num: '1' });
  await control('pay an order');
  await control('pass', { minutes: String(7.5 * 24 * 60) });
  const page = await open('OrderList', { isCustomer: true });
  const payRest = async () => {
    await press(page, '支付尾款');
    await press(page, '选择礼品卡');
    await press(page, '新春礼品卡');
    await press(page, '确定');
    await see(page, '-¥200.00');
    await press(page, '支付尾款');
    await see(page, '收银台');
  };
  await payRest();
  // A buyer who leaves the cashier chooses again. The card must still be charged only once.
  await goTo(page, 'OrderList');
  await payRest();
  await goTo(page, `GiftCardBill?id:=${id}&giftCardType:=0`);
  await see(page, '-200.00');
  assert.equal(await page.getByText('-200.00').count(), 1);
});

test('a pick-up card is used for goods found by search and filter', async () => {
  const id = await control('give a gift card', { giftCardId: '75' });
  const page = await open(`GiftCardDetail?id:=${id}`, { isCustomer: true });
  await press(page, '去使用');
  await see(page, '以下商品可任选3件进行兑换');
  const tick = () => inFront(page, page.getByRole('checkbox', { checked: false })).click();
  await tick();
  await see(page, /已选1件/);
  await type(page, '搜索商品', '红茶');
  await tap(page, '搜索');
  await page.waitForTimeout(800);
  await tick();
  await see(page, /已选2件/);
  await tap(page, '筛选');
  await tap(page, '红茶乌龙');
  await tap(page, '确定');
  await page.waitForTimeout(800);
  await tick();
  await see(page, /已选3件/);
  await tap(page, '去结算');
  await ready(page);
  await see(page, '年货三选提货卡');
  assert.equal(await page.getByLabel('应付金额').last().innerText(), '¥0.00');
  await tap(page, '提交订单');
  await page.waitForURL(/PaySuccess/);
  await goTo(page, `GiftCardDetail?id:=${id}`);
  await see(page, '使用记录');
  assert.equal(await page.getByText('去使用').count(), 0);
});

test('welfare points pay in the checkout, and the goods for them are found by category', async () => {
  const page = await open('MyCashCard', { isCustomer: true });
  await press(page, '查看可兑换商品');
  await tap(page, '加入购物车');
  await tap(page, '确定');
  await see(page, /添加成功/);
  await tap(page, '搜索商品');
  await see(page, /可使用福点兑换以下商品$/);

  await control('go to the checkout', { skus: `${WALKER}:1` });
  await goTo(page, 'OrderConfirm');
  await ready(page);
  await press(page, '使用福点');
  const cards = page.getByRole('checkbox', { checked: true });
  await cards.first().click();
  await tap(page, '确定');
  await ready(page);
  await see(page, '¥0.00');
});
