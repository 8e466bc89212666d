import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, setUp, type, typeCode } from './setUp';

const TEA = /茶|碧螺春|龙井|毛峰/;

const { control, open } = setUp();

/** Names of the visible goods. Goods of covered screens don't count. */
const goodsOn = (page: Page) =>
  page.getByTestId(/^goods-list-jump-/).evaluateAll((all) =>
    all
      .filter((one) => {
        const { left, top } = one.getBoundingClientRect();
        return one.contains(document.elementFromPoint(left + 40, top + 40));
      })
      .map((one) => one.textContent ?? ''),
  );
/** Waits until the visible names match. A list needs a moment to change. */
async function goodsUntil(page: Page, fits: (names: string[]) => boolean): Promise<string[]> {
  for (let tries = 0; tries < 60; tries++) {
    const names = await goodsOn(page);
    if (names.length && fits(names)) return names;
    await page.waitForTimeout(250);
  }
  assert.fail(`the list shows ${(await goodsOn(page)).join('; ') || 'nothing'}`);
}

test('from the home page to a category, a filter, a sort order and a search', async () => {
  const page = await open('', { isCustomer: true });
  await page.getByRole('tab', { name: '分类' }).click();
  await press(page, '茶饮酒水');
  await press(page, '绿茶');
  const teas = await goodsUntil(page, (names) => names.every((name) => TEA.test(name)));
  await press(page, '价格');
  await goodsUntil(page, (names) => names.join() !== teas.join());
  await press(page, '筛选');
  await press(page, '云栖茶业 (Yunqi)');
  await press(page, '确定');
  await goodsUntil(page, (names) => names.every((name) => name.includes('云栖') || name.includes('高山云雾')));
  await page.goto(new URL('/Search', page.url()).href);
  await type(page, '绿茶礼盒', '耳机');
  await press(page, '搜索');
  await goodsUntil(page, (names) => names.every((name) => name.includes('耳机')));
  await page.getByTestId('goods-list-search').last().click();
  await page.waitForURL('**/Search?*');
  const fields = page.getByTestId('search-input');
  assert.deepEqual([await fields.count(), await fields.last().inputValue()], [1, '耳机']);
});

test('a visitor’s cart is his own after the login, and he reaches the screen that he wanted', async () => {
  const page = await open();
  await page
    .getByTestId(/^goods-list-addCart/)
    .first()
    .click();
  await press(page, '加入购物车');
  const badge = page.getByRole('tab', { name: '购物车' }).getByText('1').last();
  await badge.waitFor();

  await press(page, '每日签到');
  await type(page, '请输入手机号', '13812345678');
  await typeCode(page, control);
  await page.getByTestId('login-agree').last().click();
  await page.getByTestId('login').last().click();
  await page.waitForURL('**/Sign');
  await page.goBack();
  await badge.waitFor();
  const cart = await page.evaluate(() => localStorage.getItem('purchase-cache'));
  assert.equal(JSON.parse(cart ?? '[]').length, 0);
});
