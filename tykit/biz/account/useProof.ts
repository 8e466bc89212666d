import { useEffect } from 'react';
import type { Destination } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { session } from '~/core/session';

/** For the step after a phone number was proved. Proofs are never stored: after a reload the user proves it again. */
export function useProof(name: keyof typeof session.proofs, provedOn: Destination): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the proof is deleted when it is used, which must not lead the user back
  useEffect(() => {
    if (session.proofs[name]) return;
    tip('请重新验证手机号');
    msg.emit('router: replace', provedOn);
  }, []);
}
