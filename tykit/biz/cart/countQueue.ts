type Send<Answer> = () => Promise<Answer>;

/** The last count that is on its way for each line, and what it comes to. */
const lines = new Map<string, { send: Send<unknown>; done: Promise<unknown> }>();

/**
 * Sends the counts of a line one after the other, and of those that wait only the last one. Gives nothing to a count that
 * has been overtaken.
 */
export async function sendInOrder<Answer>(goodsInfoId: string, send: Send<Answer>): Promise<Answer | undefined> {
  const before = lines.get(goodsInfoId)?.done;
  const isLast = () => lines.get(goodsInfoId)?.send === send;
  const sent = async () => {
    await before;
    const answer = isLast() ? await send() : undefined;
    return isLast() ? answer : undefined;
  };
  // Nothing of it runs before the line stands in the table.
  const done = Promise.resolve().then(sent);
  lines.set(goodsInfoId, { send, done });
  const answer = await done;
  if (isLast()) lines.delete(goodsInfoId);
  return answer;
}

/** Waits until the cart has heard of every count. */
export async function countsSent(): Promise<void> {
  while (lines.size) await Promise.all([...lines.values()].map(({ done }) => done));
}
