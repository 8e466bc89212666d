import type { Id } from '~/api/records/common';
import type { GoodsProperties } from '~/api/records/unconfirmed';
import { formatDay } from '~/core/util/date';
import { isSameId } from '~/core/util/sameId';

const ids = (text = '') => text.split(',').filter(Boolean);

/** The value of a property as text, by the property's type: chosen values, a text, a date, provinces or countries. */
export function propertyValue(properties: GoodsProperties, propId: Id, propType?: number): string {
  const {
    goodsPropertyDetailVOList = [],
    goodsPropertyDetailRelVOList = [],
    provinceVOList = [],
    countryVOList = [],
  } = properties;
  const relation = goodsPropertyDetailRelVOList.find((one) => isSameId(one.propId, propId));
  switch (propType) {
    case 0:
      return goodsPropertyDetailVOList
        .filter((one) => isSameId(one.propId, propId))
        .map(({ detailName }) => detailName)
        .join(' ');
    case 1:
      return relation?.propValueText ?? '';
    case 2:
      return relation?.propValueDate ? formatDay(relation.propValueDate) : '';
    case 3:
      return ids(relation?.propValueProvince)
        .flatMap((id) => provinceVOList.find(({ addrId }) => isSameId(addrId, id))?.addrName ?? [])
        .join(' ');
    case 4:
      return ids(relation?.propValueCountry)
        .flatMap((id) => countryVOList.find((country) => isSameId(country.id, id))?.name ?? [])
        .join(' ');
    default:
      return '';
  }
}
