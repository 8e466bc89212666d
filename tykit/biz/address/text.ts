import type { DeliveryAddressVO } from '~/api/records/customers';
import { inTime } from '~/core/util/inTime';
import { FindArea } from '../region/FindArea';

type Address = Partial<DeliveryAddressVO>;

/**
 * An address as one line. Some addresses begin with the names of their region, others only with the street: the region's
 * text goes in front of these.
 */
export function addressText({ deliveryAddress, houseNum = '' }: Address, region = ''): string {
  if (!deliveryAddress) return '';
  // The first two characters tell every province from the others, also where its name is written short.
  const isNamed = deliveryAddress.startsWith(region.slice(0, 2));
  return `${isNamed ? '' : region}${deliveryAddress}${houseNum}`;
}

/** The same, with the region's text as the mall names it. Orders, invoices and returns are sent there. */
export async function fullAddress(address: Address): Promise<string> {
  const { provinceId, cityId, areaId, streetId } = address;
  const { addressDetail } = await FindArea.addressInfo(provinceId, cityId, areaId, streetId, true);
  return addressText(address, addressDetail);
}

/** The same for a screen. It waits for the mall's names a moment only, then the app's own tables step in. */
export function shownAddress(address: Address, whole = fullAddress(address)): Promise<string> {
  const { provinceId, cityId, areaId } = address;
  const region = areaId ? FindArea.addressInfoOld(provinceId, cityId, areaId) : '';
  return inTime(whole, undefined, addressText(address, region));
}
