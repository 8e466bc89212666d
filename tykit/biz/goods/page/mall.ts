import { ask } from '~/api/ask';
import { partOf, succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { firstPicture } from '~/tykit/biz/account/firstPicture';
import { fetchPurchaseCount } from '~/tykit/biz/cart/fetchPurchaseCount';
import { settingOf } from '../settings';
import type { Part } from './part';

export async function loadPurchaseCount(): Part {
  const purchaseCount = await fetchPurchaseCount();
  return purchaseCount === undefined ? undefined : { purchaseCount };
}

/** Loads the mall's contact data, and the address and logo for shared pages. */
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

/** Distributors may have shops to which shared goods are added. */
export async function loadShopSetting(isDistributor: boolean): Part {
  if (!isDistributor) return undefined;
  return partOf(ask('GET /distribute/setting-invitor'), ({ distributionSettingSimVO }) => ({
    shopOpenFlag: Number(distributionSettingSimVO?.shopOpenFlag ?? 0),
  }));
}
