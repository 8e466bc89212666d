import type { DeliveryAddressVO } from '~/api/records/customers';
import { inTime } from '~/core/util/inTime';
import { FindArea } from '../region/FindArea';

type Address = Partial<DeliveryAddressVO>;

/**
 * An address as one line. Some addresses begin with the names of their region, others only with the street; those get
 * the region's text in front.
 */
export function addressText({ deliveryAddress, houseNum = '' }: Address, region = ''): string {
  if (!deliveryAddress) return '';
  // Two characters suffice to tell the provinces apart, also where a name is abbreviated.
  const isNamed = deliveryAddress.startsWith(region.slice(0, 2));
  return `${isNamed ? '' : region}${deliveryAddress}${houseNum}`;
}

/** The full address, with the mall's own names of the region. Orders, invoices and returns use it. */
export async function fullAddress(address: Address): Promise<string> {
  const { provinceId, cityId, areaId, streetId, deliveryAddress } = address;
  // Most addresses begin with their region, and need no other names.
  const province = FindArea.findProvinceName(provinceId).slice(0, 2);
  if (province && deliveryAddress?.startsWith(province)) return addressText(address);
  const { addressDetail } = await FindArea.addressInfo(provinceId, cityId, areaId, streetId, true);
  return addressText(address, addressDetail);
}

/** The address for display. If the mall's names don't come in time, the app's own region tables are used. */
export function shownAddress(address: Address, whole = fullAddress(address)): Promise<string> {
  const { provinceId, cityId, areaId } = address;
  const region = areaId ? FindArea.addressInfoOld(provinceId, cityId, areaId) : '';
  return inTime(whole, undefined, addressText(address, region));
}
