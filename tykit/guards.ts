/** Runs once, `wait` milliseconds after the last of a burst of calls, with that call's arguments. */
export function delayFunc<Args extends unknown[]>(run: (...args: Args) => void, wait = 300): (...args: Args) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    clearTimeout(timer);
    timer = setTimeout(run, wait, ...args);
  };
}

/** Runs on the first tap; further taps are dropped until `wait` milliseconds have passed since the last of them. */
export function onceFunc<Args extends unknown[]>(run: (...args: Args) => void, wait = 800): (...args: Args) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    const open = timer === undefined;
    clearTimeout(timer);
    timer = setTimeout(() => {
      timer = undefined;
    }, wait);
    if (open) run(...args);
  };
}

/** Calls that come during a run share its promise. */
export function joinable(run: () => Promise<void>): () => Promise<void> {
  let running: Promise<void> | undefined;
  return () => {
    running ??= run().finally(() => {
      running = undefined;
    });
    return running;
  };
}

export { delayFunc as debounce };

/** Runs at once, then drops further calls until `wait` ms have passed. */
export function throttle<Args extends unknown[]>(run: (...args: Args) => void, wait = 2_000): (...args: Args) => void {
  let last = Number.NEGATIVE_INFINITY;
  return (...args) => {
    const since = Date.now() - last;
    // Below 0 the phone's clock has been set back.
    if (since >= 0 && since < wait) return;
    last = Date.now();
    run(...args);
  };
}
