/** Changes of the cart that are on their way. Each promise tells whether the change was made. */
const changes = new Set<Promise<boolean>>();

/** Wraps an operation that changes the cart, so that "结算" waits for it. It gives whether the change was made. */
export function awaited<Args extends unknown[]>(change: (...args: Args) => Promise<boolean>) {
  return (...args: Args): Promise<boolean> => {
    const done = change(...args).finally(() => changes.delete(done));
    changes.add(done);
    return done;
  };
}

/** Waits for all changes. False when one of them failed: the buyer has been told, and the cart is not what he wanted. */
export async function changesDone(): Promise<boolean> {
  let areMade = true;
  while (changes.size) {
    const ends = await Promise.allSettled(changes);
    areMade &&= ends.every((end) => end.status === 'fulfilled' && end.value);
  }
  return areMade;
}
