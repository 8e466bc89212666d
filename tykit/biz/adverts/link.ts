import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openExternalMiniProgram } from './miniProgram';

/** The target of a link, as chosen in the back office or in the page builder. */
export interface LinkRecord {
  linkKey?: string;
  info?: {
    /** An external mini program's page. */
    pageId?: string | number;
    skuId?: string;
    cateId?: string | number;
    cateName?: string;
    storeId?: string | number;
    /** A marketing activity. */
    mid?: string;
    /** A page of the page builder. */
    pageType?: string;
    pageCode?: string;
    /** A screen of the app. */
    routeName?: string;
  };
}

function destinationOf({ linkKey, info = {} }: LinkRecord): Destination | undefined {
  const { skuId, cateId, cateName, storeId, mid, pageType, pageCode, routeName } = info;
  switch (linkKey) {
    case 'goodsLink':
      return skuId ? { routeName: 'GoodsDetail', skuId } : undefined;
    case 'categoryLink':
      return cateId ? { routeName: 'GoodsListWithoutBottom', showGoBack: true, cateId, cateName } : undefined;
    case 'storeLink':
      return storeId ? { routeName: 'StoreMain', storeId } : undefined;
    case 'marketingLink':
      return mid ? { routeName: 'GoodsListPromotion', mid } : undefined;
    case 'pageLink':
      return pageCode ? { routeName: 'PageLink', pageType, pageCode } : undefined;
    case 'appLink':
      return routeName ? ({ routeName } as Destination) : undefined;
  }
}

/** Opens the target of a link record. Returns "default" if the app can't open it. */
export async function link(record?: LinkRecord | '' | null): Promise<'default' | undefined> {
  if (!record) return 'default';
  if (record.linkKey === 'miniLink') {
    await openExternalMiniProgram(record.info ?? {});
    return undefined;
  }
  const destination = destinationOf(record);
  if (!destination) return 'default';
  if (destination.routeName === 'PageLink') void storage.remove(cache.STORE_ID);
  msg.emit('router: goToNext', destination);
  return undefined;
}
