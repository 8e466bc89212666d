import { DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';

/** The push service's native part, where the build has it. */
interface NativePush {
  getDeviceToken?(callback: (token: string) => void): void;
  initUM?(): void;
  getPageParams?(callback: (routing: string) => void): void;
  addListener(event: string): void;
  removeListeners(count: number): void;
}
const native = NativeModules.UMPushModule as NativePush | undefined;
const isAndroid = Platform.OS === 'android';
const emitter = !isAndroid && native ? new NativeEventEmitter(native) : DeviceEventEmitter;

/** The system's setting for the app's messages. An iPhone answers with "1", Android with a record. */
const setting = (isAndroid ? NativeModules.MessageModule : native) as
  | { getMessageSetting?(callback: (value: unknown) => void): void }
  | undefined;

export const push = {
  /** Calls `take` when the service has given this device its token. */
  onToken(take: (token: string) => void): void {
    emitter.addListener(isAndroid ? 'REGISTER_UM_TOKEN' : 'deviceToken', (event) => take(event?.deviceToken ?? ''));
  },
  /** Calls `take` with the routing text of each message that is opened, first with the one that started the app. */
  onMessage(take: (routing: string) => void): void {
    if (isAndroid) {
      native?.getPageParams?.((routing) => routing && take(routing));
      emitter.addListener('PUSH_MESSAGE', take);
    } else emitter.addListener('umengMsg', (event) => event?.router && take(event.router));
  },
  /**
   * Tells whether messages may be shown on this device, now and after each change. Returns the function that ends this.
   */
  onSetting(take: (isOn: boolean) => void): () => void {
    const read = (value: unknown) => {
      if (!isAndroid) take(value === '1');
      else if (value) take((value as { isOpened?: boolean }).isOpened === true);
    };
    const subscription = emitter.addListener('setMessageSetting', read);
    setting?.getMessageSetting?.(read);
    return () => subscription.remove();
  },
  /** Starts the service, after the user's consent; on Android the token is handed over here. */
  start(takeToken: (token: string) => void): void {
    if (!isAndroid) native?.initUM?.();
    else setTimeout(() => native?.getDeviceToken?.(takeToken), 5_000);
  },
};
