// Measures the time until the home page shows its first picture, beside an empty app on the same stack.
import { mkdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Browser } from 'playwright-core';
import { openMall, phone } from '~/test/journeys/browser';
import { exportWeb } from '../exportWeb';

export const RUNS = 7;

/** An app that does nothing but show one picture of the sandbox's. */
const EMPTY = `
const App = () => <Image source={{ uri: '/pictures/1f381.webp' }} style={{ width: 100, height: 100 }} />;`;

/** Builds an app of its own from a few lines that define \`App\`; they may use the project's modules. */
export function exportSmallApp(name: string, code: string): string {
  const project = resolve('.build', name);
  rmSync(project, { recursive: true, force: true });
  mkdirSync(project, { recursive: true });
  const files = {
    'package.json': JSON.stringify({ name, main: 'index.tsx' }),
    'app.json': JSON.stringify({ expo: { name, slug: name, web: { output: 'single' } } }),
    'babel.config.js': "module.exports = require('../../babel.config');",
    'tsconfig.json': JSON.stringify({ compilerOptions: { paths: { '~/*': ['../../*'] } } }),
    'metro.config.js': `
const config = require('expo/metro-config').getDefaultConfig(__dirname);
module.exports = { ...config, watchFolders: [${JSON.stringify(resolve('.'))}] };`,
    'index.tsx': `
import 'expo';
import { AppRegistry, Image } from 'react-native';
${code}
AppRegistry.registerComponent('small', () => App);
AppRegistry.runApplication('small', { rootTag: document.getElementById('root') });`,
  };
  for (const [file, text] of Object.entries(files)) writeFileSync(join(project, file), text);
  symlinkSync(resolve('node_modules'), join(project, 'node_modules'));
  exportWeb(project, join(project, 'web'));
  return join(project, 'web');
}

/** Milliseconds from the navigation to the first picture drawn, in a browser with an empty cache. */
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

export const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

export async function benchStart(browser: Browser): Promise<void> {
  const malls = { app: await openMall(), empty: await openMall(exportSmallApp('empty', EMPTY)) };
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
