import type { StoreVO } from '~/api/records/stores';
import { FindArea } from '../region/FindArea';

/** Cities with the rank of a province, whose name would appear twice. */
const MUNICIPALITIES = ['110000', '120000', '310000', '500000'];

/** The region of a store. */
export function placeOf({ provinceId, cityId, areaId }: Partial<StoreVO>): string {
  const province = MUNICIPALITIES.includes(String(provinceId)) ? '' : FindArea.findProvinceName(provinceId);
  return `${province}${FindArea.findCity(cityId)}${FindArea.findArea(areaId)}`;
}
