import type { KeyValueStore } from './keyValueStore';

/** A browser has no store that scripts in the page can't read. */
export const secureStore: KeyValueStore | undefined = undefined;
