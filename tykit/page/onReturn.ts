import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useContext, useEffect, useRef } from 'react';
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

/** The same for a view. */
export function useReturn(run: () => unknown): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(run);
  latest.current = run;
  useEffect(() => onReturn(navigation, () => latest.current()), [navigation]);
}
