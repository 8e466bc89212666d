import { noop } from '~/core/noop';
import { session } from '~/core/session';

interface Change {
  /** A later total has replaced this change. */
  isOvertaken: boolean;
  done: Promise<unknown>;
}

/** The pending changes of each SKU, oldest first. */
const lines = new Map<string, Change[]>();

/**
 * Sends the changes of a cart line one after the other. A new total replaces all changes that still wait, while pieces
 * that are added or removed (`inPieces`) replace none. Returns undefined for a change that was replaced, or whose login
 * ended before it was sent: it must not go into the visitor's cart, which the next login adds to the customer's.
 */
export async function sendInOrder<Answer>(
  goodsInfoId: string,
  send: () => Promise<Answer>,
  { inPieces = false } = {},
): Promise<Answer | undefined> {
  const before = lines.get(goodsInfoId) ?? [];
  if (!inPieces) for (const change of before) change.isOvertaken = true;
  const { token } = session;
  const sent = async () => {
    await before.at(-1)?.done.catch(noop);
    const answer = ownChange.isOvertaken || session.token !== token ? undefined : await send();
    return ownChange.isOvertaken ? undefined : answer;
  };
  // Deferred, so that `ownChange` is defined and in the table before `sent` runs.
  const done = Promise.resolve().then(sent);
  const ownChange: Change = { isOvertaken: false, done };
  lines.set(goodsInfoId, [...before, ownChange]);
  try {
    return await done;
  } finally {
    const left = (lines.get(goodsInfoId) ?? []).filter((change) => change !== ownChange);
    if (left.length) lines.set(goodsInfoId, left);
    else lines.delete(goodsInfoId);
  }
}

/** Whether changes of a line are still pending. */
export const isSending = (goodsInfoId: string): boolean => lines.has(goodsInfoId);

/** Waits until no change of the cart is pending. */
export async function countsSent(): Promise<void> {
  while (lines.size) await Promise.allSettled([...lines.values()].flat().map(({ done }) => done));
}
