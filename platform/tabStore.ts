/** Values that the browser doesn't store, because its store is full or closed to pages. */
const inMemory = new Map<string, string>();

/** Data that this browser tab keeps over a reload. */
export const tabStore = {
  get(key: string): string | null {
    try {
      return inMemory.get(key) ?? sessionStorage.getItem(key);
    } catch {
      return null;
    }
  },
  set(key: string, value: string): void {
    try {
      sessionStorage.setItem(key, value);
      inMemory.delete(key);
    } catch {
      inMemory.set(key, value);
    }
  },
  clear(): void {
    inMemory.clear();
    try {
      sessionStorage.clear();
    } catch {
      // A store that can't be accessed is empty.
    }
  },
};
