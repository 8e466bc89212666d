import { apiControllers } from '../../api';
import { msg, tip } from '../../core/msg';
import { type ApiResponse, succeeded, TIME_OUT } from '../../core/request/answer';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { type BatchLine, batchAdd } from '../choose/cart/webapi';
import { answerOf } from './answerOf';

const listOf = async <T>(key: string): Promise<T[]> => {
  const stored = await storage.getJson<T[]>(key);
  return Array.isArray(stored) ? stored : [];
};

/** Rejects when the server has said nothing: only what it has refused may be tried another way. */
async function add(goodsInfos: BatchLine[]): Promise<ApiResponse> {
  const answer = await batchAdd({ goodsInfos });
  return answer.code === TIME_OUT.code ? Promise.reject(answer) : answer;
}

/** One refused kind of goods refuses them all, so then each is tried alone. Gives what could not be put in, and why. */
async function addAll(lines: BatchLine[]): Promise<ApiResponse | undefined> {
  if (succeeded(await add(lines))) return undefined;
  let refusal: ApiResponse | undefined;
  for (const line of lines) {
    const answer = await add([line]);
    if (!succeeded(answer)) refusal = answer;
  }
  return refusal;
}

async function moveIntoCart(): Promise<void> {
  const guest = await listOf<{ goodsInfoId: string; goodsNum?: number }>(cache.PURCHASE_CACHE);
  const choices = await listOf<{ goodsInfoId: string; marketingId: number }>(cache.SKU_MARKETING_CACHE);
  // The oldest first, so that the cart keeps the order.
  const lines = guest.map(({ goodsInfoId, goodsNum }) => ({ goodsInfoId, buyCount: goodsNum || 1 })).reverse();
  if (lines.length) {
    const refusal = await addAll(lines);
    const { modifyGoodsMarketing } = apiControllers.purchaseBaseController;
    // The goods are in the cart: a choice that fails must not bring them a second time with the next login.
    for (const { goodsInfoId, marketingId } of choices) await answerOf(modifyGoodsMarketing(goodsInfoId, marketingId));
    tip(refusal?.message);
  }
  await storage.remove(cache.PURCHASE_CACHE, cache.SKU_MARKETING_CACHE);
  msg.emit('purchaseNum:refresh');
}

/**
 * After a login: what the visitor had in the cart joins the customer's, then `callBack` runs. Without a connection the
 * goods stay on the device, and the next login takes them along.
 */
export async function mergePurchase(callBack?: (() => void) | null): Promise<void> {
  await moveIntoCart().catch(() => undefined);
  callBack?.();
}
