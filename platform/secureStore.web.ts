import type { KeyValueStore } from './keyValueStore';

/** A browser has no store that pages can't read. */
export const secureStore: KeyValueStore | undefined = undefined;
