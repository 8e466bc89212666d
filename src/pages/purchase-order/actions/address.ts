import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { soon, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { joinRegion } from '~/tykit/biz/region/joinRegion';
import type { CartAddress } from '../constant';

interface Kept {
  defaultAddr?: Partial<DeliveryAddressVO>;
  comeFrom?: string;
}

function withTexts(address: Partial<DeliveryAddressVO>): CartAddress {
  const { provinceId, cityId, areaId, streetId } = address;
  const names = joinRegion([address.provinceName, address.cityName, address.areaName, address.streetName]);
  const { deliveryAddress, houseNum = '' } = address;
  return {
    ...address,
    addressInfo: deliveryAddress ? `${deliveryAddress}${houseNum}` : names,
    addressId: [provinceId, cityId, areaId, streetId].join('|'),
  };
}

/**
 * The address for the cart's prices: the last chosen one if the customer still has it, otherwise his default or first
 * one. Absent for visitors and customers without an address.
 */
export async function findAddressListFn(): Promise<CartAddress | undefined> {
  if (!isLoginOrNotOpen()) return undefined;
  const [kept, answer] = await Promise.all([
    storage.getJson<Kept>(cache.PURCHASE_ADDRESS),
    soon(ask('GET /customer/addressList?req')),
  ]);
  const { defaultAddr, comeFrom = 'PurchaseOrder' } = kept ?? {};
  // If the list fails to load, keep the chosen address.
  if (!succeeded(answer)) return defaultAddr?.deliveryAddressId ? withTexts(defaultAddr) : undefined;
  const list = answer.context;
  const address =
    list.find(({ deliveryAddressId }) => isSameId(deliveryAddressId, defaultAddr?.deliveryAddressId)) ??
    list.find(({ isDefaltAddress }) => isDefaltAddress === 1) ??
    list[0];
  if (!address) return undefined;
  void storage.setJson(cache.PURCHASE_ADDRESS, { defaultAddr: address, comeFrom });
  return withTexts(address);
}
