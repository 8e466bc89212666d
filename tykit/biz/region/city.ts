import { ask } from '~/api/ask';
import { hooks } from '~/core/hooks';
import { succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

const PROVINCES = ['省', '自治区', '行政区', '市'];
const CITY = /^.+?(?:自治州|地区|盟|市|自治县|县)/;

/** The city in an address: 杭州市 for 浙江省杭州市西湖区, 北京市 for 北京市朝阳区. */
export function cityOf(address: string): string | undefined {
  for (const province of PROVINCES) {
    const start = address.indexOf(province) + province.length;
    const rest = address.slice(start);
    if (start < province.length || !rest) continue;
    if (province === '市' || province === '行政区') return address.slice(0, start);
    // The shortest match is the city. Later ones are counties or streets, such as 西盟 or 同盟路.
    const city = CITY.exec(rest)?.[0];
    if (city) return city;
  }
  return undefined;
}

/** Stores the city of an address as the user's present city. */
export async function getCacheCity(address = ''): Promise<void> {
  const city = cityOf(address);
  await storage.setJson(cache.CACHE_CURRENT_CITY, city ? { addrName: city } : {});
  await storage.set(cache.CACHE_MAIN_CITY, city ?? '北京市');
}

export interface LocationInfo {
  latitude?: number;
  longitude?: number;
  provinceId?: string | number;
  cityId?: string | number;
}

/** Stores a location together with the store that delivers there, if the mall delivers from its stores. */
export async function setLocationInfoStoreId(location: LocationInfo = {}): Promise<void> {
  if (!hooks.o2oFlag() || !location.latitude) return;
  const { latitude: addressLat, longitude: addressLng, provinceId, cityId } = location;
  const place = { addressLat, addressLng, provinceId, cityId };
  const near = await ask('POST /o2o/site/purchaseInfo/store', { body: place });
  const { context: storeInfo } = succeeded(near)
    ? near
    : await ask('GET /o2o/store/get-store-default-with-distance/:addressLat/:addressLng', {
        addressLat: addressLat ?? -1,
        addressLng: addressLng ?? -1,
      });
  await storage.setJson(cache.LOCATE_INFO, { ...location, storeId: storeInfo?.storeId ?? '', storeInfo });
}
