import { PermissionsAndroid, Platform } from 'react-native';

const STORAGE = PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE;
/** Android 13 has removed this permission: apps no longer need it, and a request for it is refused. */
const isGone = () => Number(Platform.Version) >= 33;

/** Writing to the device's storage. */
export const photoPermission = {
  check: async () => ({ granted: isGone() || (await PermissionsAndroid.check(STORAGE)) }),
  request: async () => ({
    granted: isGone() || (await PermissionsAndroid.request(STORAGE)) === PermissionsAndroid.RESULTS.GRANTED,
  }),
};
