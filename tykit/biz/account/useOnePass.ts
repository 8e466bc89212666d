import { useEffect, useState } from 'react';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { AliOnePassService } from './AliOnePassService';

/** Whether the phone and the mall both offer to log in with the SIM card's number. */
export function useOnePass(): boolean {
  const [initSuccess, setInitSuccess] = useState(AliOnePassService.initSuccess);
  const [oneLogin] = useState(session.oneLogin);
  useEffect(() => msg.on('initSuccessChange', () => setInitSuccess(AliOnePassService.initSuccess)), []);
  return initSuccess && oneLogin;
}
