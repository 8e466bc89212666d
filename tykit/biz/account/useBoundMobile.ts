import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { isLogin } from './loggedIn';

/** The number with which the customer logs in, empty at first. Absent for a visitor, and when the server did not say. */
export function useBoundMobile(): string | undefined {
  const [mobile, setMobile] = useState(session.token ? '' : undefined);
  useEffect(() => {
    const load = async () => {
      if (await isLogin()) setMobile((await ask('GET /customer/customerMobile')).context?.customerAccount);
    };
    void load();
  }, []);
  return mobile;
}
