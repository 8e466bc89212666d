import { fresh } from '../../../../api/operation';
import type { Id } from '../../../../api/records/common';
import type { ApiResponse } from '../../../../core/request/answer';
import { Fetch } from '../../../../core/request/fetch';
import { cache } from '../../../../core/storage/keys';
import { storage } from '../../../../core/storage/storage';
import { firstPurchasePrice } from '../../cart/purchase';

/** A SKU with the count that was chosen for it. */
export interface ChosenSku {
  goodsInfoId: string;
  num?: number;
}

export interface BatchLine {
  goodsInfoId: string;
  buyCount: number;
}

/** Two of these are never the same request, which could be answered without being sent. */
const change = (method: string, address: string, body: object) =>
  Fetch(fresh(address), { method, body: JSON.stringify(body) });

/** Adds to what is in the customer's cart. "o2o" goods come from the store nearby. */
export async function purchaseSingle(
  { goodsInfoId, num }: ChosenSku,
  businessModel?: string | null,
): Promise<ApiResponse> {
  const located = await storage.getJson<{ storeId?: Id }>(cache.LOCATE_INFO);
  return change('POST', '/site/purchase', {
    goodsInfoId,
    goodsNum: num,
    ...(businessModel === 'o2o' && { storeId: located?.storeId }),
    firstPurchasePrice: await firstPurchasePrice(goodsInfoId),
  });
}

/** Batches on their way, by what they hold. */
const underWay = new Map<string, Promise<ApiResponse>>();

/** Adds several SKUs at once: all of them or none. The second half of a double tap adds nothing more. */
export function batchAdd(body: {
  goodsInfos: readonly BatchLine[];
  firstPurchasePrice?: number | null;
}): Promise<ApiResponse> {
  const text = JSON.stringify(body);
  const answer = underWay.get(text) ?? change('POST', '/site/batchAdd', body).finally(() => underWay.delete(text));
  underWay.set(text, answer);
  return answer;
}

/** The same with the price at which each SKU enters the cart: of a single one it stands beside the list. */
export async function purchaseBatch(lines: readonly BatchLine[]): Promise<ApiResponse> {
  const prices = await Promise.all(lines.map(({ goodsInfoId }) => firstPurchasePrice(goodsInfoId)));
  if (lines.length === 1) return batchAdd({ goodsInfos: lines, firstPurchasePrice: prices[0] });
  const goodsInfos = lines.map((line, at) => ({ ...line, firstPurchasePrice: prices[at] }));
  return batchAdd({ goodsInfos, firstPurchasePrice: null });
}

export const deletePurchaseCount = (goodsInfoIds: readonly string[]) =>
  change('DELETE', '/site/purchase', { goodsInfoIds });

export const rushToBuyFlashSaleGoods = (flashSaleGoodsId: Id, flashSaleGoodsNum: number) =>
  Fetch('/flashsale/rushToBuyFlashSaleGoods', {
    method: 'POST',
    body: JSON.stringify({ flashSaleGoodsId, flashSaleGoodsNum }),
  });
