/** How the bundler's `import()` fetches a file. */
type Load = (path: string) => Promise<void>;
const bundler = globalThis as { __loadBundleAsync?: Load };
const load = bundler.__loadBundleAsync;

/** What several screens share is left out of the start. It has to be there before the first file that builds upon it. */
const shared = document.getElementById('shared-code')?.getAttribute('href');
if (load && shared) bundler.__loadBundleAsync = (path) => load(shared).then(() => load(path));
