import { ask } from '~/api/ask';
import { partOf, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { FindArea } from '~/tykit/biz/region/FindArea';
import type { Part } from './part';
import type { PageAddress } from './state';

/**
 * The address chosen for goods, or the customer's default one. `null` if there is none; absent if the request fails.
 */
export async function findAddress(): Promise<PageAddress | null | undefined> {
  if (!isLoginOrNotOpen()) return null;
  const chosen = await storage.getJson<PageAddress>(cache.GOODS_DETAIL_ADDRESS).catch(() => undefined);
  if (chosen?.deliveryAddressId) return chosen;
  const answer = await ask('GET /customer/addressinfo');
  if (!succeeded(answer)) return undefined;
  return answer.context?.deliveryAddressId ? (answer.context as PageAddress) : null;
}

/** Loads the names of the address's region. */
export async function loadAddressNames(address: PageAddress): Part {
  const { provinceId, cityId, areaId, streetId, deliveryAddress = '' } = address;
  const region = await FindArea.addressInfo(provinceId, cityId, areaId, streetId);
  return {
    defaultAddr: {
      ...address,
      addressDetail: `${region.addressDetail || address.addressDetail || ''}${deliveryAddress}`,
      cityName: region.cityName || address.cityName,
      areaName: region.areaName || address.areaName,
    },
  };
}

/** Loads whether the buyer has to complete the address. If the request fails, the address is used as it is. */
export const loadAddressCheck = ({ provinceId, cityId, areaId, streetId }: PageAddress): Part =>
  partOf(
    ask('POST /platformaddress/verifyAddress', { body: { provinceId, cityId, areaId, streetId } }),
    (needComplete) => ({ needComplete: Boolean(needComplete) }),
  );
