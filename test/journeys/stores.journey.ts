import assert from 'node:assert/strict';
import { test } from 'node:test';
import { press, see, setUp, type } from './setUp';

const { open } = setUp();

test('a store is found in its city, gives a coupon, and is followed, searched and unfollowed', async () => {
  const page = await open('Search', { isCustomer: true });
  await press(page, '商家');
  await type(page, '搜索商家', '茶');
  await press(page, '搜索');
  // The search bar of the results opens the same search again, not a second one.
  await page.getByRole('search', { name: '茶' }).last().click();
  await page.waitForURL('**/Search?*');
  assert.equal(await page.getByTestId('search-input').count(), 1);
  await press(page, '搜索');
  await page.getByLabel('筛选').click();
  await press(page, '广东省');
  await press(page, '深圳市');
  await press(page, '确定');
  await press(page, '云栖茶业旗舰店');
  await see(page, '进店礼券');
  await page.getByLabel('关闭').last().click();
  await press(page, '关注有礼');
  await see(page, '已关注');

  await press(page, '商品分类');
  await press(page, '绿茶');
  await see(page, '高山云雾绿茶 特级明前手采 250g礼盒装');
  await press(page, '搜索商品');
  await type(page, '搜索商品', '咖啡');
  await press(page, '搜本店');
  await page.getByRole('search', { name: '咖啡' }).last().click();
  await page.getByTestId('search-history-咖啡').waitFor();
  assert.equal(await page.getByPlaceholder('搜索商品').count(), 1);
  await press(page, '搜本店');
  await press(page, '意式浓缩咖啡豆 中度烘焙 办公室1kg装');
  await page.waitForURL('**/GoodsDetail?*');

  await page.goto(new URL('/StoreAttention', page.url()).href);
  await press(page, '编辑');
  await press(page, '全选');
  await press(page, '取消关注');
  await press(page, '确定');
  await see(page, '您还没有关注店铺哦');
});
