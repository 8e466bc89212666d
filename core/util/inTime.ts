/** Milliseconds that a page waits for data that it can do without. */
const PATIENCE = 2_000;

/** The answer if it comes within so many milliseconds, otherwise `late`. */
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
 * Gives a page's main data, then the data that only adds to it, which is waited for a moment longer than the main data.
 * So nothing is missing on a slow connection, where everything comes late.
 */
export async function withExtras<Main, Extras extends unknown[]>(
  main: Promise<Main>,
  ...extras: { [At in keyof Extras]: Extras[At] | Promise<Extras[At]> }
): Promise<[Main, ...Partial<Extras>]> {
  const data = await main;
  const more = await Promise.all(extras.map((extra) => inTime(extra)));
  return [data, ...(more as Partial<Extras>)];
}
