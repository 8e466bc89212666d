import { ask } from '~/api/ask';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { FindArea } from '~/tykit/biz/region/FindArea';
import { type Part, partOf } from './part';
import type { PageAddress } from './state';

/** The address that was chosen for goods, or else the customer's default one. Visitors have none. */
export async function findAddress(): Promise<PageAddress | undefined> {
  if (!isLoginOrNotOpen()) return undefined;
  const chosen = await storage.getJson<PageAddress>(cache.GOODS_DETAIL_ADDRESS).catch(() => undefined);
  if (chosen?.deliveryAddressId) return chosen;
  const { context } = await ask('GET /customer/addressinfo');
  return context?.deliveryAddressId ? (context as PageAddress) : undefined;
}

/** The names of the address's region. */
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

/** Whether the buyer must complete the address. Without an answer it is taken as it is. */
export const loadAddressCheck = ({ provinceId, cityId, areaId, streetId }: PageAddress): Part =>
  partOf(
    ask('POST /platformaddress/verifyAddress', { body: { provinceId, cityId, areaId, streetId } }),
    (needComplete) => ({ needComplete: Boolean(needComplete) }),
  );
