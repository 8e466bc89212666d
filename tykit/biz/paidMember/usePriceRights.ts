import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CustomerLevelRightsVO } from '~/api/records/membership';
import { succeeded } from '~/core/request/answer';

interface PriceRights {
  priceId: Id;
  rights: readonly CustomerLevelRightsVO[];
}

/** What a price of a paid membership gives. While that is on its way it is still that of the price before. */
export function usePriceRights(priceId: Id | undefined): PriceRights | undefined {
  const [told, setTold] = useState<PriceRights>();
  useEffect(() => {
    let isWanted = true;
    if (priceId !== undefined)
      void ask('GET /paymember/level/price/:priceId', { priceId }).then((answer) => {
        if (isWanted && succeeded(answer)) setTold({ priceId, rights: answer.context.customerLevelRightsVOS ?? [] });
      });
    return () => {
      isWanted = false;
    };
  }, [priceId]);
  return told;
}
