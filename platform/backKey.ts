import { BackHandler } from 'react-native';
import type { TakesBack } from './backKeyTypes';

/** Asks `take` on Android's back key; those who came later are asked first. Gives the function that ends that. */
export function onBackKey(take: TakesBack): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    const act = take();
    act?.();
    return Boolean(act);
  });
  return () => subscription.remove();
}

/** Only a browser loads the app again and remembers where its user was before. */
export const backBeforeReload = (): boolean => false;
