import { serverNow } from '~/api/serverClock';
import { type Errand, errand, goOn } from '~/core/errand';
import { toDate } from '~/core/util/date';

/** A moment by the server's clock, as the server writes it or in milliseconds. */
export type Moment = string | number;

const timeUntil = (moment: Moment): number => toDate(moment).getTime() - serverNow() || 0;

/** The whole seconds until a moment; 0 when it has passed or is missing. */
export const secondsUntil = (moment: Moment | null | undefined): number =>
  moment ? Math.max(0, Math.ceil(timeUntil(moment) / 1_000)) : 0;

/**
 * Calls `onTick` with the whole seconds left, once a second down to 0, and returns the function that stops it. It goes
 * by the server's clock, so time counts also while the phone sleeps. At 0 the moment has just passed for the server,
 * too. Work that `onTick` starts belongs to the screen with the countdown, not to the one in front by then.
 */
export function countDownTo(moment: Moment, onTick: (left: number) => void, own: Errand = errand()): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    const time = timeUntil(moment);
    timer = setTimeout(tick, time > 1_000 ? time % 1_000 || 1_000 : time + 1);
  };
  const tick = () => {
    goOn(own, undefined);
    const left = secondsUntil(moment);
    if (left) wait();
    onTick(left);
  };
  wait();
  return () => clearTimeout(timer);
}

export const countSeconds = (seconds: number, onTick: (left: number) => void): (() => void) =>
  countDownTo(serverNow() + seconds * 1_000, onTick);
