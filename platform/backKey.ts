import { BackHandler } from 'react-native';
import type { TakesBack } from './backKeyTypes';

/** Calls `take` on Android's back key; the newest listener is asked first. Returns the function that removes it. */
export function onBackKey(take: TakesBack): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    const act = take();
    act?.();
    return Boolean(act);
  });
  return () => subscription.remove();
}

/** Only a browser can reload the app and still remember the screens before. */
export const backBeforeReload = (): boolean => false;
