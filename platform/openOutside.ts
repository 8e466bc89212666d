import { Linking } from 'react-native';

/** Opens an address in another app. False when none takes it. */
export const openOutside = (address: string): Promise<boolean> =>
  Linking.openURL(address).then(
    () => true,
    () => false,
  );
