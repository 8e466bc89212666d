import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { isRefused, soon, succeeded } from '~/core/request/answer';
import { storage } from '~/core/storage/storage';
import { inTime } from '~/core/util/inTime';
import { isSameId } from '~/core/util/sameId';
import { shownAddress } from '~/tykit/biz/address/text';
import { keepOffered } from './offered';
import type { ConfirmAddress } from './state';

/** The storage key under which the cart and the goods pages leave the address for which they have shown prices. */
const PRICED_FOR = 'confirmAddr';

export interface FoundAddress {
  address: ConfirmAddress;
  /** All addresses of the buyer. Absent when the request failed. */
  addresses?: readonly DeliveryAddressVO[];
  gone: string[];
}

/** Loads an address again. If that fails, the given one is returned; if the server refuses it, it was deleted. */
async function renewed(address: ConfirmAddress): Promise<ConfirmAddress | undefined> {
  const { deliveryAddressId: addressId } = address;
  if (!addressId) return undefined;
  const answer = await inTime(ask('GET /customer/address/:addressId', { addressId }));
  if (answer && isRefused(answer)) return undefined;
  return answer?.context?.deliveryAddressId ? answer.context : address;
}

/** Reads the address for which the goods were priced, and deletes it, as it holds for one checkout only. */
export async function takePricedFor(): Promise<ConfirmAddress | undefined> {
  const pricedFor = await storage.getJson<ConfirmAddress>(PRICED_FOR);
  void storage.remove(PRICED_FOR);
  return pricedFor;
}

/** The chosen address as the mall has it now; else the default or first one. Goods that aren't sent don't wait for it. */
export async function findAddress(chosen: ConfirmAddress, areSent: Promise<boolean>): Promise<FoundAddress> {
  // The names of its regions are requested at the same time.
  const [list] = await Promise.all([soon(ask('GET /customer/addressList?req')), shownAddress(chosen)]);
  const addresses = succeeded(list) ? list.context : undefined;
  const { kept, gone } = keepOffered({ defaultAddr: chosen }, { addresses });
  const address = addresses
    ? (addresses.find(({ deliveryAddressId }) => isSameId(deliveryAddressId, kept.defaultAddr.deliveryAddressId)) ??
      addresses.find(({ isDefaltAddress }) => isDefaltAddress === 1) ??
      addresses[0] ??
      {})
    : // Single addresses and the default one can still be requested.
      ((await renewed(chosen)) ?? (((await areSent) && (await ask('GET /customer/addressinfo')).context) || {}));
  return { address: { ...address, addressDetail: await shownAddress(address) }, addresses, gone };
}
