import { getNetworkStateAsync, NetworkStateType } from 'expo-network';

/** Whether what is loaded costs nothing extra. */
export async function isOnWifi(): Promise<boolean> {
  return (await getNetworkStateAsync()).type === NetworkStateType.WIFI;
}
