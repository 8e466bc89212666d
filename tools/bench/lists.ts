// How well lists scroll and how fast they answer, beside a plain list of the same rows.
import type { Browser, CDPSession, Page } from 'playwright-core';
import { openMall, phone, type World } from '../../test/journeys/browser';
import { exportWeb } from './start';

/** How much slower than this machine's the processor is made: about as a simple phone's. */
const SLOWER = 4;
const FRAME = 1_000 / 60;
const STEPS = 120;

const rowsIn = (page: Page) => page.getByTestId(/^goods-list-jump-/);

async function slowly(page: Page): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  return session;
}

/** Scrolls quickly through the rows; tells how many frames were missing and what the page then holds. */
async function scroll(browser: Browser, address: string): Promise<string> {
  const page = await phone(browser);
  await page.goto(address);
  await rowsIn(page).first().waitFor({ timeout: 120_000 });
  const session = await slowly(page);
  await page.mouse.move(200, 400);
  await page.evaluate(() => {
    const frames: number[] = [];
    const note = (time: number) => {
      frames.push(time);
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    Object.assign(window, { frames });
  });
  for (let step = 0; step < STEPS; step++) {
    await page.mouse.wheel(0, 900);
    await page.waitForTimeout(FRAME);
  }
  const times = await page.evaluate(() => (window as unknown as { frames: number[] }).frames);
  const gaps = times.slice(1).map((time, at) => time - (times[at] ?? time));
  const dropped = gaps.reduce((sum, gap) => sum + Math.max(0, Math.round(gap / FRAME) - 1), 0);
  await session.send('Performance.enable');
  const { metrics } = await session.send('Performance.getMetrics');
  const metric = (name: string) => metrics.find((one) => one.name === name)?.value ?? 0;
  await page.context().close();
  const share = ((100 * dropped) / (dropped + gaps.length)).toFixed(0);
  const longest = Math.max(...gaps).toFixed(0);
  return `${share} % of frames dropped, longest pause ${longest} ms, ${(metric('JSHeapUsedSize') / 2 ** 20).toFixed(0)} MB, ${metric('Nodes')} nodes`;
}

/** From the tap on another order to the first row of the new answer. */
async function reorder(browser: Browser, address: string): Promise<string> {
  const page = await phone(browser);
  await page.goto(address);
  const first = rowsIn(page).first();
  await first.waitFor({ timeout: 120_000 });
  await page.waitForTimeout(1_500);
  await slowly(page);
  const before = await first.getAttribute('aria-label');
  const start = Date.now();
  await page.getByText('价格', { exact: true }).last().click();
  await page.waitForFunction(
    (old) => {
      const now = document.querySelector('[data-testid^="goods-list-jump-"]')?.getAttribute('aria-label');
      return now && now !== old;
    },
    before,
    { polling: 'raf' },
  );
  const time = Date.now() - start;
  await page.context().close();
  return `${time} ms`;
}

/** What the app asks its server for when the goods list opens by itself. */
async function requestsToOpen(browser: Browser, { address }: World): Promise<string[]> {
  const page = await phone(browser);
  await page.goto(`${address}/Error`);
  await page.getByText('去首页').waitFor();
  await page.waitForTimeout(1_500);
  const paths: string[] = [];
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    if (request.headers().terminal) paths.push(pathname);
  });
  await page.evaluate(() => {
    history.pushState(null, '', '/GoodsListWithoutBottom');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await rowsIn(page).first().waitFor();
  await page.waitForTimeout(1_500);
  await page.context().close();
  return paths;
}

export async function benchLists(browser: Browser): Promise<void> {
  const built = '.build/bench';
  exportWeb('.', built, { EXPO_PUBLIC_GALLERY: '1' });
  const mall = await openMall(built);
  const at = (list: string) => `${mall.address}/Gallery?list=${list}`;
  console.log(`1,000 goods rows, processor ${SLOWER} times slower`);
  console.log(`  the kit's list: ${await scroll(browser, at('recycling'))}`);
  console.log(`  a plain list:   ${await scroll(browser, at('plain'))}`);
  console.log(
    `another order, first row: goods list ${await reorder(browser, `${mall.address}/GoodsListWithoutBottom`)}, plain list ${await reorder(browser, at('plain'))}`,
  );
  const paths = await requestsToOpen(browser, mall);
  console.log(`requests to open the goods list: ${paths.length} (${paths.join(' ')})`);
  mall.stop();
}
