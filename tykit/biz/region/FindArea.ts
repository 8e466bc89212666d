import { fromJS, type List, type MapOf } from 'immutable';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { joinRegion } from './joinRegion';
import { type ChildDivision, cityList, type Division, districtList, provinceList } from './tables';

type Id = string | number | null | undefined;

export interface RegionText {
  /** The joined names, starting with the province. */
  addressDetail: string;
  cityName: string;
  areaName: string;
}

const nameIn = (table: readonly Division[], code: Id) =>
  table.find((division) => division.code === String(code))?.name ?? '';

const findProvinceName = (code: Id): string => nameIn(provinceList, code);
const findCity = (code: Id): string => nameIn(cityList, code);
const findArea = (code: Id): string => nameIn(districtList, code);

/** The region's text from the app's own tables. */
function addressInfoOld(provinceCode?: Id, cityCode?: Id, areaCode?: Id): string {
  if (!provinceCode) return '请选择所在地区';
  const province = findProvinceName(provinceCode);
  if (!cityCode) return province;
  return joinRegion([province, findCity(cityCode), findArea(areaCode)]);
}

/** Remembers region names, so that they needn't be requested. */
function keepNames(regions: readonly { addrId?: Id; addrName?: string }[]): void {
  const entries = regions.map(({ addrId, addrName = '' }) => [addrId, addrName]);
  session.regionNames = { ...session.regionNames, ...Object.fromEntries(entries) };
}

/**
 * The names of regions by id. They are requested once, because every screen with an address needs them. For display the
 * wait is short; for a parcel's address it lasts until the names have come.
 */
async function namesOf(ids: Id[], isForParcel: boolean): Promise<string[]> {
  if (ids.some((id) => !session.regionNames[String(id)])) {
    const names = ask('POST /platformaddress/listByIds', { body: { addrIdList: ids } }).then(({ context }) =>
      keepNames(context?.platformAddressVOList ?? []),
    );
    await (isForParcel ? names : inTime(names));
  }
  return ids.map((id) => session.regionNames[String(id)] ?? '');
}

/** The region's text with the server's names. If one is missing, the text comes from the app's own tables. */
async function addressInfo(
  provinceId?: Id,
  cityId?: Id,
  areaId?: Id,
  streetId?: Id,
  isForParcel = false,
): Promise<RegionText> {
  if (!provinceId || !cityId || !areaId) return { addressDetail: '', cityName: '', areaName: '' };
  const ids = [provinceId, cityId, areaId, ...(streetId ? [streetId] : [])];
  const names = await namesOf(ids, isForParcel);
  const addressDetail = names.every(Boolean) ? joinRegion(names) : addressInfoOld(provinceId, cityId, areaId);
  return { addressDetail, cityName: names[1] ?? '', areaName: names[2] ?? '' };
}

/** Provinces with their cities, but without districts. */
function findProvinceCity(): List<MapOf<Division & { children: List<MapOf<ChildDivision>> }>> {
  const provinces = provinceList.map((province) => ({
    ...province,
    children: cityList.filter((city) => city.parent_code === province.code),
  }));
  return fromJS(provinces) as unknown as ReturnType<typeof findProvinceCity>;
}

export const FindArea = {
  keepNames,
  addressInfo,
  addressInfoOld,
  findProvinceName,
  findCity,
  findArea,
  findProvinceCity,
};
