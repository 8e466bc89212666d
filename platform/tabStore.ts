/** What the browser does not keep: its store is full, or shut to pages. */
const inMemory = new Map<string, string>();

/** What this tab of the browser remembers over a reload. */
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
      // There is nothing in it.
    }
  },
};
