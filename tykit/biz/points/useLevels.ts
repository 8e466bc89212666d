import { useCallback, useState } from 'react';
import { ask } from '~/api/ask';
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse } from '~/api/records/membership';
import { isAnswered, succeeded, tipFailure } from '~/core/request/answer';
import { type LevelProgress, progressOf } from './levels';

interface Levels extends LevelProgress {
  levels: readonly CustomerLevelVO[];
  mine: Partial<CustomerLevelWithRightsByCustomerIdResponse>;
}

/** The mall's levels and the customer's place among them: absent until both are known. `load` brings them up to date. */
export function useLevels() {
  const [levels, setLevels] = useState<Levels>();
  const [isFailed, setFailed] = useState(false);
  const load = useCallback(async () => {
    setFailed(false);
    const [all, own] = await Promise.all([ask('GET /customer/level/rightsList'), ask('GET /customer/level/rights')]);
    if (succeeded(all) && succeeded(own)) {
      const { customerLevelVOList = [] } = all.context;
      setLevels({ levels: customerLevelVOList, mine: own.context, ...progressOf(customerLevelVOList, own.context) });
      return;
    }
    const failure = succeeded(all) ? own : all;
    if (isAnswered(failure)) tipFailure(failure);
    setFailed(true);
  }, []);
  return { levels, isFailed: isFailed && !levels, load };
}
