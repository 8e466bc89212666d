import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { path } from '../../../core/request/path';

/** A province, city, district or street of the server's own region tree. */
export interface Region {
  addrId: string;
  addrName: string;
}

async function regions(address: string): Promise<Region[]> {
  const answer = await Fetch<Region[] | { platformAddressVOList?: Region[] }>(address);
  if (!succeeded(answer)) throw new Error(answer.message);
  const { context } = answer;
  return Array.isArray(context) ? context : (context?.platformAddressVOList ?? []);
}

export const getProvince = () => regions('/platformaddress/province');
export const getCity = (provinceId: string) => regions(path`/platformaddress/city/${provinceId}`);
export const getDistrict = (cityId: string) => regions(path`/platformaddress/district/${cityId}`);
export const getStreet = (areaId: string) => regions(path`/platformaddress/street/${areaId}`);
