import type { DeliveryAddressVO } from '~/api/records/customers';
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

/** The same, for whoever doesn't have the region's text. */
export async function fullAddress(address: Address): Promise<string> {
  const { provinceId, cityId, areaId, streetId } = address;
  const { addressDetail } = await FindArea.addressInfo(provinceId, cityId, areaId, streetId);
  return addressText(address, addressDetail);
}
