// Every `import()` of the app comes through here: see metro.config.js.
const asyncRequire = require('expo/internal/async-require-module');

/** The file with the code that several screens share, if this is an app built for browsers. */
const shared = globalThis.document?.getElementById('shared-code')?.getAttribute('href');

/** Milliseconds after which a file that hangs is given up, so that it can be requested again. */
const PATIENCE = 20_000;

/**
 * The browser and the bundler attach each new request for a file to the one that hangs. So a retry uses another
 * address, beside the earlier requests: the first to finish counts.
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

/** The shared code is not loaded at the start, and must be there before the modules that use it. */
const afterShared = (...given) => globalThis.__loadBundleAsync(shared).then(() => asyncRequire(...given));

if (shared) globalThis.__loadBundleAsync = givingUp(globalThis.__loadBundleAsync);
module.exports = shared ? Object.assign(afterShared, asyncRequire) : asyncRequire;
