import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CustomerLevelRightsVO } from '~/api/records/membership';
import { succeeded } from '~/core/request/answer';

interface PriceRights {
  priceId: Id;
  rights: readonly CustomerLevelRightsVO[];
}

/** The rights that a price option includes. While they load, it returns those of the previous option. */
export function usePriceRights(priceId: Id | undefined): PriceRights | undefined {
  const [rights, setRights] = useState<PriceRights>();
  useEffect(() => {
    let isWanted = true;
    if (priceId !== undefined)
      void ask('GET /paymember/level/price/:priceId', { priceId }).then((answer) => {
        if (isWanted && succeeded(answer)) setRights({ priceId, rights: answer.context.customerLevelRightsVOS ?? [] });
      });
    return () => {
      isWanted = false;
    };
  }, [priceId]);
  return rights;
}
