import { ask } from '~/api/ask';
import type { CartAmounts, CartBatchRequest, CartLine } from '~/api/records/cart';
import type { RegionRequest } from '~/api/records/customers';
import { type ApiResponse, mayBeDone, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { getBestPriceForAdd } from '../price/prices';

// The customer's cart, which the server keeps. A visitor's lies on the device: `guestCart`.

/** `storeType` of stores that deliver from nearby. */
const NEARBY = 2;

const MISSING: ApiResponse<never> = { code: 'missing', message: '商品不存在' };

/** The price that is recorded when goods are put into the cart. It is only compared with later prices. */
async function firstPurchasePrice(skuId: string): Promise<ApiResponse<number>> {
  const { context, ...answer } = isLoginOrNotOpen()
    ? await ask('GET /goods/new/sku/:skuId', { skuId })
    : await ask('GET /goods/unLogin/new/sku/:skuId', { skuId });
  if (!succeeded(answer)) return answer;
  const sku = context?.goodsInfo;
  if (!sku?.goodsInfoId) return MISSING;
  return { ...answer, context: getBestPriceForAdd(sku.marketingPluginLabels, sku.marketPrice) ?? 0 };
}

/** The store nearby that the goods come from; empty for goods from the mall. */
async function storeOf({ storeType, businessModel }: Source = {}): Promise<{ storeId?: number | string }> {
  const model = businessModel ?? (await storage.get(cache.INDEX_MODEL));
  if (model !== 'o2o' && storeType !== NEARBY) return {};
  const located = await storage.getJson<{ storeId?: number | string }>(cache.LOCATE_INFO);
  return { storeId: located?.storeId };
}

/** Where goods come from. Without a `businessModel`, the mode of the mall's home page decides. */
export interface Source {
  storeType?: number;
  /** "o2o": from a store nearby. */
  businessModel?: string;
}

const UNSURE = '没有收到结果，可能已经加入，请先查看购物车';

/** Without an answer the pieces may still be in the cart. The message says so, as a retry could add them twice. */
export async function added(request: Promise<ApiResponse>): Promise<ApiResponse> {
  const answer = await request;
  return mayBeDone(answer) ? { ...answer, message: UNSURE } : answer;
}

/** Adds `goodsNum` pieces to the cart. */
export async function purchaseNumAdd(goodsInfoId: string, goodsNum: number, source?: Source): Promise<ApiResponse> {
  const answer = await firstPurchasePrice(goodsInfoId);
  if (!succeeded(answer)) return answer;
  const body = { goodsInfoId, goodsNum, ...(await storeOf(source)), firstPurchasePrice: answer.context };
  return added(ask('POST /site/purchase?req', { body }));
}

/** Sets how many pieces are in the cart. If `price` is given, it need not be requested. */
export async function purchaseNumChange(
  goodsInfoId: string,
  goodsNum: number,
  { storeType, businessModel, price }: Source & { price?: number } = {},
): Promise<ApiResponse> {
  const answer = price === undefined ? await firstPurchasePrice(goodsInfoId) : undefined;
  if (answer && !succeeded(answer)) return answer;
  const verifyStock = storeType !== NEARBY;
  const body = {
    goodsInfoId,
    goodsNum,
    verifyStock,
    ...(await storeOf({ businessModel })),
    firstPurchasePrice: price ?? answer?.context,
  };
  return ask('PUT /site/purchase?req', { body });
}

export const purchaseDelete = async (
  goodsInfoIds: readonly string[],
  { businessModel }: Source = {},
): Promise<ApiResponse> =>
  ask('DELETE /site/purchase?req', { body: { goodsInfoIds, ...(await storeOf({ businessModel })) } });

/** Deletes the goods that can no longer be bought at an address. */
export const clearLostGoods = (place?: RegionRequest): Promise<ApiResponse> =>
  ask('DELETE /site/clearLoseGoods?req', { body: place ?? {} });

/** The pending batches by their JSON. */
const underWay = new Map<string, Promise<ApiResponse>>();

/** Adds several SKUs at once: all of them or none. A double tap adds them only once. */
export function batchAdd(body: CartBatchRequest): Promise<ApiResponse> {
  const text = JSON.stringify(body);
  const answer =
    underWay.get(text) ?? added(ask('POST /site/batchAdd?req', { body })).finally(() => underWay.delete(text));
  underWay.set(text, answer);
  return answer;
}

/** `batchAdd` with the current price of each SKU. For a single SKU the price stands beside the list. */
export async function purchaseBatch(lines: readonly CartLine[]): Promise<ApiResponse> {
  const prices = await Promise.all(lines.map(({ goodsInfoId }) => firstPurchasePrice(goodsInfoId)));
  const failure = prices.find((price) => !succeeded(price));
  if (failure) return failure;
  if (lines.length === 1) return batchAdd({ goodsInfos: lines, firstPurchasePrice: prices[0]?.context });
  const goodsInfos = lines.map((line, at) => ({ ...line, firstPurchasePrice: prices[at]?.context }));
  return batchAdd({ goodsInfos, firstPurchasePrice: null });
}

/** The goods in the cart, with their counts. `goodsInfos` is absent only when the request fails. */
export const purchaseNumInfo = (body: object = {}) => amounts('POST /site/purchases', body);
export const purchaseNumGoodsInfo = (body: object = {}) => amounts('POST /site/purchases/goodsInfo', body);

async function amounts(
  endpoint: 'POST /site/purchases' | 'POST /site/purchases/goodsInfo',
  body: object,
): Promise<CartAmounts> {
  const answer = await ask(endpoint, { body });
  return succeeded(answer) ? { goodsInfos: [], ...answer.context } : {};
}
