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
