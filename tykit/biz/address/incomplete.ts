import { ask } from '~/api/ask';
import { soon, succeeded } from '~/core/request/answer';
import type { Address } from './kept';

/**
 * Whether the buyer must complete an address before goods can be delivered there. Only a "yes" of the mall stops him:
 * an address that it can't check is used as it is.
 */
export async function isIncomplete({ provinceId, cityId, areaId, streetId }: Address): Promise<boolean> {
  const answer = await soon(
    ask('POST /platformaddress/verifyAddress', { body: { provinceId, cityId, areaId, streetId } }),
  );
  // The answer is a single value. Only fields of records are converted to their types, so it may also be 1 or "0".
  return succeeded(answer) && Number(answer.context ?? 0) === 1;
}
