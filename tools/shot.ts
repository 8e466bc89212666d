// Takes a picture of any route at phone size: npm run shot -- GoodsDetail skuId=... [type:=0]
//   --guest       nobody is logged in            --wait MS     waits longer before the picture
//   --fail PATH   that request fails             --out FILE    where to put the picture (shots/<Route>.png)
//   --tap TEXT    taps what shows the text first (several: in order)      --full   the whole window's height times 3
// It uses the app that `npm start` runs, where it runs; otherwise it builds the app first.
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Page } from 'playwright-core';
import { controlOf, launch, openMall, PHONE, phone, type World } from '../test/journeys/browser';
import { exportWeb } from './exportWeb';
import { isFree } from './ports';

interface Wish {
  route: string;
  query: string[];
  guest?: boolean;
  full?: boolean;
  wait: number;
  fail: string[];
  tap: string[];
  out?: string;
}

function read(words: string[]): Wish {
  const wish: Wish = { route: '', query: [], wait: 1_200, fail: [], tap: [] };
  while (words.length) {
    const word = words.shift() ?? '';
    if (word === '--guest') wish.guest = true;
    else if (word === '--full') wish.full = true;
    else if (word === '--wait') wish.wait = Number(words.shift());
    else if (word === '--fail') wish.fail.push(words.shift() ?? '');
    else if (word === '--tap') wish.tap.push(words.shift() ?? '');
    else if (word === '--out') wish.out = words.shift();
    else if (word.includes('=')) wish.query.push(word);
    else wish.route = word;
  }
  return wish;
}

async function appAddress(route: string): Promise<{ app: string; world: World }> {
  if (!(await isFree(8081)) && !(await isFree(4100))) {
    const address = 'http://localhost:4100';
    return { app: 'http://localhost:8081', world: { address, control: controlOf(address), stop: () => undefined } };
  }
  if (route === 'Gallery') throw new Error('the gallery is only in the app that `npm start` runs: start it first');
  exportWeb('.', '.build/web');
  const world = await openMall();
  return { app: world.address, world };
}

async function shoot({ route, query, guest, full, wait, fail, tap, out }: Wish): Promise<void> {
  const { app, world } = await appAddress(route);
  const browser = await launch();
  try {
    const token = guest ? undefined : await world.control<string>('login');
    for (const path of fail) await world.control('fail', { path, fault: { code: 'K000001', status: 500 } });
    const page = await phone(browser, { token });
    if (full) await page.setViewportSize({ ...PHONE, height: PHONE.height * 3 });
    page.on('pageerror', (error) => console.error('error in the page:', error.message));
    const address = `${app}/${route === 'Main' ? '' : route}${query.length ? `?${query.map(encodeQuery).join('&')}` : ''}`;
    await page.goto(address, { timeout: 120_000 });
    await settled(page, wait);
    for (const text of tap) {
      await page
        .getByText(text, { exact: true })
        .or(page.getByLabel(text, { exact: true }))
        .last()
        .click();
      await settled(page, wait);
    }
    const file = out ?? `shots/${route || 'Main'}.png`;
    mkdirSync(dirname(file), { recursive: true });
    await page.screenshot({ path: file });
    console.log(file);
  } finally {
    for (const path of fail) await world.control('mend', { path });
    await browser.close();
    world.stop();
  }
}

/** Waits until something is drawn and nothing turns any more. */
async function settled(page: Page, wait: number): Promise<void> {
  await page.waitForFunction(() => document.querySelector('#root')?.textContent, undefined, { timeout: 120_000 });
  await page.waitForLoadState('networkidle').catch(() => undefined);
  const turning = page.locator('[role=progressbar]:visible');
  for (let tries = 0; tries < 40 && (await turning.count()); tries++) await page.waitForTimeout(250);
  await page.waitForTimeout(wait);
}

/** "name=text" or "name:=json", safe in an address. */
function encodeQuery(pair: string): string {
  const at = pair.indexOf('=');
  return `${pair.slice(0, at)}=${encodeURIComponent(pair.slice(at + 1))}`;
}

shoot(read(process.argv.slice(2))).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
