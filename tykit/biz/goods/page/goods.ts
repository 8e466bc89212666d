import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { type ApiResponse, isRefused, partOf, succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import type { Part } from './part';
import type { PageRecord } from './record';

/** Loads a SKU, for a customer or a visitor. */
export const askSku = (skuId: string): Promise<ApiResponse<PageRecord>> =>
  ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}new/sku/:skuId`, { skuId });

/** Loads the store of the goods. If it has closed, or is refused before it was displayed, the buyer has to leave. */
export async function loadStore(skuId: string, isShown: boolean): Part {
  const answer = await ask(`POST /store/${isLoginOrNotOpen() ? '' : 'unLogin/'}storeInfoBySkuId`, { body: { skuId } });
  if (!succeeded(answer)) {
    if (isRefused(answer) && answer.code !== UNSAID && !isShown) msg.emit('store-close:visible', true);
    return undefined;
  }
  if (answer.context.storeResponseState) msg.emit('router: replace', { routeName: 'GoodsEmpty' });
  return { store: answer.context };
}
/** The code of a refusal that says nothing about the store. */
const UNSAID = 'K000003';

export const loadFollow = (goodsInfoId: string): Part =>
  partOf(ask('POST /goods/goodsFollows', { body: { goodsInfoId } }), ({ goodsInfos }) => ({
    follow: (goodsInfos?.totalElements ?? 0) > 0,
  }));

/** Loads a QR code that leads to the SKU and names the sharer. */
export async function loadSkuQrCode(skuId: string): Part {
  const shareUserId = (await storedLogin())?.customerId;
  return partOf(ask('POST /goods/getSkuQrCode', { body: { skuId, shareUserId } }), (code) => ({
    skuQrCode: code ?? '',
  }));
}

/** Loads the packages that include the SKU. */
export const loadSuits = (goodsInfoId: string, storeId?: Id): Part =>
  partOf(
    isLoginOrNotOpen()
      ? ask('POST /marketing/login/getMoreSuitsInfo', { body: { goodsInfoId, storeId } })
      : ask('POST /marketing/getMoreSuitsInfo', { body: { goodsInfoId } }),
    ({ marketingMoreGoodsInfoResponseList }) => ({ marketingSuits: marketingMoreGoodsInfoResponseList ?? [] }),
  );
