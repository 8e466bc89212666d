import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import type { TradeVO } from '~/api/records/trade';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const OWN = '1310001';
const TEA = '9022001';
const HOME = '浙江省杭州市西湖区北山街道1幢101室';
const tap = (page: Page, label: string | RegExp) =>
  page.getByLabel(label, { exact: true }).last().click({ timeout: 20_000 });
const payable = async (page: Page) => (await page.getByLabel('应付金额').last().innerText()).replace('¥', '');
const ready = (page: Page) => page.locator('[aria-label="提交订单"]:not([aria-disabled="true"])').last().waitFor();

const remarks = (page: Page) => page.getByLabel('订单备注');
const remarksOn = (page: Page) =>
  remarks(page).evaluateAll((all) => all.map((one) => (one as HTMLTextAreaElement).value));

/** Asks the server directly as the logged-in customer. */
const ask = <Context>(page: Page, method: string, path: string): Promise<Context> =>
  page.evaluate(
    async ([verb, url]) => {
      const { token } = JSON.parse(localStorage.getItem('kelto-app@login') ?? '{}');
      const answer = await fetch(url, { method: verb, headers: { authorization: `Bearer ${token}` } });
      return (await answer.json()).context;
    },
    [method, path] as const,
  );

test('two stores make two orders, with exactly the chosen options, at the amount shown', async () => {
  await control('fill the cart', { goods: `${TEA}*3,${OWN}` });
  const page = await open('PurchaseOrder', { isCustomer: true });
  for (const id of ['a1', 'a2']) await ask(page, 'DELETE', `/customer/addressInfo/${id}`);
  await press(page, '满199减40，满399减100');
  await press(page, '满299元赠好礼');
  await page.getByLabel('关闭').last().click();
  await see(page, '您已满足满299元获赠品');
  await page.getByTestId('shop-cart-confirm').click();
  await remarks(page).first().fill('这一单不要了');
  await page.goBack();
  await page.getByTestId('shop-cart-confirm').click();
  await ready(page);
  assert.deepEqual(await remarksOn(page), ['', '']);

  await press(page, '您的收货地址为空，点击新增收货地址');
  await type(page, '请填写收货人姓名', '周明远');
  await type(page, '请填写收货人手机号', '13987654321');
  await press(page, '请选择省、市、区、街道');
  for (const region of ['浙江省', '杭州市', '西湖区', '北山街道'])
    await page.getByRole('radio', { name: region, exact: true }).last().click();
  await type(page, '小区、楼栋、门牌号等', '1幢101室');
  await press(page, '保存');
  await see(page, HOME);
  await ready(page);

  await press(page, '领取赠品');
  await page.getByRole('checkbox').last().click();
  await press(page, '确定');
  await ready(page);

  await remarks(page).first().fill('放前台');
  await remarks(page).last().fill('请用礼盒');
  const chooser = page.waitForEvent('filechooser');
  await tap(page, '上传图片');
  await press(page, '我的相册');
  await (await chooser).setFiles('tykit/biz/account/sampleLicence.jpg');
  await page.getByLabel('附件1', { exact: true }).waitFor();

  await tap(page, '自提');
  await page.getByRole('button', { name: '选择自提点' }).last().click();
  await press(page, '城西自提点');
  await see(page, '城西自提点');
  await ready(page);

  await page.getByText('不需要发票').last().click();
  await tap(page, '单位');
  await page.getByRole('switch').last().click();
  await press(page, '点击选择发票收货地址');
  await see(page, '没有更多了');
  await press(page, HOME);
  await see(page, /周明远/);
  await press(page, '提交申请');
  await see(page, '普通发票-单位');
  await ready(page);

  await tap(page, /^优惠券 -/);
  await page.getByRole('checkbox', { checked: true }).last().click();
  await tap(page, '确定');
  await ready(page);

  await page.getByLabel('使用积分').last().fill('200');
  await page.getByLabel('使用积分').last().press('Enter');
  await see(page, '-¥2.00');
  await ready(page);
  const shown = await payable(page);

  await page.reload();
  await ready(page);
  assert.equal(await payable(page), shown);
  assert.deepEqual(await remarksOn(page), ['放前台', '请用礼盒']);

  await tap(page, '提交订单');
  await page.waitForURL('**/PayOrder*');
  const { tradeVOList } = await ask<{ tradeVOList: TradeVO[] }>(page, 'GET', '/trade/countdown/0');
  const due = tradeVOList.reduce((all, { tradePrice }) => all + tradePrice.totalPrice, 0);
  assert.equal(due.toFixed(2), shown);
  const of = (skuId: string) => tradeVOList.find(({ tradeItems }) => tradeItems[0]?.skuId === skuId);
  const [tea, ham] = [of(TEA), of(OWN)];
  assert.deepEqual(
    [tea, ham].map((trade) => [trade?.buyerRemark, trade?.gifts?.length, trade?.invoice?.generalInvoice?.title]),
    [
      ['放前台', 1, undefined],
      ['请用礼盒', 0, '杭州云栖科技有限公司'],
    ],
  );
  assert.equal(ham?.invoice?.address, HOME);
  assert.equal(ham?.pickSettingInfo?.name, '城西自提点');
  assert.match(ham?.encloses ?? '', /^\/uploads\//);
});

test('goods won in a flash sale are ordered, also after a reload', async () => {
  const page = await open('', { isCustomer: true });
  const won = await control('win a flash sale');
  await page.evaluate((record) => localStorage.setItem('flash_sale_info', record), JSON.stringify(won));
  await page.goto(new URL('/FlashSaleOrderConfirm', page.url()).href);
  await remarks(page).fill('周末送货');
  await ready(page);
  await page.waitForTimeout(400);
  await page.reload();
  await ready(page);
  assert.deepEqual(await remarksOn(page), ['周末送货']);
  await tap(page, '提交订单');
  await page.waitForURL('**/PayOrder*');
});
