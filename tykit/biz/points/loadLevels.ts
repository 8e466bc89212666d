import { ask } from '~/api/ask';
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse } from '~/api/records/membership';
import { type ApiResponse, succeeded, together } from '~/core/request/answer';
import { type LevelProgress, progressOf } from './levels';

export interface Levels extends LevelProgress {
  levels: readonly CustomerLevelVO[];
  mine: Partial<CustomerLevelWithRightsByCustomerIdResponse>;
}

/** Loads the mall's levels and the customer's progress through them. */
export async function loadLevels(): Promise<ApiResponse<Levels>> {
  const answer = await together(ask('GET /customer/level/rightsList'), ask('GET /customer/level/rights'));
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const [{ customerLevelVOList: levels = [] }, mine] = answer.context;
  return { ...answer, context: { levels, mine, ...progressOf(levels, mine) } };
}
