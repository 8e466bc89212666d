/** Changes of the cart that the server has not confirmed yet. */
const changes = new Set<Promise<unknown>>();

/** Has whoever orders the goods wait for a change of them. */
export function awaited<Args extends unknown[]>(change: (...args: Args) => Promise<void>) {
  return (...args: Args): Promise<void> => {
    const done = change(...args).finally(() => changes.delete(done));
    changes.add(done);
    return done;
  };
}

/** Waits for them. */
export async function changesDone(): Promise<void> {
  while (changes.size) await Promise.allSettled(changes);
}
