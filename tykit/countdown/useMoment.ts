import { useEffect, useEffectEvent } from 'react';
import { useOwnErrand } from '../page/useOwnErrand';
import { countDownTo, type Moment, secondsUntil } from './countSeconds';
import { useServerClock } from './useServerClock';

/** Runs `run` when a moment comes, by the server's clock. A moment that has already passed is ignored. */
export function useMoment(moment: Moment | undefined, run: () => unknown): void {
  const came = useEffectEvent(run);
  const errand = useOwnErrand();
  const clock = useServerClock();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a corrected clock restarts the wait
  useEffect(() => {
    if (!moment || !secondsUntil(moment)) return;
    return countDownTo(moment, (left) => left || came(), errand);
  }, [moment, clock]);
}
