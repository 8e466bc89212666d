import { session } from './session';

/** The second tap of two may come after a quick answer, and meet a screen that is on its way out. */
const DOUBLE_TAP = 500;

/**
 * Does something unless it is being done already (`meanwhile` may say so), or was done a moment ago: two quick taps are one.
 * Work that gives nothing has failed, and can be tried again at once.
 */
export async function oneAtATime<T>(
  what: string,
  work: () => Promise<T | undefined>,
  meanwhile?: () => void,
): Promise<T | undefined> {
  const until = session.underWay[what] ?? 0;
  if (until === Number.POSITIVE_INFINITY) meanwhile?.();
  if (until > Date.now()) return undefined;
  const hold = (time: number) => {
    session.underWay = { ...session.underWay, [what]: time };
  };
  hold(Number.POSITIVE_INFINITY);
  let result: T | undefined;
  try {
    result = await work();
    return result;
  } finally {
    hold(result === undefined ? 0 : Date.now() + DOUBLE_TAP);
  }
}
