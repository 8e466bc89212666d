import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { onBackKey } from '~/platform/backKey';

/** While `active`, Android's back key and a browser's back and Escape call `onBack` instead of leaving the screen. */
export function useBackKey(active: boolean, onBack: () => void): void {
  const navigation = useContext(NavigationContext);
  // Only the screen in front handles the key.
  const take = useEffectEvent(() => (navigation && !navigation.isFocused() ? undefined : onBack));
  useEffect(() => {
    if (active) return onBackKey(() => take());
  }, [active]);
}
