// Takes a picture of any route at phone size: npm run shot -- GoodsDetail skuId=... [type:=0]
//   --guest       nobody is logged in            --wait MS     waits longer before the picture
//   --lived-in    the mall after some days of use, as `npm start` has it: an order, favourites, a footprint ...
//   --fail NAME   requests to NAME fail: /path, "GET /goods/:id"
//   --out FILE    where to put the picture (shots/<Route>.png)       --full   three times a phone's height
// Steps, as many as needed, in order:
//   --control "place an order key=value"   does something outside the app (all names: /control of the sandbox)
//   --tap TEXT                             taps the element with this text or label
//   --type "placeholder=text"              fills in a field
// The app opens before the first tap or text. With --step there is a picture before each of them too: <Route>-1.png ...
// It uses the app of a running `npm start`. Otherwise it builds the app, if that has changed since the last build.
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Page } from 'playwright-core';
import { controlOf, inFront, launch, openMall, PHONE, phone, type World } from '../test/journeys/browser';
import { builtWeb } from './exportWeb';
import { isFree } from './ports';

interface Step {
  kind: 'control' | 'tap' | 'type';
  text: string;
}
/** A picture to take. */
interface Shot {
  route: string;
  query: string[];
  guest?: boolean;
  isLivedIn?: boolean;
  full?: boolean;
  showsSteps?: boolean;
  wait: number;
  fail: string[];
  steps: Step[];
  out?: string;
}

function read(words: string[]): Shot {
  const shot: Shot = { route: 'Main', query: [], wait: 1_200, fail: [], steps: [] };
  const step = (kind: Step['kind']) => shot.steps.push({ kind, text: words.shift() ?? '' });
  const options: Record<string, () => unknown> = {
    '--guest': () => (shot.guest = true),
    '--lived-in': () => (shot.isLivedIn = true),
    '--full': () => (shot.full = true),
    '--step': () => (shot.showsSteps = true),
    '--wait': () => (shot.wait = Number(words.shift())),
    '--fail': () => shot.fail.push(words.shift() ?? ''),
    '--out': () => (shot.out = words.shift()),
    '--control': () => step('control'),
    '--tap': () => step('tap'),
    '--type': () => step('type'),
  };
  while (words.length) {
    const word = words.shift() ?? '';
    if (options[word]) options[word]();
    else if (word.startsWith('--')) throw new Error(`there is no ${word}: see the head of tools/shot.ts`);
    else if (word.includes('=')) shot.query.push(word);
    else shot.route = word;
  }
  return shot;
}

async function appAddress({ route, isLivedIn }: Shot): Promise<{ app: string; world: World }> {
  if (!(await isFree(8081)) && !(await isFree(4100))) {
    const address = 'http://localhost:4100';
    return { app: 'http://localhost:8081', world: { address, control: controlOf(address), stop: () => undefined } };
  }
  if (route === 'Gallery') throw new Error('the gallery is only in the app that `npm start` runs: start it first');
  const world = await openMall(builtWeb(), { isLivedIn });
  return { app: world.address, world };
}

async function shoot(shot: Shot): Promise<void> {
  const { route, query, wait, steps } = shot;
  const { app, world } = await appAddress(shot);
  const browser = await launch();
  try {
    const token = shot.guest ? undefined : await world.control<string>('login');
    for (const path of shot.fail) await world.control('fail', { path, fault: { code: 'K000001', status: 500 } });
    while (steps[0]?.kind === 'control') await happen(world, steps.shift()?.text ?? '');

    const page = await phone(browser, { token });
    if (shot.full) await page.setViewportSize({ ...PHONE, height: PHONE.height * 3 });
    page.on('pageerror', (error) => console.error('error in the page:', error.message));
    const address = route === 'Main' ? '/' : `/${route}`;
    await page.addInitScript(giveParameters, [
      address,
      JSON.stringify(Object.fromEntries(query.map(parameter))),
    ] as const);
    await page.goto(app + address, { timeout: 120_000 });
    await settled(page, wait);

    const file = shot.out ?? `shots/${route}.png`;
    mkdirSync(dirname(file), { recursive: true });
    for (const [at, { kind, text }] of steps.entries()) {
      if (shot.showsSteps) await save(page, file.replace(/(\.\w+)?$/, `-${at + 1}$1`));
      if (kind === 'control') await happen(world, text);
      else if (kind === 'tap') await tap(page, text);
      else await type(page, text);
      await settled(page, wait);
    }
    await save(page, file);
  } finally {
    for (const path of shot.fail) await world.control('mend', { path });
    await browser.close();
    world.stop();
  }
}

async function save(page: Page, path: string): Promise<void> {
  await page.screenshot({ path });
  console.log(path);
}

/** Prefers what can be pressed: an order's status reads like the tab that lists such orders. */
async function tap(page: Page, text: string): Promise<void> {
  const named = page.getByText(text, { exact: true }).or(page.getByLabel(text, { exact: true }));
  const keys = inFront(
    page,
    named.and(page.locator(':is(button, a, [tabindex="0"]), :is(button, a, [tabindex="0"]) *')),
  );
  await ((await keys.count()) ? keys : inFront(page, named)).click();
}

function type(page: Page, text: string): Promise<void> {
  const [field, value] = halves(text);
  const named = page.getByPlaceholder(field, { exact: true }).or(page.getByLabel(field, { exact: true }));
  return inFront(page, named).fill(value);
}

/** Reads "place an order", or "publish a pop-up page=main popupStatus=1". */
function happen(world: World, text: string): Promise<unknown> {
  const [name = '', ...values] = text.split(/ (?=\w+=)/);
  return world.control(name, Object.fromEntries(values.map(halves)));
}

function halves(pair: string): [name: string, value: string] {
  const at = pair.indexOf('=');
  return at < 0 ? [pair, ''] : [pair.slice(0, at), pair.slice(at + 1)];
}

/** Waits until the page has content and shows no spinner. */
async function settled(page: Page, wait: number): Promise<void> {
  await page.waitForFunction(() => document.querySelector('#root')?.textContent, undefined, { timeout: 120_000 });
  await page.waitForLoadState('networkidle').catch(() => undefined);
  const turning = page.locator('[role=progressbar]:visible, [aria-busy=true]:visible');
  for (let tries = 0; tries < 40 && (await turning.count()); tries++) await page.waitForTimeout(250);
  await page.waitForTimeout(wait);
}

/** "name=text" or "name:=json". */
function parameter(pair: string): [name: string, value: unknown] {
  const [name, value] = halves(pair);
  return name.endsWith(':') ? [name.slice(0, -1), JSON.parse(value)] : [name, value];
}

/** Sets the screen's parameters as after a reload: in the tab's store, which may hold more than an address may. */
function giveParameters([address, parameters]: readonly [string, string]): void {
  if (window.self === window.top) sessionStorage.setItem(address, parameters);
}

Promise.resolve(process.argv.slice(2))
  .then((words) => shoot(read(words)))
  .catch((error) => {
    console.error(error.message);
    process.exit(1);
  });
