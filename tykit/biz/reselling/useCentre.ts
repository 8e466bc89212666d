import { useState } from 'react';
import type { ApiResponse } from '~/core/request/answer';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { useLoaded } from '~/tykit/page/useLoaded';
import { usePull } from '~/tykit/page/usePull';

/** `answer` is the one that the page needs; `parts` is all its data, each part shown as soon as it has come. */
export interface Found<Centre> {
  answer: ApiResponse;
  parts: readonly (Partial<Centre> | Promise<Partial<Centre> | undefined>)[];
}

/**
 * Loads a page with many parts of one customer's data. If a part fails to load again, the old one stays on show, but
 * never that of another customer.
 */
export function useCentre<Centre extends object>(load: () => Promise<Found<Centre>>) {
  const [kept, keep] = useState<{ whose: string; centre: Partial<Centre> }>({ whose: '', centre: {} });
  const { standIn, renew } = useLoaded(async () => {
    const whose = session.customerId;
    const { answer, parts } = await load();
    const loading = parts.map(async (part) => {
      const values = await part;
      if (whose === session.customerId)
        keep((before) => ({ whose, centre: { ...(before.whose === whose && before.centre), ...values } }));
    });
    await inTime(Promise.all(loading));
    return answer;
  });
  return { centre: kept.centre, standIn, renew, refreshControl: usePull(renew) };
}

/** Whether any of these parts is missing. The page then offers to load it again. */
export const lacks = <Centre extends object>(centre: Centre, ...parts: (keyof Centre)[]): boolean =>
  parts.some((part) => !(part in centre));
