import { useEffect } from 'react';
import type { Destination } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { session } from '~/core/session';

/** The step after the one that proves a number. A proof is never kept on the device: after a reload it is given anew. */
export function useProof(name: keyof typeof session.proofs, provedOn: Destination): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once it has been used it is gone
  useEffect(() => {
    if (session.proofs[name]) return;
    tip('请重新验证手机号');
    msg.emit('router: replace', provedOn);
  }, []);
}
