import { requireOptionalNativeModule } from 'expo';

interface NativeNetwork {
  getNetworkStateAsync(): Promise<{ type?: string }>;
}

/** Whether what is loaded costs nothing extra. Rejects when the phone can't tell. */
export async function isOnWifi(): Promise<boolean> {
  const native = requireOptionalNativeModule<NativeNetwork>('ExpoNetwork');
  if (!native) throw new Error('the build has no network module');
  const { type } = await native.getNetworkStateAsync();
  return type === 'WIFI';
}
