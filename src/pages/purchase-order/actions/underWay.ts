/** Changes of the cart that are on their way. Each comes to whether the cart has taken it. */
const changes = new Set<Promise<boolean>>();

/** "结算" waits for a change that is made so. */
export function awaited<Args extends unknown[]>(change: (...args: Args) => Promise<boolean>) {
  return (...args: Args): Promise<boolean> => {
    const done = change(...args).finally(() => changes.delete(done));
    changes.add(done);
    return done;
  };
}

/** Waits for them. False when the cart has refused one: the buyer is told, and has to look at the cart again. */
export async function changesDone(): Promise<boolean> {
  let areTaken = true;
  while (changes.size) {
    const ends = await Promise.allSettled(changes);
    areTaken &&= ends.every((end) => end.status === 'fulfilled' && end.value);
  }
  return areTaken;
}
