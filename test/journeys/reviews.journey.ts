import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

const back = (page: Page) => page.getByLabel('返回').last().click();
const picture = {
  name: '茶.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAAD0lEQVR4nGP4z8AAAgMAAAYAAfz8AP8AAAAASUVORK5CYII=',
    'base64',
  ),
};

test('goods are received and reviewed with a picture, and other visitors can read the review', async () => {
  await control('place an order');
  await control('pay an order');
  await control('ship an order');
  const page = await open('OrderList', { isCustomer: true });
  page.on('dialog', (dialog) => void dialog.accept());
  await press(page, '确认收货');
  await see(page, '包裹1');
  await press(page, '确认收货');
  if (await page.getByText('确认已收到全部货品？').count()) await press(page, '确定');
  await see(page, '已完成');

  await press(page, '待评价');
  await press(page, '评价');
  await page.getByLabel('商品评分5星').click();
  await type(page, '说说商品的优点和不足，给其他同事参考', '茶香很正，同事都问在哪买的。');
  await page.getByLabel('上传图片').click();
  const chooser = page.waitForEvent('filechooser');
  await press(page, '我的相册');
  await (await chooser).setFiles(picture);
  await page.getByLabel('晒图1', { exact: true }).waitFor();
  await press(page, '提交');
  await see(page, '没有待评价的商品');

  await press(page, '已评价');
  await press(page, '查看评价');
  await see(page, '茶香很正，同事都问在哪买的。');
  await page.getByLabel('查看图片1').click();
  await page.getByTestId('viewer-picture').click();
  await page.getByTestId('viewer-picture').waitFor({ state: 'detached' });
  await back(page);
  await see(page, '评价中心');
  // The sent form is no longer in the history: the orders come next.
  await back(page);
  await see(page, '我的订单');
  await page
    .getByTestId(/^order-/)
    .first()
    .click();
  await see(page, '订单编号');
  await press(page, '正山小种红茶 蜜香醇厚 200g双罐装');
  await see(page, '茶香很正，同事都问在哪买的。');
});

/** Changes the order's address. Afterwards the list follows behind the detail, without the form. */
async function chooseOther(page: Page): Promise<void> {
  await press(page, '林建国 13700001111');
  await press(page, '提交修改');
  await see(page, '订单详情');
  await see(page, /新疆维吾尔自治区/);
  await back(page);
  await see(page, '我的订单');
}

test('an order gets another address, and arrives in two parcels', async () => {
  const [tea, green] = ['9022001', '9001001'];
  await control('place an order', { skuId: `${tea},${green}`, num: '1' });
  await control('pay an order');
  const page = await open('OrderList', { isCustomer: true });
  page.on('dialog', (dialog) => void dialog.accept());
  await press(page, '修改地址');
  await chooseOther(page);

  await control('ship an order', { skuId: tea });
  await page
    .getByTestId(/^order-/)
    .first()
    .click();
  await press(page, '部分发货');
  await see(page, '包裹1');
  assert.equal(await page.getByText('确认收货', { exact: true }).filter({ visible: true }).count(), 0);
  await back(page);
  await see(page, '订单详情');

  await control('ship an order', { skuId: green });
  await press(page, '部分发货');
  await see(page, '包裹2');
  await press(page, '物流信息');
  await see(page, '物流详情');
  await back(page);
  await press(page, '确认收货');
  if (await page.getByText('确认已收到全部货品？').count()) await press(page, '确定');
  await see(page, '已完成');
});

test('after a reload during a change of address the buyer still returns to his order', async () => {
  await control('place an order');
  const page = await open('OrderList', { isCustomer: true });
  await press(page, '修改地址');
  await see(page, '选择新的收货地址');
  await page.reload();
  await chooseOther(page);
});
