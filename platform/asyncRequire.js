// Every `import()` of the app comes through here: see metro.config.js.
const asyncRequire = require('expo/internal/async-require-module');

/** Of a built app in a browser: the code that its screens share. */
const shared = globalThis.document?.getElementById('shared-code')?.getAttribute('href');

/** How long code may be on its way before whoever waits for it may ask again. */
const PATIENCE = 20_000;

/**
 * Browser and bundler join every request for a file to the one that hangs. So it is asked for under another address, beside
 * the earlier ones: whichever comes first counts.
 */
function givingUp(load) {
  const hung = new Map();
  return (path) => {
    const times = hung.get(path) ?? 0;
    const files = Array.from({ length: times + 1 }, (_, time) => load(time ? `${path}?again=${time}` : path));
    return new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        hung.set(path, times + 1);
        reject(new Error(`${path} does not come`));
      }, PATIENCE);
      Promise.race(files)
        .finally(() => clearTimeout(timer))
        .then(resolve, reject);
    });
  };
}

/** It is left out of the start, and has to be there before what builds upon it. */
const afterShared = (...given) => globalThis.__loadBundleAsync(shared).then(() => asyncRequire(...given));

if (shared) globalThis.__loadBundleAsync = givingUp(globalThis.__loadBundleAsync);
module.exports = shared ? Object.assign(afterShared, asyncRequire) : asyncRequire;
