import { DeviceEventEmitter, NativeModules } from 'react-native';
import { holdClock } from '../test/world';
import { device } from './device';
import { locate } from './location';

jest.mock('./permissions', () => ({ requestPermission: async () => true }));

const here = { latitude: 30.2, longitude: 120.1, city: '杭州市', address: '浙江省杭州市文三路1号' };

test.each([
  ['Android', true, () => DeviceEventEmitter.emit('android:getLocation', here)],
  [
    'an iPhone',
    false,
    (tell: (...place: unknown[]) => void) => tell(30.2, 120.1, undefined, '杭州市', undefined, undefined, here.address),
  ],
])('on %s the map’s native part finds the buyer, where the build has it', async (_name, isAndroid, getLocation) => {
  holdClock();
  jest.replaceProperty(device, 'isAndroid', isAndroid);
  NativeModules.AmapModule = { getLocation };
  await expect(locate()).resolves.toEqual(here);
});
