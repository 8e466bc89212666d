import type { CartLine } from '~/api/records/cart';
import { type ApiResponse, mayBeDone, succeeded } from '~/core/request/answer';
import { purchaseBatch, purchaseDelete, purchaseNumChange, purchaseNumInfo } from './customerCart';

/** The server's code for a cart that takes no further kind of goods. */
export const CART_FULL = 'K050031';
const LOST = '更换失败，原商品已移出购物车，请重新添加';

/**
 * Replaces lines of a customer's cart with another one. The new line is added before the old ones are deleted, so that
 * no failure on the way loses goods.
 */
export async function replaceLines(oldSkuIds: readonly string[], line: CartLine): Promise<ApiResponse> {
  const others = oldSkuIds.filter((id) => id !== line.goodsInfoId);
  const isThere = others.length < oldSkuIds.length;
  const added = await (isThere ? purchaseNumChange(line.goodsInfoId, line.buyCount) : purchaseBatch([line]));
  if (added.code === CART_FULL) return replaceInFullCart(others, line, added);
  return succeeded(added) && others.length ? purchaseDelete(others) : added;
}

async function areGone(skuIds: readonly string[]): Promise<boolean> {
  const { goodsInfos } = await purchaseNumInfo();
  return goodsInfos?.every(({ goodsInfoId }) => !skuIds.includes(goodsInfoId)) ?? false;
}

/** In a full cart the old lines have to be deleted first. They are added again if the new line is refused. */
async function replaceInFullCart(others: readonly string[], line: CartLine, refusal: ApiResponse) {
  const { goodsInfos = [] } = await purchaseNumInfo();
  const lines = goodsInfos.filter(({ goodsInfoId }) => others.includes(goodsInfoId));
  if (!lines.length) return refusal;
  const deleted = await purchaseDelete(others);
  if (!succeeded(deleted) && !(mayBeDone(deleted) && (await areGone(others)))) return deleted;
  const added = await purchaseBatch([line]);
  const isKept = succeeded(added) || succeeded(await purchaseBatch(lines));
  return isKept ? added : { ...added, message: LOST };
}
