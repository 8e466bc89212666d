import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';

/** Renders its children once the screen is in front, so that a link through it to another screen needn't wait. */
export function OnceInFront({ children }: { children: ReactNode }) {
  const navigation = useContext(NavigationContext);
  const [isSeen, setSeen] = useState(() => !navigation || navigation.isFocused());
  useEffect(() => navigation?.addListener('focus', () => setSeen(true)), [navigation]);
  return isSeen ? children : null;
}
