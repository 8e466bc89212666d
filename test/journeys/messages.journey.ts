import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { barcodeOf } from '~/sandbox/cameraSearch';
import { known } from '~/sandbox/goods/known';
import { inFront } from './browser';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

/** The content of the web page in front. */
const web = (page: Page) => page.frameLocator('iframe[title="页面"]').last();
const back = (page: Page) => inFront(page, page.getByLabel('返回', { exact: true })).click();

test("an order's events become messages, which open it and can be read and deleted", async () => {
  const tid = await control<string>('place an order');
  for (const step of ['pay', 'ship']) await control(`${step} an order`, { tid });
  const page = await open('PushCenter', { isCustomer: true });
  await press(page, '您的订单已发货');
  await page.waitForURL('**/OrderDetail?*');
  await page.goBack();
  await see(page, '您的订单已发货');
  await press(page, '服务通知');
  const row = inFront(page, page.getByRole('button', { name: /未读.*订单付款成功/ }));
  const box = await row.boundingBox();
  assert.ok(box);
  await page.mouse.move(box.x + 300, box.y + 30);
  await page.mouse.down();
  await page.mouse.move(box.x + 120, box.y + 30, { steps: 8 });
  await page.mouse.up();
  await press(page, '删除');
  await row.waitFor({ state: 'detached' });

  await back(page);
  await inFront(page, page.getByLabel('推送设置')).click();
  await see(page, '订单进度');
  await inFront(page, page.getByRole('switch')).first().waitFor();
});

test('a wish is submitted, answered with goods, and bought', async () => {
  const page = await open('WishList', { isCustomer: true });
  await press(page, '创建心愿单');
  await type(page, '请输入', '明前绿茶');
  await type(page, '请粘贴以 https:// 开头的商品链接', 'https://item.example.com/1.html');
  await press(page, '提交');
  await press(page, '我知道了');
  await see(page, '明前绿茶');
  await control('achieve a wish');
  await press(page, '已达成');
  await press(page, '加购');
  await see(page, '加购成功');
  await press(page, '商品详情');
  await page.waitForURL('**/GoodsDetail?*');
});

test('an article of the help centre is voted on', async () => {
  const page = await open('HelpCenter', { isCustomer: true });
  await press(page, '退换货');
  await press(page, '·\u00A0退款多久到账？');
  await press(page, '已解决');
  await see(page, '感谢您的反馈');
});

test('a topic page adds goods, opens screens and service, and leads to partners', async () => {
  const page = await open('PageLink?pageType=topic&pageCode=spring', { isCustomer: true });
  await web(page).getByText('加购').first().click();
  await see(page, '加入成功');
  await web(page).getByText('影票活动').click();
  await see(page, '啊哦，什么影票都没有');
  await control('give out film tickets', { amount: '100' });
  await back(page);
  await web(page).getByText('影票活动').click();
  await press(page, '立即订票');
  await web(page).getByText('夏日汽水').click();
  await web(page).getByText('可用余额 ¥62.00').waitFor();
  await back(page);
  await see(page, /可用金额 62\.00/);

  await control('customer service: weChat', { on: '1', groupStatus: '1' });
  await control('customer service: qq', { on: '1' });
  await back(page);
  await web(page).getByText('客服', { exact: true }).click();
  await press(page, '客服小云');
  await see(page, '与 800012345 聊天');
});

test('a photo from the album finds goods', async () => {
  const page = await open('CameraSearch', { isCustomer: true });
  const choosing = page.waitForEvent('filechooser');
  await press(page, '相册');
  await (await choosing).setFiles('shell/icon.png');
  await page.waitForURL('**/GoodsListWithoutBottom?*');
  await see(page, '高山云雾绿茶 特级明前手采 250g礼盒装');
});

test("a barcode in the camera's view opens its goods", async () => {
  const page = await open('', { isCustomer: true });
  // A camera picture, and a detector that finds a barcode in it.
  await page.addInitScript(`
    navigator.mediaDevices.getUserMedia = async () => {
      const picture = document.createElement('canvas');
      const brush = picture.getContext('2d');
      setInterval(() => brush.fillRect(0, 0, 300, 150), 50);
      return picture.captureStream();
    };
    const boundingBox = { x: 0, y: 0, width: 9, height: 9 };
    const found = { format: 'ean_13', rawValue: '${barcodeOf(known.video)}', boundingBox, cornerPoints: [] };
    window.BarcodeDetector = class { async detect() { return [found]; } };`);
  await page.goto(new URL('/CameraSearch', page.url()).href);
  await press(page, '扫一扫');
  await page.waitForURL('**/GoodsListWithoutBottom?*');
  await see(page, '入门电吉他 初学者套装 附弹奏视频');
});
