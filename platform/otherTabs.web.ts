import { tabStore } from './tabStore';

/** Hears when another tab of the browser stores something under the key, or removes it. Returns what stops it. */
export function onStoredElsewhere(key: string, take: (value: string | null) => void): () => void {
  const listen = (event: StorageEvent) => event.key === key && take(event.newValue);
  window.addEventListener('storage', listen);
  return () => window.removeEventListener('storage', listen);
}

/** What all tabs find under the key at this moment. */
export function storedNow(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Loads the app anew, at its home screen. */
export function startOver(): void {
  tabStore.clear();
  window.location.replace('/');
}
