import { PermissionsAndroid, Platform } from 'react-native';
import { photoPermission } from './photoPermission.android';

test.each([
  [32, false],
  [33, true],
])('Android %d, whose user allows nothing, lets pictures be saved: %s', async (version, granted) => {
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('never_ask_again');
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  expect([await photoPermission.check(), await photoPermission.request()]).toEqual([{ granted }, { granted }]);
});
