import type { Id } from './common';
import type { RegionRequest } from './customers';
import { extra, record, value } from './request';

/** A province, city, district or street of the server's own region tree. */
export interface Region {
  addrId: string;
  addrName: string;
  /** 0 province, 1 city, 2 district, 3 street. */
  addrLevel?: number;
  /** "0" for provinces. */
  addrParentId?: string;
}
/** Regions by the first letter of their names, in the server's order. */
export type RegionGroups = Record<string, Region[]>;
/** Some of the server's answers hold the list in a record. */
export type RegionsResponse = Region[] | { platformAddressVOList?: Region[] };

interface NearStoreRequest {
  addressLat?: Id;
  addressLng?: Id;
  provinceId?: Id;
  cityId?: Id;
}
/** The store that delivers to a place. */
interface NearStore {
  storeId?: Id;
}

/** A place that was found on the map. */
export interface MapPlace {
  name?: string;
  /** Province, city, district and street address. */
  pname?: string;
  cityname?: string;
  adname?: string;
  address?: string;
  /** Latitude and longitude, joined by a comma. */
  location?: string;
}

export const regionsRequests = {
  'GET /platformaddress/popular/list': record<{ platformAddressVOList: Region[] }>(),
  /** The regions of one level that belong to a region of the level above. */
  'POST /platformaddress/address': record<
    { platformAddressVOGroup: RegionGroups },
    { addrParentId: string; addrLevel: number }
  >('reads'),
  'POST /platformaddress/city/list/group': record<{ platformAddressVOGroup: RegionGroups }>('reads'),
  'POST /map/poiList': record<{ pois: MapPlace[] }, { city?: string; keywords: string; mapType: '0' }>('reads'),
  'GET /pickup/map/config-show': record<{ mapStatus: boolean }>(),
  'GET /platformaddress/province': value<RegionsResponse>(),
  'GET /platformaddress/city/:addrId': value<RegionsResponse>(),
  'GET /platformaddress/district/:addrId': value<RegionsResponse>(),
  'GET /platformaddress/street/:addrId': value<RegionsResponse>(),
  'GET /platformaddress/listLimitCity': value(),
  'GET /platformaddress/initAddressJson': value(),
  'POST /platformaddress/listByIds': extra(
    record<{ platformAddressVOList?: Partial<Region>[] }, { addrIdList?: (Id | null | undefined)[] }>('reads'),
  ),
  /** True: the address must be completed before goods can be delivered to it. */
  'POST /platformaddress/verifyAddress': value<boolean, RegionRequest>('reads'),
  'POST /o2o/site/purchaseInfo/store': record<NearStore, NearStoreRequest>('reads'),
  'GET /o2o/store/get-store-default-with-distance/:addressLat/:addressLng': record<NearStore>(),
};
