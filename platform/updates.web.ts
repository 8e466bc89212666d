/** A browser loads the newest version with the page. */
export const isAlwaysNewest = true;
export function watchForUpdates(): void {}
