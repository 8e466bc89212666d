import { useEffect, useState } from 'react';
import { msg } from '~/core/msg';
import { useReturn } from '~/tykit/page/onReturn';
import { isLoginOrNotOpen } from './loggedIn';

/**
 * Whether the user is logged in. The component is drawn again after a login over its screen. After an expired login it keeps
 * what it shows until the user declines to log in again.
 */
export function useIsCustomer(): boolean {
  const [isCustomer, setIsCustomer] = useState(isLoginOrNotOpen);
  useReturn(() => setIsCustomer(isLoginOrNotOpen()));
  useEffect(() => {
    const offs = [
      // Lists on covered screens load before the user comes back to them.
      msg.on('login:changed', (now) => now.isCustomer && setIsCustomer(true)),
      msg.on('login:declined', () => setIsCustomer(isLoginOrNotOpen())),
    ];
    return () => offs.forEach((off) => off());
  }, []);
  return isCustomer;
}
