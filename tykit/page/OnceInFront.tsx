import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';

/**
 * Renders its children only once the screen is in front. A user who follows a link to another screen needn't wait for
 * them.
 */
export function OnceInFront({ children }: { children: ReactNode }) {
  const navigation = useContext(NavigationContext);
  const [isSeen, setSeen] = useState(() => !navigation || navigation.isFocused());
  useEffect(() => navigation?.addListener('focus', () => setSeen(true)), [navigation]);
  return isSeen ? children : null;
}
