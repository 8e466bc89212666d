import { tabStore } from './tabStore';

/**
 * Calls `take` when another tab of the browser stores or removes the key's value. Returns the function that stops this.
 */
export function onStoredElsewhere(key: string, take: (value: string | null) => void): () => void {
  const listen = (event: StorageEvent) => event.key === key && take(event.newValue);
  window.addEventListener('storage', listen);
  return () => window.removeEventListener('storage', listen);
}

/** The value that all tabs share under the key at this moment. */
export function storedNow(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Reloads the app at its home screen. */
export function startOver(): void {
  tabStore.clear();
  window.location.replace('/');
}
