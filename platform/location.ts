import { getCurrentPositionAsync, reverseGeocodeAsync } from 'expo-location';
import type { Position } from './locationTypes';
import { requestPermission } from './permissions';

/** Phones without Google's services may never answer. */
const PATIENCE = 10_000;

function inTime<T>(answer: Promise<T>): Promise<T> {
  return Promise.race([answer, new Promise<never>((_, reject) => setTimeout(reject, PATIENCE))]);
}

/** Asks the user first, unless that has been granted. Absent when the device may not or can't say. */
export async function locate(): Promise<Position | undefined> {
  try {
    if (!(await requestPermission('location'))) return undefined;
    const { latitude, longitude } = (await inTime(getCurrentPositionAsync())).coords;
    const [place] = await inTime(reverseGeocodeAsync({ latitude, longitude })).catch(() => []);
    const [province, city, district, street] = [place?.region, place?.city, place?.district, place?.street].map(
      (name) => name ?? undefined,
    );
    const address = [...new Set([province, city, district, street])].filter(Boolean).join('');
    return { latitude, longitude, province, city, district, street, address };
  } catch {
    return undefined;
  }
}
