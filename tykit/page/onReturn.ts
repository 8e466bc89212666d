import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { requestPool } from '../../core/request/fetch';

/** Calls `run` whenever the user comes back to a screen. Gives the function that ends that. */
export function onReturn(navigation: ContextType<typeof NavigationContext>, run: () => unknown): () => void {
  let isAway = false;
  const offs = [
    navigation?.addListener('blur', () => {
      isAway = true;
    }),
    navigation?.addListener('focus', () => {
      if (isAway) {
        requestPool.forget();
        run();
      }
      isAway = false;
    }),
  ];
  return () => offs.forEach((off) => off?.());
}
