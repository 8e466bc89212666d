import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { type ApiResponse, isRefused, partOf, succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import type { Part } from './part';
import type { PageRecord } from './record';

/** The SKU as anybody sees it. */
export const askSku = (skuId: string): Promise<ApiResponse<PageRecord>> =>
  ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}new/sku/:skuId`, { skuId });

/** A store that has closed, or is refused before it was on show, takes the buyer away from the goods. */
export async function loadStore(skuId: string, isShown: boolean): Part {
  const answer = await ask(`POST /store/${isLoginOrNotOpen() ? '' : 'unLogin/'}storeInfoBySkuId`, { body: { skuId } });
  if (!succeeded(answer)) {
    if (isRefused(answer) && answer.code !== UNSAID && !isShown) msg.emit('store-close:visible', true);
    return undefined;
  }
  if (answer.context.storeResponseState) msg.emit('router: replace', { routeName: 'GoodsEmpty' });
  return { store: answer.context };
}
/** The server says nothing of the store. */
const UNSAID = 'K000003';

export const loadFollow = (goodsInfoId: string): Part =>
  partOf(ask('POST /goods/goodsFollows', { body: { goodsInfoId } }), ({ goodsInfos }) => ({
    follow: (goodsInfos?.totalElements ?? 0) > 0,
  }));

/** A code that leads to the SKU and names who shared it. */
export async function loadSkuQrCode(skuId: string): Part {
  const shareUserId = (await storedLogin())?.customerId;
  return partOf(ask('POST /goods/getSkuQrCode', { body: { skuId, shareUserId } }), (code) => ({
    skuQrCode: code ?? '',
  }));
}

/** The packages that the SKU is part of. */
export const loadSuits = (goodsInfoId: string, storeId?: Id): Part =>
  partOf(
    isLoginOrNotOpen()
      ? ask('POST /marketing/login/getMoreSuitsInfo', { body: { goodsInfoId, storeId } })
      : ask('POST /marketing/getMoreSuitsInfo', { body: { goodsInfoId } }),
    ({ marketingMoreGoodsInfoResponseList }) => ({ marketingSuits: marketingMoreGoodsInfoResponseList ?? [] }),
  );
