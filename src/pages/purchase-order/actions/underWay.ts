/** Changes of the cart that the server hasn't answered. Each promise resolves to whether the change was made. */
const changes = new Set<Promise<boolean>>();

/** Wraps a change of the cart, so that "结算" waits for it. The change returns whether it was made. */
export function awaited<Args extends unknown[]>(change: (...args: Args) => Promise<boolean>) {
  return (...args: Args): Promise<boolean> => {
    const done = change(...args).finally(() => changes.delete(done));
    changes.add(done);
    return done;
  };
}

/** Waits for all changes. Returns false if one has failed. The buyer has been told about it. */
export async function changesDone(): Promise<boolean> {
  let areMade = true;
  while (changes.size) {
    const ends = await Promise.allSettled(changes);
    areMade &&= ends.every((end) => end.status === 'fulfilled' && end.value);
  }
  return areMade;
}
