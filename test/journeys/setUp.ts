import { after, before, beforeEach } from 'node:test';
import type { Browser, Page } from 'playwright-core';
import { type Device, inFront, launch, openMall, phone, type World } from './browser';

/** Starts a browser and a mall for a file's journeys, and resets the mall before each of them. */
export function setUp() {
  const held = {} as { browser: Browser; mall: World };
  before(async () => {
    held.mall = await openMall();
    held.browser = await launch();
  });
  after(async () => {
    held.mall.stop();
    await held.browser.close();
  });
  beforeEach(async () => {
    await held.mall.control('reset');
    // The buyer returns from the payment app before the mall learns of the payment.
    await held.mall.control('delay payment news', { seconds: '3' });
  });
  return {
    control: <T = unknown>(...args: Parameters<World['control']>) => held.mall.control<T>(...args),
    /** Opens a route on a new phone. */
    async open(route = '', { isCustomer, ...device }: Device & { isCustomer?: boolean } = {}): Promise<Page> {
      const token = isCustomer ? await held.mall.control<string>('login') : undefined;
      const page = await phone(held.browser, { token, ...device });
      await page.goto(`${held.mall.address}/${route}`);
      return page;
    },
  };
}

const text = (page: Page, words: string | RegExp) => inFront(page, page.getByText(words, { exact: true }));

/** Waits until the text is visible. Screens in front come last in the page. */
export const see = (page: Page, words: string | RegExp) => text(page, words).waitFor({ timeout: 20_000 });
/** Presses the text, then lets the screen react, so that the next search doesn't find the screen that is closing. */
export async function press(page: Page, words: string): Promise<void> {
  await text(page, words).click({ timeout: 20_000 });
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
}
export const type = (page: Page, placeholder: string, words: string) =>
  inFront(page, page.getByPlaceholder(placeholder)).fill(words, { timeout: 20_000 });

/** Logs in with a password, on the login screen or in the login panel over another screen. */
export async function logIn(page: Page, account: string, password = 'mall2027'): Promise<void> {
  await see(page, /^(账号密码|短信验证码)登录$/);
  if (await page.getByText('账号密码登录').count()) await press(page, '账号密码登录');
  await type(page, '请输入手机号', account);
  await type(page, '请输入密码', password);
  const box = page.getByTestId('login-agree').last();
  if ((await box.getAttribute('aria-checked')) !== 'true') await box.click();
  await page.getByTestId('login').last().click();
}

/** Requests an SMS code, reads it from the sandbox's log and types it. */
export async function typeCode(page: Page, control: World['control']): Promise<void> {
  const sent = async () => (await control<string[]>('log')).filter((line) => line.startsWith('短信'));
  const before = (await sent()).length;
  await press(page, '获取验证码');
  let codes = await sent();
  for (; codes.length === before; codes = await sent()) await page.waitForTimeout(50);
  await type(page, '请输入验证码', codes.at(-1)?.slice(-6) ?? '');
}
