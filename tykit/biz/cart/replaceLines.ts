import type { CartLine } from '~/api/records/cart';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { purchaseBatch, purchaseDelete, purchaseNumChange, purchaseNumInfo } from './customerCart';

/** The cart takes no further kind of goods. */
export const CART_FULL = 'K050031';
const LOST = '更换失败，原商品已移出购物车，请重新添加';

/**
 * Puts a line into a customer's cart in the place of others. It goes in before they go out, so that whatever fails on
 * the way loses nothing.
 */
export async function replaceLines(oldSkuIds: readonly string[], line: CartLine): Promise<ApiResponse> {
  const others = oldSkuIds.filter((id) => id !== line.goodsInfoId);
  const isThere = others.length < oldSkuIds.length;
  const added = await (isThere ? purchaseNumChange(line.goodsInfoId, line.buyCount) : purchaseBatch([line]));
  if (added.code === CART_FULL) return replaceInFullCart(others, line, added);
  return succeeded(added) && others.length ? purchaseDelete(others) : added;
}

/** Here the others have to go out first. They come back when the new line is refused. */
async function replaceInFullCart(others: readonly string[], line: CartLine, refusal: ApiResponse) {
  const { goodsInfos = [] } = await purchaseNumInfo();
  const lines = goodsInfos.filter(({ goodsInfoId }) => others.includes(goodsInfoId));
  if (!lines.length) return refusal;
  const deleted = await purchaseDelete(others);
  if (!succeeded(deleted)) return deleted;
  const added = await purchaseBatch([line]);
  const isKept = succeeded(added) || succeeded(await purchaseBatch(lines));
  return isKept ? added : { ...added, message: LOST };
}
