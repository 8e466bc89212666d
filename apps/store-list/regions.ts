import { cityList, provinceList } from '~/tykit/biz/region/tables';

/** The filters for stores. */
export interface StoreFilter {
  /** 0: only the mall's own stores; null: all. */
  companyType: 0 | null;
  provinceIds: readonly string[];
  cityIds: readonly string[];
}
export const NO_FILTER: StoreFilter = { companyType: null, provinceIds: [], cityIds: [] };

export const citiesOf = (province: string) => cityList.filter(({ parent_code }) => parent_code === province);

/** Sorts the regions as in the tables, whatever the order of the taps. */
export const inOrder = ({ companyType, provinceIds, cityIds }: StoreFilter): StoreFilter => ({
  companyType,
  provinceIds: provinceList.map(({ code }) => code).filter((code) => provinceIds.includes(code)),
  cityIds: cityList.map(({ code }) => code).filter((code) => cityIds.includes(code)),
});
