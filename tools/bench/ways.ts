// Measures how long a buyer with a simple phone waits on the two most common ways, and the work behind it.
import type { Browser, Locator, Page } from 'playwright-core';
import { openMall, phone, type World } from '~/test/journeys/browser';
import { slowly } from './lists';
import { median, RUNS } from './start';

const CART = '9022001*3,1310001';
/** A phone's connection: 10 Mbit/s, 60 ms there and back. */
const NETWORK = { offline: false, latency: 60, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };

/** Counts React's updates by the hook for its developer tools, and notes when the screen is touched. */
const NOTES = `
  window.drawn = 0;
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true, inject: () => 1, onCommitFiberRoot: () => { drawn++; },
    onCommitFiberUnmount() {}, onPostCommitFiberRoot() {}, checkDCE() {},
  };
  addEventListener('pointerdown', () => { began = performance.now(); drawn = 0; }, true);`;

/** Tells the time and the requests since the tap, once the next screen's button can be pressed. */
const readyBy = (label: string) => `(() => {
  const key = document.querySelector('[aria-label="${label}"]:not([aria-disabled="true"])');
  return key && { time: performance.now() - began, asked: performance.getEntriesByType('resource')
    .filter(({ startTime, initiatorType }) => startTime > began && initiatorType === 'fetch').length };
})()`;

interface Way {
  route: string;
  key: (page: Page) => Locator;
  next: string;
  /** Milliseconds in which the next screen still loads its lower parts; that work counts, too. */
  rest?: number;
}

async function go(browser: Browser, { address, control }: World, { route, key, next, rest = 0 }: Way) {
  await control('reset');
  await control('fill the cart', { goods: CART });
  const page = await phone(browser, { token: await control<string>('login') });
  await page.addInitScript(NOTES);
  await page.goto(`${address}/${route}`);
  await key(page).waitFor();
  // The app loads the next screen's code while this one is open.
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(1_500);
  const session = await slowly(page);
  await session.send('Network.emulateNetworkConditions', NETWORK);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const busy = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1_000;
  };
  // The first call puts a script into the page, which must not count as work of the app.
  await page.waitForFunction('true');
  const before = await busy();
  await key(page).tap();
  const ready = await page.waitForFunction(readyBy(next), undefined, { polling: 'raf', timeout: 60_000 });
  const figures = (await ready.jsonValue()) as { time: number; asked: number };
  await page.waitForTimeout(rest);
  const work = (await busy()) - before;
  const drawn = await page.evaluate<number>('drawn');
  await page.context().close();
  return { ...figures, work, drawn };
}

const ways: Record<string, Way> = {
  'from a list until goods can be bought': {
    route: 'GoodsListWithoutBottom?queryString=绿茶',
    key: (page) => page.getByTestId(/^goods-list-jump-/).first(),
    next: '立即购买',
    rest: 1_500,
  },
  'from the cart until one can order': {
    route: 'PurchaseOrder',
    key: (page) => page.getByTestId('shop-cart-confirm'),
    next: '提交订单',
  },
};

export async function benchWays(browser: Browser): Promise<void> {
  const mall = await openMall();
  for (const [name, way] of Object.entries(ways)) {
    const runs: Awaited<ReturnType<typeof go>>[] = [];
    for (let run = 0; run < RUNS; run++) runs.push(await go(browser, mall, way));
    const middle = (figure: keyof (typeof runs)[number]) => median(runs.map((run) => run[figure])).toFixed(0);
    console.log(
      `${name}: ${middle('time')} ms, ${middle('work')} ms of work; ${middle('asked')} requests, drawn ${middle('drawn')} times`,
    );
  }
  mall.stop();
}
