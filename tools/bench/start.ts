// How long until the home page shows its first picture, beside an empty app on the same stack.
import { execFileSync } from 'node:child_process';
import { mkdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Browser } from 'playwright-core';
import { openMall, phone } from '../../test/journeys/browser';

const RUNS = 7;

/** An app that does nothing but show one picture of the sandbox's. */
const EMPTY = `
import 'expo';
import { AppRegistry, Image } from 'react-native';
const App = () => <Image source={{ uri: '/pictures/1f381.webp' }} style={{ width: 100, height: 100 }} />;
AppRegistry.registerComponent('empty', () => App);
AppRegistry.runApplication('empty', { rootTag: document.getElementById('root') });
`;

export function exportWeb(project: string, output: string, settings: Record<string, string> = {}): void {
  execFileSync(resolve('node_modules/.bin/expo'), ['export', '-p', 'web', '--output-dir', output], {
    cwd: project,
    env: {
      ...process.env,
      ...settings,
      CI: 'true',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_NO_TYPESCRIPT_SETUP: '1',
    },
    stdio: 'pipe',
  });
}

function exportEmptyApp(): string {
  const project = resolve('.build/empty');
  rmSync(project, { recursive: true, force: true });
  mkdirSync(project, { recursive: true });
  symlinkSync(resolve('node_modules'), join(project, 'node_modules'));
  writeFileSync(join(project, 'package.json'), JSON.stringify({ name: 'empty', main: 'index.tsx' }));
  writeFileSync(
    join(project, 'app.json'),
    JSON.stringify({ expo: { name: 'empty', slug: 'empty', web: { output: 'single' } } }),
  );
  writeFileSync(join(project, 'index.tsx'), EMPTY);
  exportWeb(project, join(project, 'web'));
  return join(project, 'web');
}

/** Milliseconds from the navigation to the first picture drawn, in a browser that knows nothing yet. */
async function firstPicture(browser: Browser, address: string): Promise<number> {
  const page = await phone(browser);
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.waitForFunction(() => {
    const drawn = [...document.images].some(({ complete, naturalWidth }) => complete && naturalWidth > 0);
    return drawn && performance.now();
  });
  const milliseconds = Number(await time.jsonValue());
  await page.context().close();
  return milliseconds;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

export async function benchStart(browser: Browser): Promise<void> {
  const malls = { app: await openMall(), empty: await openMall(exportEmptyApp()) };
  const times = { app: [] as number[], empty: [] as number[] };
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['app', 'empty'] as const) times[name].push(await firstPicture(browser, malls[name].address));
  }
  malls.app.stop();
  malls.empty.stop();
  const [app, empty] = [median(times.app), median(times.empty)];
  console.log(
    `first picture: home ${app.toFixed(0)} ms, empty app ${empty.toFixed(0)} ms, ratio ${(app / empty).toFixed(2)}`,
  );
}
