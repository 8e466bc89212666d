import { serverNow } from '../../api/serverClock';
import { toDate } from '../../core/util/date';

/** A moment by the server's clock, as the server writes it or in milliseconds. */
export type Moment = string | number;

/** A tick that comes a little early still belongs to its second. */
const EARLY = 50;

/** The whole seconds until a moment; none when it is over or not told. */
export function secondsUntil(moment: Moment | null | undefined): number {
  const left = moment ? toDate(moment).getTime() - serverNow() : 0;
  return Math.max(0, Math.ceil((left - EARLY) / 1_000) || 0);
}

/**
 * Calls `onTick` with the whole seconds left, once a second down to 0. It goes by the server's clock: what passes while the
 * phone sleeps counts too. Returns the function that stops it.
 */
export function countDownTo(moment: Moment, onTick: (left: number) => void): () => void {
  const timer = setInterval(() => {
    const left = secondsUntil(moment);
    if (!left) clearInterval(timer);
    onTick(left);
  }, 1_000);
  return () => clearInterval(timer);
}

export const countSeconds = (seconds: number, onTick: (left: number) => void): (() => void) =>
  countDownTo(serverNow() + seconds * 1_000, onTick);
