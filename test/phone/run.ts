// Opens every screen of a phone's bundle with only the language features that phones have. Layout, gestures and pictures
// are not tested. Usage: npm run phone -- [ios] [Route ...]
import { execFileSync } from 'node:child_process';
import crypto from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';

const words = process.argv.slice(2);
const platform = words.includes('ios') ? 'ios' : 'android';
const bundle = path.resolve(`.build/phone-${platform}.js`);

fs.mkdirSync('.build', { recursive: true });
const build = `export:embed --entry-file test/phone/screens.tsx --platform ${platform} --dev false --minify false`;
execFileSync('node_modules/.bin/expo', [...build.split(' '), '--bundle-output', bundle], {
  env: {
    ...process.env,
    EXPO_OVERRIDE_METRO_CONFIG: path.resolve('test/phone/metro.config.js'),
    EXPO_OFFLINE: '1',
    CI: '1',
  },
});

/** Features that Node has and the phones' engine lacks. "A#b" is a method of A's instances. */
const LACKING = `Array#toSorted Iterator WebAssembly SharedArrayBuffer Atomics FinalizationRegistry
  Intl.PluralRules Intl.ListFormat Intl.Segmenter Intl.DisplayNames Intl.RelativeTimeFormat`;
const phone = vm.createContext({
  ...{ setImmediate, TextEncoder, Buffer, atob, btoa, node: { ...fs, ...path, ...crypto } },
  // The folder in which the sandbox looks for `regions.txt`.
  __dirname: path.resolve('sandbox/goods'),
});
for (const name of LACKING.split(/\s+/)) vm.runInContext(`delete ${name.replace('#', '.prototype.')}`, phone);
vm.runInContext(fs.readFileSync('test/phone/native.js', 'utf8'), phone);

let [passed, failed] = [0, 0];
function tell(what: string, faults: string[]): void {
  if (!faults.length) return void passed++;
  failed++;
  console.log(`${what}: ${[...new Set(faults)].slice(0, 3).join('\n  ').slice(0, 2_000)}`);
}
process.on('exit', () => {
  if (!phone.phone.isDone) tell('the end', ['a screen never finished']);
  console.log(`${passed} passed, ${failed} failed`);
  if (failed) process.exitCode = 1;
});

const routes = words.filter((word) => !['ios', 'android'].includes(word));
Object.assign(phone.phone, { tell, routes });
vm.runInContext(fs.readFileSync(bundle, 'utf8'), phone, { filename: bundle });
tell('start', phone.phone.errors);
