import { DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import type { Listener, Speech } from './speechTypes';

/** The speech recogniser of the app's native part, where the build has it. */
interface NativeRecogniser {
  startRecognizer(token: string): void;
  stopRecognizer(): void;
  /** Releases the microphone and everything else that is held. */
  cleanupNui(): void;
  addListener(event: string): void;
  removeListeners(count: number): void;
}
const isAndroid = Platform.OS === 'android';
const native = NativeModules.SpeechRecognizerViewController as NativeRecogniser | undefined;
const emitter = !isAndroid && native ? new NativeEventEmitter(native) : DeviceEventEmitter;

export const speech: Speech = {
  isAvailable: Boolean(native),
  listen(token: string, { onText, onEnd }: Listener) {
    const subscriptions = [
      emitter.addListener('speechText', (event) => onText(String(event?.text ?? ''))),
      emitter.addListener('speechEnd', () => onEnd()),
    ];
    native?.startRecognizer(token);
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      native?.stopRecognizer();
    };
  },
  cleanupNui: () => native?.cleanupNui(),
};
