import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import type { Browser, Page } from 'playwright-core';
import { launch, openMall, phone, type World } from './browser';

let browser: Browser;
let mall: World;
before(async () => {
  [browser, mall] = await Promise.all([launch(), openMall()]);
});
after(async () => {
  await browser.close();
  mall.stop();
});
beforeEach(() => mall.control('reset'));

const see = (page: Page, text: string) => page.getByText(text, { exact: true }).first().waitFor({ timeout: 10_000 });

test('the first start asks for consent; agreeing is remembered', async () => {
  const page = await phone(browser, { agreed: false });
  await page.goto(mall.address);
  await see(page, '温馨提示');
  await page.getByText('《隐私政策》').last().click();
  await see(page, '隐私政策');
  await page.getByLabel('返回').last().click();
  await page.getByTestId('privacy-policy-readAndAgree').click();
  await see(page, '领券中心');
  await page.reload();
  await see(page, '领券中心');
  await page.waitForTimeout(500);
  assert.equal(await page.getByText('温馨提示').count(), 0);
});

test('screens have addresses: back, forth and reload lead where one was', async () => {
  const page = await phone(browser, { token: await mall.control<string>('login') });
  await page.goto(`${mall.address}/PointsList`);
  await see(page, '当前积分');
  await page.getByLabel('积分商城').last().click();
  await page.waitForURL('**/PointsMall');
  await page.goBack();
  await see(page, '当前积分');
  await page.getByLabel('返回').last().click();
  await see(page, '领券中心');
  assert.equal(new URL(page.url()).pathname, '/');
});

test('the server’s colours and tabs are taken; the tabs switch', async () => {
  const page = await phone(browser);
  await page.goto(mall.address);
  await page.getByRole('tab', { name: '分类' }).click();
  await page.waitForURL('**/AllListWithTarBar');
  assert.equal(await page.evaluate(() => localStorage.getItem('kLastThemeColor')), '#E0331F');
});

test('a stopped service shows its notice and nothing else', async () => {
  await mall.control('stop', { notice: '系统升级中\n预计 8:00 恢复' });
  const page = await phone(browser);
  await page.goto(mall.address);
  await see(page, '停机公告');
  await see(page, '预计 8:00 恢复');
  assert.equal(await page.getByLabel('返回').count(), 0);
});

test('an unreachable server is told once, and the app starts by itself when it answers', async () => {
  await mall.control('fail', { path: '/userSetting/isVisitWithLogin', fault: { code: 'K000001', status: 500 } });
  const page = await phone(browser);
  await page.goto(mall.address);
  await page.getByTestId('message-tip').waitFor();
  await mall.control('mend');
  await see(page, '领券中心');
});

test('too many people at once lead to the rate-limit screen, and back', async () => {
  await mall.control('fail', { path: '/appMessage/page', fault: { code: 'K1', status: 429 } });
  const page = await phone(browser);
  await page.goto(mall.address);
  await see(page, '限流页面');
  await mall.control('mend');
  await page.getByText('返回首页').click();
  await see(page, '领券中心');
});

test('an opened push message waits until screens can be opened', async () => {
  const page = await phone(browser, { token: await mall.control<string>('login') });
  await mall.control('fail', { path: '/userSetting/isVisitWithLogin', fault: { late: 1_500 } });
  await page.goto(mall.address);
  await page.getByRole('progressbar').waitFor();
  await page.evaluate(() => {
    window.dispatchEvent(new CustomEvent('push-message', { detail: '{"type":8,"node":2}' }));
  });
  await see(page, '当前积分');
});
