import { ask } from '../../../../api/ask';
import type { DeliveryAddressVO } from '../../../../api/records/customers';
import { succeeded } from '../../../../core/request/answer';
import { storage } from '../../../../core/storage/storage';
import { fullAddress } from '../../address/text';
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
  const [pricedFor, byDefault, list] = await Promise.all([
    storage.getJson<DeliveryAddressVO>(PRICED_FOR),
    ask('GET /customer/addressinfo'),
    ask('GET /customer/addressList?req'),
  ]);
  void storage.remove(PRICED_FOR);
  const addresses = succeeded(list) ? list.context : undefined;
  const { kept, gone } = keepOffered({ defaultAddr: chosen }, { addresses });
  /** As it stands now. */
  const known = (address: ConfirmAddress | null | undefined) =>
    addresses
      ? addresses.find(({ deliveryAddressId }) => isSame(deliveryAddressId, address?.deliveryAddressId))
      : address?.deliveryAddressId && address;
  const address = known(kept.defaultAddr) || known(pricedFor) || known(byDefault.context) || addresses?.[0] || {};
  return { address: { ...address, addressDetail: await fullAddress(address) }, addresses, gone };
}
