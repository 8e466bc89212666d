import { Linking } from 'react-native';

/** Opens an address in another app. False when none takes it. */
export async function openOutside(address: string): Promise<boolean> {
  try {
    await Linking.openURL(address);
    return true;
  } catch {
    return false;
  }
}
