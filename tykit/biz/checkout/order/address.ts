import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { succeeded } from '~/core/request/answer';
import { storage } from '~/core/storage/storage';
import { fullAddress } from '~/tykit/biz/address/text';
import { isSame, keepOffered } from './offered';
import type { ConfirmAddress } from './state';

/** Where the cart, or whoever sells at once, has left the address that its prices were for. */
const PRICED_FOR = 'confirmAddr';

interface Found {
  address: ConfirmAddress;
  /** All that the buyer has; absent when nobody has answered. */
  addresses?: readonly DeliveryAddressVO[];
  gone: string[];
}

/** The address chosen in this checkout; else the one that the goods were priced for; else the buyer's default or first. */
export async function findAddress(chosen: ConfirmAddress = {}): Promise<Found> {
  const asked = ask('GET /customer/addressList?req');
  const pricedFor = await storage.getJson<DeliveryAddressVO>(PRICED_FOR);
  void storage.remove(PRICED_FOR);
  // It is most likely this one: the names of its regions come beside the list.
  const [list] = await Promise.all([asked, fullAddress(chosen.deliveryAddressId ? chosen : (pricedFor ?? {}))]);
  const addresses = succeeded(list) ? list.context : undefined;
  const { kept, gone } = keepOffered({ defaultAddr: chosen }, { addresses });
  /** As it stands now. */
  const known = (address: ConfirmAddress | null | undefined) =>
    addresses
      ? addresses.find(({ deliveryAddressId }) => isSame(deliveryAddressId, address?.deliveryAddressId))
      : address?.deliveryAddressId && address;
  const byDefault = addresses?.find(({ isDefaltAddress }) => isDefaltAddress === 1);
  const chosenOrFirst = known(kept.defaultAddr) || known(pricedFor) || byDefault || addresses?.[0];
  // The mall also tells the default one alone.
  const address = chosenOrFirst || (!addresses && (await ask('GET /customer/addressinfo')).context) || {};
  return { address: { ...address, addressDetail: await fullAddress(address) }, addresses, gone };
}
