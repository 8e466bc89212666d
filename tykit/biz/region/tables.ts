import { areaList } from '@vant/area-data';

export type Division = {
  /** Six digits. */
  code: string;
  name: string;
};
export type ChildDivision = Division & { parent_code: string };

const divisions = (names: Record<string, string>): Division[] =>
  Object.entries(names).map(([code, name]) => ({ code, name }));
/** Derives the parent's code from the first `digits` of a division's own code. */
const below = (digits: number, names: Record<string, string>): ChildDivision[] =>
  divisions(names).map((division) => ({ ...division, parent_code: division.code.slice(0, digits).padEnd(6, '0') }));

/** The administrative divisions of China. */
export const provinceList = divisions(areaList.province_list);
export const cityList = below(2, areaList.city_list);
export const districtList = below(4, areaList.county_list);
