import { isLoginOrNotOpen } from '../account/loggedIn';
import { purchaseNumInfo } from './customerCart';
import { guestLines } from './guestCart';

/** How many pieces of each SKU are in the buyer's cart; absent when the request fails. */
export async function cartCounts(): Promise<Readonly<Record<string, number>> | undefined> {
  if (!isLoginOrNotOpen()) {
    const lines = await guestLines();
    return Object.fromEntries(lines.map(({ goodsInfoId, goodsNum = 1 }) => [goodsInfoId, goodsNum]));
  }
  const { goodsInfos } = await purchaseNumInfo();
  return goodsInfos && Object.fromEntries(goodsInfos.map(({ goodsInfoId, buyCount }) => [goodsInfoId, buyCount]));
}
