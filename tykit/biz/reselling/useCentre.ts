import { useState } from 'react';
import type { ApiResponse } from '~/core/request/answer';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { useLoaded } from '~/tykit/page/useLoaded';
import { usePull } from '~/tykit/page/usePull';

/** The answer that a centre can't do without, and all that it shows, each part as it comes. */
export interface Found<Centre> {
  answer: ApiResponse;
  parts: readonly (Partial<Centre> | Promise<Partial<Centre> | undefined>)[];
}

/**
 * A page with much of one customer's. What can't be had when it is brought up to date stays as it was; another customer's
 * does not.
 */
export function useCentre<Centre extends object>(load: () => Promise<Found<Centre>>) {
  const [kept, keep] = useState<{ whose: string; centre: Partial<Centre> }>({ whose: '', centre: {} });
  const { standIn, renew } = useLoaded(async () => {
    const whose = session.customerId;
    const { answer, parts } = await load();
    const taken = parts.map(async (part) => {
      const found = await part;
      if (whose === session.customerId)
        keep((before) => ({ whose, centre: { ...(before.whose === whose && before.centre), ...found } }));
    });
    await inTime(Promise.all(taken));
    return answer;
  });
  return { centre: kept.centre, standIn, renew, refreshControl: usePull(renew) };
}

/** Whether any of these parts did not come: their place offers another try. */
export const lacks = <Centre extends object>(centre: Centre, ...parts: (keyof Centre)[]): boolean =>
  parts.some((part) => !(part in centre));
