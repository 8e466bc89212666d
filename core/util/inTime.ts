/** So long a page waits for what it can do without. */
const PATIENCE = 2_000;

/** What comes within so many milliseconds; `late` when nothing does. */
export async function inTime<T, Late = undefined>(
  answer: T | Promise<T>,
  milliseconds = PATIENCE,
  late?: Late,
): Promise<T | Late> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = new Promise<Late>((resolve) => {
    timer = setTimeout(() => resolve(late as Late), milliseconds);
  });
  try {
    return await Promise.race([answer, end]);
  } finally {
    clearTimeout(timer);
  }
}

/**
 * What a page can't do without, and what only adds to it, in a row: that is waited for a moment longer, so that on a slow line,
 * where all of it comes late, nothing is missing.
 */
export async function withExtras<Main, Extras extends unknown[]>(
  main: Promise<Main>,
  ...extras: { [At in keyof Extras]: Extras[At] | Promise<Extras[At]> }
): Promise<[Main, ...Partial<Extras>]> {
  const come = await main;
  const more = await Promise.all(extras.map((extra) => inTime(extra)));
  return [come, ...(more as Partial<Extras>)];
}
