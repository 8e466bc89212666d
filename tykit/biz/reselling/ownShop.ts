import { ask } from '~/api/ask';
import type { ResoldSku } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import type { Listed } from '~/tykit/list/rows';

/** Whether goods are in the distributor's own shop. A change made on this phone overrides rows loaded before it. */
export function isInOwnShop({ goodsInfoId, joinDistributior, _readAt = 0 }: Listed<ResoldSku>): boolean {
  const change = session.inOwnShop[goodsInfoId];
  return change && change.time >= _readAt ? change.isIn : joinDistributior === 1;
}

/** Renews the shop, which may already be in front when the answer to a change comes. */
export const renewOwnShop = () => msg.emit('router: refreshRoute', { routeName: 'DistributionShopIndex' });

async function noted(goodsInfoId: string, isIn: boolean, request: Promise<ApiResponse>): Promise<ApiResponse> {
  const { customerId } = session;
  const answer = await request;
  if (succeeded(answer) && customerId === session.customerId) {
    session.inOwnShop = { ...session.inOwnShop, [goodsInfoId]: { isIn, time: Date.now() } };
    renewOwnShop();
  }
  return answer;
}

type Resold = Pick<ResoldSku, 'goodsInfoId' | 'goodsId' | 'storeId'>;

export const addToOwnShop = ({ goodsInfoId, goodsId, storeId }: Resold): Promise<ApiResponse> =>
  noted(goodsInfoId, true, ask('POST /distributor-goods/add', { body: { goodsInfoId, goodsId, storeId } }));

export const takeOutOfOwnShop = ({ goodsInfoId }: Resold): Promise<ApiResponse> =>
  noted(goodsInfoId, false, ask('POST /distributor-goods/delete', { body: { goodsInfoId } }));
