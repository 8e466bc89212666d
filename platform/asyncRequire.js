// Every `import()` of the app comes through here: see metro.config.js.
const asyncRequire = require('expo/internal/async-require-module');

/** In a browser the code that screens share is left out of the start: it has to be there before what builds upon it. */
const shared = globalThis.document?.getElementById('shared-code')?.getAttribute('href');
const afterShared = (...given) => globalThis.__loadBundleAsync(shared).then(() => asyncRequire(...given));

module.exports = shared ? Object.assign(afterShared, asyncRequire) : asyncRequire;
