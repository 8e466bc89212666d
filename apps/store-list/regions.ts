import { cityList, provinceList } from '~/tykit/biz/region/tables';

/** What the stores can be narrowed by. */
export interface StoreFilter {
  /** 0: the mall's own; null for all. */
  companyType: 0 | null;
  provinceIds: readonly string[];
  cityIds: readonly string[];
}
export const NO_FILTER: StoreFilter = { companyType: null, provinceIds: [], cityIds: [] };

export const citiesOf = (province: string) => cityList.filter(({ parent_code }) => parent_code === province);

/** In the order of the tables, whatever the order in which they were chosen. */
export const inOrder = ({ companyType, provinceIds, cityIds }: StoreFilter): StoreFilter => ({
  companyType,
  provinceIds: provinceList.map(({ code }) => code).filter((code) => provinceIds.includes(code)),
  cityIds: cityList.map(({ code }) => code).filter((code) => cityIds.includes(code)),
});
