import { getCurrentPositionAsync, reverseGeocodeAsync } from 'expo-location';
import type { Position } from './locationTypes';
import { requestPermission } from './permissions';

/** Asks the user first, unless that has been granted. Absent when the device may not or can't say. */
export async function locate(): Promise<Position | undefined> {
  try {
    if (!(await requestPermission('location'))) return undefined;
    const { latitude, longitude } = (await getCurrentPositionAsync()).coords;
    const [place] = await reverseGeocodeAsync({ latitude, longitude }).catch(() => []);
    const [province, city, district, street] = [place?.region, place?.city, place?.district, place?.street].map(
      (name) => name ?? undefined,
    );
    const address = [...new Set([province, city, district, street])].filter(Boolean).join('');
    return { latitude, longitude, province, city, district, street, address };
  } catch {
    return undefined;
  }
}
