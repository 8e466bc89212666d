import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { locate } from '~/platform/location';
import { getCacheCity } from '../region/city';

/** Updates the user's position that is stored on the device. False if he can't be located. */
export async function refreshPosition(): Promise<boolean> {
  const position = await locate();
  await storage.setJson(cache.CURRENT_POSITION_INFO, position ?? {});
  if (position) await getCacheCity(position.address);
  const { latitude, longitude, address: addressInfo } = position ?? {};
  await storage.setJson(cache.LOCATE_INFO, { latitude, longitude, addressInfo });
  return Boolean(position);
}
