import * as SplashScreen from 'expo-splash-screen';
import { NativeModules } from 'react-native';

/** The app's own native part, which starts the SDKs that need the user's consent. */
interface NativeSplash {
  setPolicyTag?(agreed: boolean): void;
  initSDK?(): void;
}
const native = NativeModules.SplashScreen as NativeSplash | undefined;

export const splash = {
  keep: () => void SplashScreen.preventAutoHideAsync().catch(() => undefined),
  hide: () => void SplashScreen.hideAsync().catch(() => undefined),
  setPolicyTag: (agreed: boolean) => native?.setPolicyTag?.(agreed),
  initSDK: () => native?.initSDK?.(),
};
