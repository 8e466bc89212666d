import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { onBackKey } from '~/platform/backKey';

/** While `active`, Android's back key and a browser's Escape do this instead of leaving the screen. */
export function useBackKey(active: boolean, onBack: () => void): void {
  const navigation = useContext(NavigationContext);
  const press = useEffectEvent(() => {
    // The key belongs to the screen in front.
    if (navigation && !navigation.isFocused()) return false;
    onBack();
    return true;
  });
  useEffect(() => {
    if (active) return onBackKey(() => press());
  }, [active]);
}
