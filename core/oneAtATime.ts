import { session } from './session';

/**
 * In milliseconds: taps are ignored for so long, since the second of two quick taps may hit a screen that is closing.
 */
const DOUBLE_TAP = 500;

/**
 * Runs `work`, unless it is under way already (`meanwhile` may say so) or ended a moment ago: a double tap counts as
 * one. Work that returns nothing has failed, and can be tried again at once.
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
