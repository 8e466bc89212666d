import { useEffect } from 'react';
import type { Destination } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { session } from '~/core/session';

/**
 * Guards the step after the one that proves a phone number. Proofs are never stored on the device: after a reload the
 * user has to prove the number again.
 */
export function useProof(name: keyof typeof session.proofs, provedOn: Destination): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the proof is deleted when it is used, which must not lead the user back
  useEffect(() => {
    if (session.proofs[name]) return;
    tip('请重新验证手机号');
    msg.emit('router: replace', provedOn);
  }, []);
}
