import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** While `active`, Android's back key does this instead of leaving the screen. */
export function useBackKey(active: boolean, onBack: () => void): void {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    if (!active) return;
    const { remove } = BackHandler.addEventListener('hardwareBackPress', () => {
      latest.current();
      return true;
    });
    return remove;
  }, [active]);
}
