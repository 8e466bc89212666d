import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';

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
