import { ask } from '../../../api/ask';
import type { Id } from '../../../api/records/common';
import { msg } from '../../../core/msg';
import { type ApiResponse, succeeded, tipFailure } from '../../../core/request/answer';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { firstPicture } from '../../../tykit/biz/account/firstPicture';
import { isLoginOrNotOpen, storedLogin } from '../../../tykit/biz/account/loggedIn';
import { countKinds } from '../../../tykit/biz/cart/countKinds';
import { settingOf } from '../../../tykit/biz/goods/settings';
import type { PageRecord } from '../rules/page';
import type { PageAddress } from '../state';
import { type Part, partOf } from './part';

/** The SKU as anybody sees it. */
export const askSku = (skuId: string): Promise<ApiResponse<PageRecord>> =>
  ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}new/sku/:skuId`, { skuId });

/** The SKU as this buyer gets it: at his address, or in the points mall. */
export function askRecord(skuId: string, pointsGoodsId: Id | null | undefined, address?: PageAddress) {
  if (pointsGoodsId) return ask('GET /goods/points/spu/:pointsGoodsId', { pointsGoodsId });
  if (!isLoginOrNotOpen()) return askSku(skuId);
  return ask('POST /goods/new/sku/byAddress/:skuId', { skuId, body: { ...address } }) as Promise<
    ApiResponse<PageRecord>
  >;
}

/** A store that has closed, or an answer that names none, takes the buyer away from the goods. */
export async function loadStore(skuId: string): Part {
  const answer = await ask(`POST /store/${isLoginOrNotOpen() ? '' : 'unLogin/'}storeInfoBySkuId`, { body: { skuId } });
  if (!succeeded(answer)) {
    if (!answer.isTold && !UNSAID.includes(answer.code)) msg.emit('store-close:visible', true);
    return undefined;
  }
  if (answer.context.storeResponseState) msg.emit('router: replace', { routeName: 'GoodsEmpty' });
  return { store: answer.context };
}
/** The server says nothing of the store; or there was no connection, or no answer in time. */
const UNSAID = ['K000003', 'K000001', 'S-000002'];

export const loadFollow = (goodsInfoId: string): Part =>
  partOf(ask('POST /goods/goodsFollows', { body: { goodsInfoId } }), ({ goodsInfos }) => ({
    follow: (goodsInfos?.totalElements ?? 0) > 0,
  }));

export async function loadPurchaseCount(): Part {
  const purchaseCount = await countKinds();
  return purchaseCount === undefined ? undefined : { purchaseCount };
}

/** How the mall can be reached, and what its shared pages look like. */
export async function loadBaseConfig(): Part {
  const [onlineFlag, bossContactPhone] = await Promise.all([
    storage.get(cache.ONLINE_FLAG),
    storage.get(cache.BOSS_CONTACT_PHONE),
  ]);
  const answer = await ask('GET /system/baseConfig');
  const phones = { bossContactPhone: bossContactPhone ?? '', onlineFlag: onlineFlag ?? '' };
  if (!succeeded(answer)) {
    tipFailure(answer);
    return phones;
  }
  const { mobileWebsite = '', pcLogo } = answer.context;
  return { ...phones, h5Url: mobileWebsite.replace(/\/$/, ''), logo: firstPicture(pcLogo) };
}

export async function loadMenu(): Part {
  const menu = await settingOf('GET /hoverNavMobile/:usePageType', { usePageType: 2 });
  return menu && { menuList: menu.hoverNavMobileVO?.navItems ?? [] };
}

/** A code that leads to the SKU and names who shared it. */
export async function loadSkuQrCode(skuId: string): Part {
  const shareUserId = (await storedLogin())?.customerId;
  return partOf(ask('POST /goods/getSkuQrCode', { body: { skuId, shareUserId } }), (code) => ({
    skuQrCode: code ?? '',
  }));
}
