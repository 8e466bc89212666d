import assert from 'node:assert/strict';
import { test } from 'node:test';
import { catalogue } from '~/sandbox/goods/catalogue';
import { inFront } from './browser';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

/** Goods with a commission that every customer can buy. */
const resold = catalogue.goods.find(
  ({ traits, skus }) => traits.commission && !traits.activity && !traits.startSaleNum && skus[0]?.stock,
)?.skus[0];

test('a customer becomes a distributor by a gift pack, fills his shop, sorts it, shares it and earns', async () => {
  const page = await open('StoreBags', { isCustomer: true });
  const go = (route: string) => page.goto(new URL(`/${route}`, page.url()).href);
  await press(page, '高山云雾绿茶 特级明前手采 250g礼盒装');
  await press(page, '立即购买');
  await press(page, '提交订单');
  await page.waitForURL('**/PayOrder*');
  await control('pay an order');
  await go('OrderList');
  await see(page, '待发货');

  await go('DistributionShopIndex');
  await see(page, '店主比较懒没有添加商品哦~');
  await press(page, '选品');
  const add = () => inFront(page, page.getByLabel('加入店铺'));
  for (let count = 1; count <= 2; count++) {
    await add().click();
    await see(page, '添加成功');
    await inFront(page, page.getByLabel('删除')).waitFor();
  }
  await page.goBack();
  await press(page, '编辑');
  const rows = page.locator('[aria-label]:not([role])').filter({ hasText: '赚' });
  await rows.nth(1).waitFor();
  const [first = '', second = ''] = await rows.evaluateAll((all) => all.map((row) => row.ariaLabel ?? ''));
  const at = await rows.nth(0).boundingBox();
  if (!at) throw new Error('the shop has no first goods');
  const [x, y] = [at.x + 60, at.y + 40];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.waitForTimeout(500);
  await page.mouse.move(x, y + at.height, { steps: 8 });
  await page.mouse.up();
  await page.waitForTimeout(500);
  await page.goBack();
  await see(page, '分享店铺');
  const below = async (name: string) => (await inFront(page, page.getByText(name)).boundingBox())?.y ?? 0;
  assert((await below(first)) > (await below(second)));

  await press(page, '分享店铺');
  await see(page, '长按识别小程序码');
  await control('scan a code', { friend: '13700000001' });
  await control('place an order', { account: '13700000001', skuId: resold?.goodsInfoId, num: '1' });
  await control('pay an order');
  await control('ship an order');
  await control('receive an order');
  await go('CashAccountDetail');
  await see(page, '推广返利');
});
