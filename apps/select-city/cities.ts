import type { Region } from '~/api/records/regions';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

/** The buyer's present city, and the cities that he has chosen before. */
export async function readCities() {
  const visited = await storage.getJson<Region[]>(cache.CACHE_CITY);
  return {
    current: (await storage.getJson<Partial<Region>>(cache.CACHE_CURRENT_CITY)) ?? {},
    // The stored value may be damaged or of an older version: then there are no earlier cities.
    visited: Array.isArray(visited) ? visited.filter((city) => city?.addrName) : [],
  };
}

/** Takes a city for the search on the map, and returns to the screen that asked for it. */
export async function choose(city: Region, fromRoute?: 'SelectAddressMap'): Promise<void> {
  const { visited } = await readCities();
  if (!visited.some(({ addrId }) => addrId === city.addrId)) {
    await storage.setJson(cache.CACHE_CITY, [...visited, city]);
  }
  await storage.setJson(cache.CACHE_CURRENT_CITY, city);
  await storage.set(cache.CACHE_CHOOSE_CITY, city.addrName);
  if (!fromRoute) return msg.emit('router: goToNext', { routeName: 'SearchShippingAddress' });
  msg.emit('citySelectRouter: back');
  msg.emit('router: back');
}
