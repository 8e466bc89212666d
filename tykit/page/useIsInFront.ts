import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { goOn } from '~/core/errand';

/** Whether no other screen or tab lies over this one. */
export function useIsInFront(): boolean {
  const navigation = useContext(NavigationContext);
  const [isInFront, setInFront] = useState(() => navigation?.isFocused() ?? true);
  useEffect(() => {
    const offs = [
      navigation?.addListener('focus', () => setInFront(true)),
      navigation?.addListener('blur', () => setInFront(false)),
    ];
    return () => {
      for (const off of offs) off?.();
    };
  }, [navigation]);
  return isInFront;
}

/** A web page goes on running while it is covered. Whoever calls this before he hears it lets it move nobody then. */
export function useOwnErrand(): () => void {
  const isInFront = useIsInFront();
  return () => {
    if (!isInFront) goOn({ screen: 'covered' }, undefined);
  };
}
