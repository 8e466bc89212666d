import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { isLogin, storedLogin } from './loggedIn';

/** The phone number with which the customer logs in; empty while it loads. Absent for a visitor, or if unknown. */
export function useBoundMobile(): string | undefined {
  const [mobile, setMobile] = useState(session.token ? '' : undefined);
  useEffect(() => {
    const load = async () => {
      if (!(await isLogin())) return;
      const { context } = await ask('GET /customer/customerMobile');
      setMobile(context?.customerAccount ?? (await storedLogin())?.accountName);
    };
    void load();
  }, []);
  return mobile;
}
