import assert from 'node:assert/strict';
import { test } from 'node:test';
import { known } from '~/sandbox/goods/known';
import { inFront } from './browser';
import { press, see, setUp, type } from './setUp';

const { open } = setUp();

test('a buyer chooses a spec and an address, fills the cart, and buys his choice at once', async () => {
  const page = await open('Search', { isCustomer: true });
  await type(page, '绿茶礼盒', '跑步鞋');
  await press(page, '搜索');
  await press(page, '轻量缓震跑步鞋 男女同款 透气网面');
  await page.waitForURL('**/GoodsDetail?*');
  await see(page, /文三路90号/);

  await press(page, '规格');
  await press(page, '云白');
  await press(page, '42');
  await press(page, '加入购物车');
  await see(page, '云白 42');
  await page
    .getByRole('button', { name: /^购物车/ })
    .last()
    .getByText('1')
    .waitFor();

  await inFront(page, page.getByText(/文三路90号/)).click();
  await page.waitForURL('**/UserReceiveAddress*');
  await page.getByText(/解放北路18号/).click();
  await page.waitForURL('**/GoodsDetail?*');
  await see(page, /解放北路18号/);
  await see(page, '云白 42');

  // Wait, so that the next tap doesn't count as a double tap on the chooser's button.
  await page.waitForTimeout(400);
  await press(page, '立即购买');
  // The second tap must not press the button below the chooser.
  await inFront(page, page.getByText('确定', { exact: true })).dblclick();
  await page.waitForURL('**/OrderConfirm*');
  await see(page, /解放北路18号/);
  await see(page, /云白 42/);
  await page.waitForTimeout(500);
  assert.equal(await page.getByText('确定', { exact: true }).filter({ visible: true }).count(), 0);
});

test('favourites can be added, found and removed', async () => {
  const page = await open(`GoodsDetail?skuId=${known.plain}`, { isCustomer: true });
  await page.getByLabel('收藏', { exact: true }).click();
  await see(page, '已收藏');
  await page.goto(new URL('/UserStore', page.url()).href);
  await press(page, '高山云雾绿茶 特级明前手采 250g礼盒装');
  await page.waitForURL('**/GoodsDetail?*');
  await press(page, '已收藏');
  await see(page, '收藏');
  await page.goBack();
  await page.waitForURL('**/UserStore');
  // With favourites left the title would show their number.
  await see(page, '我的收藏');
});

test("coupons, buyers' pictures and a poster open over the page", async () => {
  const page = await open(`GoodsDetail?skuId=${known.promotions}`, { isCustomer: true });
  await press(page, '领券');
  await press(page, '立即领取');
  await see(page, '立即使用');
  await page.getByLabel('关闭').last().click();

  await press(page, '查看全部评价');
  await page.waitForURL('**/GoodsDetailEvaluationList*');
  await inFront(page, page.getByLabel('查看图片2')).click();
  await see(page, /2\s*\/\s*3/);
  await page.goBack();
  await page.getByText(/2\s*\/\s*3/).waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByLabel('分享').last().click();
  await press(page, '图文分享');
  await see(page, /保存/);
});

test('a link that a buyer copies shows the goods to his friends', async () => {
  const page = await open(`GoodsDetail?skuId=${known.promotions}`, { isCustomer: true });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByLabel('分享').last().click();
  await press(page, '复制链接');
  await see(page, '链接已复制');
  await page.goto(await page.evaluate(() => navigator.clipboard.readText()));
  await see(page, /^正山小种红茶/);
});
