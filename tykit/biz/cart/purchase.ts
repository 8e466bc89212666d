import { apiControllers } from '../../../api';
import { fresh } from '../../../api/operation';
import { type ApiResponse, succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { getBestPriceForAdd } from '../price/prices';

/** `storeType` of stores that deliver from nearby. */
const NEARBY = 2;

const { newDetail, unloginNewDetail } = apiControllers.goodsInfoBaseController;

/** The price with which goods enter the cart. Absent when it can't be found out: that is not a price of 0. */
export async function firstPurchasePrice(goodsInfoId: string): Promise<number | undefined> {
  const detail = await (isLoginOrNotOpen() ? newDetail : unloginNewDetail)(goodsInfoId).catch(() => undefined);
  const sku = detail?.goodsInfo;
  return sku && getBestPriceForAdd(sku.marketingPluginLabels, sku.marketPrice ?? 0);
}

async function send(
  method: 'POST' | 'PUT' | 'DELETE',
  goodsInfoId: string,
  line: object,
  needsStore = false,
): Promise<ApiResponse> {
  const isStoreDelivery = (await storage.get(cache.INDEX_MODEL)) === 'o2o';
  const { storeId } = (await storage.getJson<{ storeId?: number }>(cache.LOCATE_INFO)) ?? {};
  const body = {
    ...line,
    ...((isStoreDelivery || needsStore) && { storeId }),
    firstPurchasePrice: await firstPurchasePrice(goodsInfoId),
  };
  return Fetch(fresh('/site/purchase'), { method, body: JSON.stringify(body) });
}

/** Puts so many more pieces into the customer's cart. */
export const purchaseNumAdd = (goodsInfoId: string, goodsNum: number, storeType?: number) =>
  send('POST', goodsInfoId, { goodsInfoId, goodsNum }, storeType === NEARBY);

/** Sets how many pieces are in the customer's cart. */
export const purchaseNumChange = (goodsInfoId: string, goodsNum: number, storeType?: number) =>
  send('PUT', goodsInfoId, { goodsInfoId, goodsNum, ...(storeType === NEARBY && { verifyStock: false }) });

export const purchaseDelete = (goodsInfoId: string) => send('DELETE', goodsInfoId, { goodsInfoIds: [goodsInfoId] });

/** What is in the customer's cart, in figures. */
interface CartAmounts {
  goodsInfos?: { goodsInfoId: string; buyCount: number }[];
}

async function amounts(path: string, body: object): Promise<CartAmounts> {
  const answer = await Fetch<CartAmounts>(path, { method: 'POST', body: JSON.stringify(body) });
  return (succeeded(answer) && answer.context) || {};
}

export const purchaseNumInfo = (body: object = {}) => amounts('/site/purchases', body);
export const purchaseNumGoodsInfo = (body: object = {}) => amounts('/site/purchases/goodsInfo', body);
