import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { Relax } from '~/core/state/store';
import { add, mul } from '~/core/util/decimal';
import { depositOf } from '~/tykit/biz/price/offer';
import { Price } from '~/tykit/biz/price/Price';
import { Text } from '~/tykit/Text';
import type { CheckoutStore } from '../order/store';

/** What is paid now of goods that are paid in two parts. */
export const Deposit = Relax<CheckoutStore>()(['stores'], ({ relaxProps: { stores } }) => {
  const wanted = JSON.stringify(
    stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId, num }) => ({ skuId, num }))),
  );
  const [sum, setSum] = useState<number>();
  useEffect(() => {
    let isWanted = true;
    void depositFor(JSON.parse(wanted)).then((found) => isWanted && setSum(found));
    return () => {
      isWanted = false;
    };
  }, [wanted]);
  if (sum === undefined) return null;
  return (
    <>
      <Text>定金：</Text>
      <Price price={sum} bigPriceStyle={{ fontSize: 20 }} />
    </>
  );
});

/** Absent when the server can't say it for every line. */
async function depositFor(lines: { skuId: string; num: number }[]): Promise<number | undefined> {
  const parts = await Promise.all(
    lines.map(async ({ skuId, num }) => {
      const { context } = await ask('GET /bookingsale/:skuId/isInProgress', { skuId });
      const deposit = context && depositOf(context);
      return deposit === undefined ? undefined : mul(deposit, num);
    }),
  );
  return parts.reduce((all, part) => (all === undefined || part === undefined ? undefined : add(all, part)), 0);
}
