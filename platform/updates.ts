import * as Updates from 'expo-updates';
import { AppState } from 'react-native';

/** Whether the app always starts in its newest version, so that the user never has to install one. */
export const isAlwaysNewest = false;

/** Fetches a newer version of the app's logic whenever the app comes back to the front; the next start runs it. */
export function watchForUpdates(): void {
  if (!Updates.isEnabled) return;
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    Updates.checkForUpdateAsync()
      .then(({ isAvailable }) => (isAvailable ? Updates.fetchUpdateAsync() : undefined))
      .catch(() => undefined);
  });
}
