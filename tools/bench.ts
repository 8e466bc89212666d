// Measures the start, lists and the main ways of the app, each beside a reference in the same run: npm run bench
import { launch } from '../test/journeys/browser';
import { benchLists } from './bench/lists';
import { benchStart } from './bench/start';
import { benchWays } from './bench/ways';
import { exportWeb } from './exportWeb';

async function bench(): Promise<void> {
  exportWeb('.', '.build/web');
  const browser = await launch();
  await benchStart(browser);
  await benchLists(browser);
  await benchWays(browser);
  await browser.close();
}

bench().catch((error) => {
  console.error(error);
  process.exit(1);
});
