import { apiControllers } from '../../../api';
import { msg, tip } from '../../../core/msg';
import { type ApiResponse, NETWORK_FAILURE, succeeded, TIME_OUT } from '../../../core/request/answer';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { delPurchase, guestLines } from '../choose/cart/guestCart';
import { type BatchLine, batchAdd } from '../choose/cart/webapi';
import { answerOf } from './answerOf';

/** The server is out of order, or its login has ended: these say nothing about the goods. */
const UNDECIDED = [TIME_OUT.code, NETWORK_FAILURE.code, 'K000015'];

async function add(goodsInfos: BatchLine[]): Promise<ApiResponse> {
  const answer = await batchAdd({ goodsInfos });
  return UNDECIDED.includes(answer.code) ? Promise.reject(answer) : answer;
}

/**
 * One refused kind of goods refuses them all, so then each is tried alone. What is decided leaves the device at once:
 * whatever fails later must not bring it a second time with the next login.
 */
async function addAll(lines: BatchLine[]): Promise<void> {
  const forget = (decided: BatchLine[]) => delPurchase(decided.map(({ goodsInfoId }) => goodsInfoId));
  if (succeeded(await add(lines))) return void (await forget(lines));
  let refusal: ApiResponse | undefined;
  try {
    for (const line of lines) {
      const answer = await add([line]);
      await forget([line]);
      if (!succeeded(answer)) refusal = answer;
    }
  } finally {
    tip(refusal?.message);
  }
}

async function moveIntoCart(): Promise<void> {
  // The oldest first, so that the cart keeps the order.
  const lines = (await guestLines())
    .map(({ goodsInfoId, goodsNum }) => ({ goodsInfoId, buyCount: goodsNum || 1 }))
    .reverse();
  if (lines.length) {
    await addAll(lines);
    const choices = await storage.getJson<{ goodsInfoId: string; marketingId: number }[]>(cache.SKU_MARKETING_CACHE);
    const { modifyGoodsMarketing } = apiControllers.purchaseBaseController;
    for (const { goodsInfoId, marketingId } of Array.isArray(choices) ? choices : [])
      await answerOf(modifyGoodsMarketing(goodsInfoId, marketingId));
  }
  await storage.remove(cache.PURCHASE_CACHE, cache.SKU_MARKETING_CACHE);
}

/**
 * After a login: what the visitor had in the cart joins the customer's, then `callBack` runs. Without a connection the
 * goods stay on the device, and the next login takes them along.
 */
export async function mergePurchase(callBack?: (() => void) | null): Promise<void> {
  await moveIntoCart().catch(() => undefined);
  msg.emit('purchaseNum:refresh');
  callBack?.();
}
