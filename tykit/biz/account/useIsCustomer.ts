import { useState } from 'react';
import { useReturn } from '~/tykit/page/onReturn';
import { isLoginOrNotOpen } from './loggedIn';

/** Whether the user is logged in. The component is drawn again after a login over its screen. */
export function useIsCustomer(): boolean {
  const [isCustomer, setIsCustomer] = useState(isLoginOrNotOpen);
  useReturn(() => setIsCustomer(isLoginOrNotOpen()));
  return isCustomer;
}
