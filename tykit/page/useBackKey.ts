import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { onBackKey } from '~/platform/backKey';

/** While `active`, Android's back key and a browser's back and Escape do this instead of leaving the screen. */
export function useBackKey(active: boolean, onBack: () => void): void {
  const navigation = useContext(NavigationContext);
  // The key belongs to the screen in front.
  const take = useEffectEvent(() => (navigation && !navigation.isFocused() ? undefined : onBack));
  useEffect(() => {
    if (active) return onBackKey(() => take());
  }, [active]);
}
