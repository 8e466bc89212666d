import type { DeliveryAddressVO } from '~/api/records/customers';
import { inTime } from '~/core/util/inTime';
import { FindArea } from '../region/FindArea';

type Address = Partial<DeliveryAddressVO>;

/**
 * Whether an address begins with its region: with the province, then its city or district. Two characters of a name
 * suffice, as some are abbreviated. The province's name alone may belong to a street or a building: 吉林大路, 浙江大学.
 */
function namesRegion({ deliveryAddress = '', cityId, areaId }: Address, region: string): boolean {
  const district = FindArea.findArea(areaId);
  // Shanghai is both province and city.
  const isNamed = (name: string) => deliveryAddress.startsWith(name) || deliveryAddress.includes(name.slice(0, 2), 2);
  // The district is unknown if the address has none, or if it is too new for the app's table. Then the city decides.
  const isPlaceNamed = isNamed(FindArea.findCity(cityId)) || (district !== '' && isNamed(district));
  return deliveryAddress.startsWith(region.slice(0, 2)) && isPlaceNamed;
}

/**
 * An address as one line. Some addresses begin with the names of their region, others only with the street; those get
 * the region's text in front.
 */
export function addressText(address: Address, region = ''): string {
  const { deliveryAddress, houseNum = '' } = address;
  if (!deliveryAddress) return '';
  return `${namesRegion(address, region) ? '' : region}${deliveryAddress}${houseNum}`;
}

/** The full address, with the mall's own names of the region. Orders, invoices and returns use it. */
export async function fullAddress(address: Address): Promise<string> {
  const { provinceId, cityId, areaId, streetId } = address;
  // Most addresses begin with their region, and need no other names.
  const region = FindArea.addressInfoOld(provinceId, cityId, areaId);
  if (region && namesRegion(address, region)) return addressText(address);
  const { addressDetail } = await FindArea.addressInfo(provinceId, cityId, areaId, streetId, true);
  return addressText(address, addressDetail);
}

/** The address for display. If the mall's names don't come in time, the app's own region tables are used. */
export function shownAddress(address: Address, whole = fullAddress(address)): Promise<string> {
  const { provinceId, cityId, areaId } = address;
  const region = areaId ? FindArea.addressInfoOld(provinceId, cityId, areaId) : '';
  return inTime(whole, undefined, addressText(address, region));
}
