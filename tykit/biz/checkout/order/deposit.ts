import { ask } from '~/api/ask';
import { soon } from '~/core/request/answer';
import { add, mul } from '~/core/util/decimal';
import { depositOf } from '~/tykit/biz/price/offer';
import type { StoreBlock } from '../choices';

/** The deposit for these goods. Absent when it is unknown for any of them. */
export async function askDeposit(stores: readonly StoreBlock[]): Promise<number | undefined> {
  const lines = stores.flatMap(({ tradeItems }) => tradeItems);
  const parts = await Promise.all(
    lines.map(async ({ skuId, num }) => {
      const { context } = await soon(ask('GET /bookingsale/:skuId/isInProgress', { skuId }));
      const deposit = context && depositOf(context);
      return deposit === undefined ? undefined : mul(deposit, num);
    }),
  );
  return parts.reduce((all, part) => (all === undefined || part === undefined ? undefined : add(all, part)), 0);
}
