import { getNetworkStateAsync, NetworkStateType } from 'expo-network';

/** Whether downloads cost the user nothing extra. */
export async function isOnWifi(): Promise<boolean> {
  return (await getNetworkStateAsync()).type === NetworkStateType.WIFI;
}

/** Whether the phone knows that it has no connection: no request can leave it. */
export async function isOffline(): Promise<boolean> {
  const state = await getNetworkStateAsync().catch(() => undefined);
  return state?.isConnected === false;
}
