// Measures how well lists scroll and how fast they answer, beside a plain list of the same rows.
import type { Browser, CDPSession, Page } from 'playwright-core';
import { openMall, phone, type World } from '~/test/journeys/browser';
import { exportSmallApp } from './start';

/** The processor is slowed down so many times: about to that of a simple phone. */
const SLOWER = 4;
const FRAME = 1_000 / 60;
/** A quick fling: 6,000 points a second. */
const STEP = 100;
const STEPS = 300;

const ROWS = `
import { Rows } from '~/tools/bench/Rows';
const list = new URLSearchParams(location.search).get('list');
const App = () => <Rows list={list} />;`;

/** The uppermost goods row that a buyer sees. Covered screens have rows in the page, too. */
const FIRST_ROW = `(() => {
  for (let y = 60; y < innerHeight; y += 20) {
    const row = document.elementFromPoint(150, y)?.closest('[data-testid^="goods-list-jump-"]');
    if (row) return row.textContent;
  }
})()`;
const firstRow = async (page: Page, other?: string): Promise<string> => {
  const changed = await page.waitForFunction(`${FIRST_ROW} !== ${JSON.stringify(other)} && ${FIRST_ROW}`, undefined, {
    polling: 'raf',
    timeout: 60_000,
  });
  return String(await changed.jsonValue());
};

export async function slowly(page: Page): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  return session;
}

/**
 * Scrolls quickly through the rows. Tells how long each step keeps the page busy, and how much memory and how many
 * nodes the page then holds.
 */
async function scroll(browser: Browser, address: string): Promise<string> {
  const page = await phone(browser);
  await page.goto(address);
  await firstRow(page);
  const session = await slowly(page);
  await page.mouse.move(200, 400);
  await session.send('Performance.enable');
  const metrics = async () => {
    const { metrics: all } = await session.send('Performance.getMetrics');
    return (name: string) => all.find((one) => one.name === name)?.value ?? 0;
  };
  const before = await metrics();
  for (let step = 0; step < STEPS; step++) {
    await page.mouse.wheel(0, STEP);
    await page.waitForTimeout(FRAME);
  }
  const after = await metrics();
  await page.context().close();
  const busy = ((after('TaskDuration') - before('TaskDuration')) * 1_000) / STEPS;
  return `${busy.toFixed(1)} ms of work for each step, ${(after('JSHeapUsedSize') / 2 ** 20).toFixed(0)} MB, ${after('Nodes')} nodes`;
}

/** The time from the tap on another sort order to the first row of the new answer. */
async function reorder(browser: Browser, address: string): Promise<string> {
  const page = await phone(browser);
  await page.goto(address);
  const before = await firstRow(page);
  await page.waitForTimeout(1_500);
  await slowly(page);
  const start = Date.now();
  await page.getByText('价格', { exact: true }).last().click();
  await firstRow(page, before);
  const time = Date.now() - start;
  await page.context().close();
  return `${time} ms`;
}

/** The requests that the app sends when a brand's goods are opened. */
async function requestsToOpen(browser: Browser, { address }: World): Promise<string[]> {
  const page = await phone(browser);
  await page.goto(`${address}/BrandCenter`);
  const brand = page.getByText('果田里').last();
  await brand.waitFor();
  await page.waitForTimeout(1_500);
  const paths: string[] = [];
  page.on('request', (request) => {
    if (request.headers().terminal) paths.push(new URL(request.url()).pathname);
  });
  await brand.click();
  await firstRow(page);
  await page.waitForTimeout(1_500);
  await page.context().close();
  return paths;
}

export async function benchLists(browser: Browser): Promise<void> {
  const mall = await openMall();
  const rows = await openMall(exportSmallApp('rows', ROWS));
  const at = (list: string) => `${rows.address}/?list=${list}`;
  console.log(`1,000 goods rows, processor ${SLOWER} times slower`);
  console.log(`  the kit's list: ${await scroll(browser, at('recycling'))}`);
  console.log(`  a plain list:   ${await scroll(browser, at('plain'))}`);
  console.log(
    `another order, first row: goods list ${await reorder(browser, `${mall.address}/GoodsListWithoutBottom`)}, plain list ${await reorder(browser, at('plain'))}`,
  );
  const paths = await requestsToOpen(browser, mall);
  console.log(`requests to open the goods list: ${paths.length} (${paths.join(' ')})`);
  mall.stop();
  rows.stop();
}
