import { useState } from 'react';
import type { ApiResponse } from '~/core/request/answer';
import { session } from '~/core/session';
import { useLoaded } from '~/tykit/page/useLoaded';
import { usePull } from '~/tykit/page/usePull';

/** Whatever came of a centre, and the answer that it can't do without. */
export interface Found<Centre> {
  answer: ApiResponse;
  found: Partial<Centre>;
}

/**
 * A page with much of one customer's. What can't be had when it is brought up to date stays as it was; another customer's
 * does not.
 */
export function useCentre<Centre extends object>(load: () => Promise<Found<Centre>>) {
  const [kept, keep] = useState<{ whose: string; centre: Partial<Centre> }>({ whose: '', centre: {} });
  const { standIn, renew } = useLoaded(async () => {
    const whose = session.customerId;
    const { answer, found } = await load();
    if (whose === session.customerId)
      keep((before) => ({ whose, centre: { ...(before.whose === whose && before.centre), ...found } }));
    return answer;
  });
  return { centre: kept.centre, standIn, renew, refreshControl: usePull(renew) };
}

/** Whether any of these parts did not come: their place offers another try. */
export const lacks = <Centre extends object>(centre: Centre, ...parts: (keyof Centre)[]): boolean =>
  parts.some((part) => !(part in centre));
