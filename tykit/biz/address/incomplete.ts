import { ask } from '~/api/ask';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import type { Address } from './kept';

/**
 * Whether the buyer must complete an address before goods can be delivered there. False if the mall can't
 * say. Undefined if it refuses to; the user has then been told.
 */
export async function isIncomplete({ provinceId, cityId, areaId, streetId }: Address): Promise<boolean | undefined> {
  const body = { provinceId, cityId, areaId, streetId };
  const answer = await ask('POST /platformaddress/verifyAddress', { body });
  if (succeeded(answer)) return answer.context === true;
  if (mayBeDone(answer)) return false;
  tipFailure(answer);
  return undefined;
}
