import { Platform } from 'react-native';
import { photoPermission } from './photoPermission.android';

test.each([
  [32, false],
  [33, true],
])('Android %d, whose user allows nothing, lets pictures be saved: %s', async (version, granted) => {
  // The tests don't run on a phone, and elsewhere every permission is refused, with a warning.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  expect([await photoPermission.check(), await photoPermission.request()]).toEqual([{ granted }, { granted }]);
});
