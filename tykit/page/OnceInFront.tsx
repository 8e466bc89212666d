import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';

/** Draws its children when the screen is first in front. Whoever follows a link to another one need not wait for them. */
export function OnceInFront({ children }: { children: ReactNode }) {
  const navigation = useContext(NavigationContext);
  const [isSeen, setSeen] = useState(() => !navigation || navigation.isFocused());
  useEffect(() => navigation?.addListener('focus', () => setSeen(true)), [navigation]);
  return isSeen ? children : null;
}
