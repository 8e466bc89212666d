import assert from 'node:assert/strict';
import { test } from 'node:test';
import { press, see, setUp, type } from './setUp';

const { control, open } = setUp();

test('neighbours order, a leader hands out goods for a scanned and for a typed code, and gets his commission', async () => {
  const scanned = await control<string>('a neighbour orders');
  const typed = await control<string>('a neighbour orders');
  const page = await open('CommunityOrderList', { isCustomer: true });
  await see(page, /沈阿姨/);
  // This browser has no barcode detector, so the test brings one.
  const found = { rawValue: scanned, format: 'qr_code', cornerPoints: [], boundingBox: {} };
  await page.evaluate(`window.BarcodeDetector = class { async detect() { return [${JSON.stringify(found)}]; } }`);
  const picture = await page.screenshot();

  await press(page, '核销');
  const choosing = page.waitForEvent('filechooser');
  await press(page, '照片');
  await (await choosing).setFiles({ name: 'code.png', mimeType: 'image/png', buffer: picture });
  await press(page, '确定');
  await see(page, /沈阿姨/);
  await press(page, '核销');
  await see(page, '核销成功');
  await see(page, '已完成');

  await press(page, '核销');
  await press(page, '手动输入码');
  await type(page, '请输入核销码', typed);
  await press(page, '确定');
  await see(page, /罗一鸣/);
  await press(page, '核销');
  await see(page, '核销成功');

  await page.goto(new URL('/CashAccountDetail', page.url()).href);
  await see(page, '自提服务佣金');
  assert.equal(await page.getByText('自提服务佣金').count(), 2);
});

test("a leader shares an activity, and earns by the neighbours' orders that follow", async () => {
  const page = await open('CommunityGroupActivityList', { isCustomer: true });
  await see(page, '分享');
  await page.getByText('分享', { exact: true }).first().click();
  await see(page, '长按立即购买');
  await control('a neighbour orders', { activityId: 'ca1' });
  await page.goto(new URL('/CommunityGroupCenter', page.url()).href);
  await see(page, '果园直发 周末水果团');
  await see(page, '207.2');
  await page.goto(new URL('/CommunityGroupActivityDetail?activityId=ca1', page.url()).href);
  await see(page, '1次跟团');
});
