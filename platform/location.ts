import { getCurrentPositionAsync, reverseGeocodeAsync } from 'expo-location';
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { device } from './device';
import type { Position } from './locationTypes';
import { requestPermission } from './permissions';

/** The map's native part, where the build has it. It also works on phones without Google's services. */
interface NativeMap {
  /** An iPhone calls `tell`, Android sends an event. */
  getLocation(tell: 'main' | ((latitude: number, longitude: number, ...names: string[]) => void)): void;
}

const askMap = (map: NativeMap) =>
  new Promise<Position>((resolve) => {
    if (device.isAndroid) {
      const subscription = DeviceEventEmitter.addListener('android:getLocation', (position: Position) => {
        subscription.remove();
        resolve(position);
      });
      map.getLocation('main');
    } else {
      map.getLocation((latitude, longitude, province, city, district, street, address) =>
        resolve({ latitude, longitude, province, city, district, street, address }),
      );
    }
  });

async function askSystem(): Promise<Position> {
  const { latitude, longitude } = (await inTime(getCurrentPositionAsync())).coords;
  const [place] = await inTime(reverseGeocodeAsync({ latitude, longitude })).catch(() => []);
  const [province, city, district, street] = [place?.region, place?.city, place?.district, place?.street].map(
    (name) => name ?? undefined,
  );
  const address = [...new Set([province, city, district, street])].filter(Boolean).join('');
  return { latitude, longitude, province, city, district, street, address };
}

/** In milliseconds: phones without Google's services may never answer. */
const PATIENCE = 10_000;

function inTime<T>(answer: Promise<T>): Promise<T> {
  return Promise.race([answer, new Promise<never>((_, reject) => setTimeout(reject, PATIENCE))]);
}

/** Asks for the permission, unless it has been granted. Gives nothing if the device may not or can't tell its place. */
export async function locate(): Promise<Position | undefined> {
  try {
    if (!(await requestPermission('location'))) return undefined;
    const map = NativeModules.AmapModule as NativeMap | undefined;
    const position = await (map ? inTime(askMap(map)) : askSystem());
    return position.longitude ? position : undefined;
  } catch {
    return undefined;
  }
}
