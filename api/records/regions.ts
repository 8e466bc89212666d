import type { Id } from './common';
import { record, value } from './request';

/** A province, city, district or street of the server's own region tree. */
export interface Region {
  addrId: string;
  addrName: string;
}
/** Some of the server's answers hold the list in a record. */
export type RegionsResponse = Region[] | { platformAddressVOList?: Region[] };

interface NearStoreRequest {
  addressLat?: Id;
  addressLng?: Id;
  provinceId?: Id;
  cityId?: Id;
}
/** The store that delivers somewhere. */
interface NearStore {
  storeId?: Id;
}

export const regionsRequests = {
  'GET /platformaddress/popular/list': value(),
  'POST /platformaddress/address': value<unknown, object>('reads'),
  'POST /platformaddress/city/list/group': value<unknown, object>('reads'),
  'POST /map/poiList': value<unknown, object>('reads'),
  'GET /pickup/map/config-show': value(),
  'GET /platformaddress/province': value<RegionsResponse>(),
  'GET /platformaddress/city/:addrId': value<RegionsResponse>(),
  'GET /platformaddress/district/:addrId': value<RegionsResponse>(),
  'GET /platformaddress/street/:addrId': value<RegionsResponse>(),
  'GET /platformaddress/listLimitCity': value(),
  'GET /platformaddress/initAddressJson': value(),
  'POST /platformaddress/listByIds': record<
    { platformAddressVOList?: Partial<Region>[] },
    { addrIdList?: (Id | null | undefined)[] }
  >('reads'),
  'POST /platformaddress/verifyAddress': value<unknown, object>('reads'),
  'POST /o2o/site/purchaseInfo/store': record<NearStore, NearStoreRequest>('reads'),
  'GET /o2o/store/get-store-default-with-distance/:addressLat/:addressLng': record<NearStore>(),
  'GET /o2o/store/get-store-default': value(),
};
