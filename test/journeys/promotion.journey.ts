import { test } from 'node:test';
import { inFront, PHONE } from './browser';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

const FRIEND = '13700000001';
/** Goods with a commission of 8 %. */
const GOODS = '1297001';

test('an invited friend buys: the order, its commission and all counts of the centre show it', async () => {
  await control('make a distributor');
  const page = await open('UserCenterWithoutBottom', { isCustomer: true });
  const tap = (label: string) => inFront(page, page.getByLabel(label)).click();
  const back = () => tap('返回');
  await press(page, '分销中心');
  await see(page, '我的销售业绩');
  await tap('邀请好友');
  await press(page, '立即邀请');
  await see(page, '长按识别小程序码');
  await tap('关闭');

  await control('scan a code', { friend: FRIEND });
  await control('place an order', { account: FRIEND, skuId: GOODS, num: '1' });
  for (const step of ['pay', 'ship', 'receive']) await control(`${step} an order`);
  await back();
  await page.getByRole('button', { name: '1 有效邀新' }).waitFor();

  await press(page, '素材广场');
  await see(page, '官方精选');
  // A list that grows to its full height instead of filling its container couldn't scroll.
  await page.mouse.move(PHONE.width / 2, PHONE.height / 2);
  await page.mouse.wheel(0, 200);
  await page.waitForFunction(() => [...document.querySelectorAll('*')].some(({ scrollTop }) => scrollTop > 0));
  await back();

  await press(page, '推广订单');
  await inFront(page, page.getByTestId(/^order-/)).click();
  await see(page, '订单状态');
  const told = await inFront(page, page.getByText(/^预计可赚/)).textContent();
  const [earned = 'nothing'] = told?.match(/￥\d+\.\d\d/) ?? [];
  await back();
  await see(page, '没有更多了');
  await back();
  await see(page, '昨日销售额');
  await press(page, '昨日销售额');
  await see(page, '没有更多了');
  await see(page, earned);

  await control('pass', { minutes: String(24 * 60) });
  await press(page, '排行榜');
  await press(page, '预估收益');
  await see(page, 'NO.1');
});
