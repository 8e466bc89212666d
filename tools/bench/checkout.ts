// How long the buyer waits between "结算" in the cart and "提交订单", and what keeps him waiting.
import type { Browser } from 'playwright-core';
import { openMall, phone, type World } from '~/test/journeys/browser';
import { slowly } from './lists';
import { median, RUNS } from './start';

const CART = '9022001*3,1310001';
/** As a phone has it: 10 Mbit/s, 60 ms there and back. */
const NETWORK = { offline: false, latency: 60, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };

/** Counts what is drawn, as React tells its developers' tools, and notes when the cart's key is touched. */
const NOTES = `
  window.drawn = 0;
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true, inject: () => 1, onCommitFiberRoot: () => { drawn++; },
    onCommitFiberUnmount() {}, onPostCommitFiberRoot() {}, checkDCE() {},
  };
  addEventListener('pointerdown', () => { began = performance.now(); drawn = 0; }, true);`;

const READY = `(() => {
  const key = document.querySelector('[aria-label="提交订单"]:not([aria-disabled="true"])');
  return key && { time: performance.now() - began, drawn, asked: performance.getEntriesByType('resource')
    .filter(({ startTime, initiatorType }) => startTime > began && initiatorType === 'fetch').length };
})()`;

async function settle(browser: Browser, { address, control }: World) {
  await control('reset');
  await control('fill the cart', { goods: CART });
  const page = await phone(browser, { token: await control<string>('login') });
  await page.addInitScript(NOTES);
  await page.goto(`${address}/PurchaseOrder`);
  const key = page.getByTestId('shop-cart-confirm');
  await key.waitFor();
  // The checkout's code is read while the cart stands.
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(1_500);
  const session = await slowly(page);
  await session.send('Network.emulateNetworkConditions', NETWORK);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const busy = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1_000;
  };
  const before = await busy();
  await key.tap();
  const ready = await page.waitForFunction(READY, undefined, { polling: 'raf', timeout: 60_000 });
  const found = (await ready.jsonValue()) as { time: number; drawn: number; asked: number };
  const work = (await busy()) - before;
  await page.context().close();
  return { ...found, work };
}

export async function benchCheckout(browser: Browser): Promise<void> {
  const mall = await openMall();
  const runs: Awaited<ReturnType<typeof settle>>[] = [];
  for (let run = 0; run < RUNS; run++) runs.push(await settle(browser, mall));
  mall.stop();
  const middle = (name: keyof (typeof runs)[number]) => median(runs.map((run) => run[name])).toFixed(0);
  console.log(
    `from the cart until one can order: ${middle('time')} ms, of them ${middle('work')} of work; ${middle('asked')} requests, drawn ${middle('drawn')} times`,
  );
}
