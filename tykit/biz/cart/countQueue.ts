import { noop } from '~/core/noop';

interface Change {
  /** A later count has taken its place. */
  isOvertaken: boolean;
  done: Promise<unknown>;
}

/** The changes of each line that are on their way, the oldest first. */
const lines = new Map<string, Change[]>();

/**
 * Sends the changes of a line one after the other. Of counts that wait only the last one is sent, while pieces that are
 * added or taken away (`inPieces`) all are. Gives nothing to a change that a later count has overtaken.
 */
export async function sendInOrder<Answer>(
  goodsInfoId: string,
  send: () => Promise<Answer>,
  { inPieces = false } = {},
): Promise<Answer | undefined> {
  const before = lines.get(goodsInfoId) ?? [];
  if (!inPieces) for (const change of before) change.isOvertaken = true;
  const sent = async () => {
    await before.at(-1)?.done.catch(noop);
    const answer = own.isOvertaken ? undefined : await send();
    return own.isOvertaken ? undefined : answer;
  };
  // Nothing of it runs before the change stands in the table.
  const done = Promise.resolve().then(sent);
  const own: Change = { isOvertaken: false, done };
  lines.set(goodsInfoId, [...before, own]);
  try {
    return await done;
  } finally {
    const left = (lines.get(goodsInfoId) ?? []).filter((change) => change !== own);
    if (left.length) lines.set(goodsInfoId, left);
    else lines.delete(goodsInfoId);
  }
}

/** Whether the cart has not heard of every change of a line yet. */
export const isSending = (goodsInfoId: string): boolean => lines.has(goodsInfoId);

/** Waits until the cart has heard of every count. */
export async function countsSent(): Promise<void> {
  while (lines.size) await Promise.allSettled([...lines.values()].flat().map(({ done }) => done));
}
