import { NativeModules } from 'react-native';

/** The carriers' number authentication, where the build has its native part. */
interface NativeOnePass {
  /** Rejects when the device has no SIM card that can be asked. */
  prepare(): Promise<void>;
  /** Shows the carrier's page. Gives its access code, or an empty text if the user chooses another way to log in. */
  authorize(page: object): Promise<string>;
}
const native = NativeModules.OnePass as NativeOnePass | undefined;

export const onePass = {
  /** Whether the device can log in with the number of its SIM card. */
  prepare: async (): Promise<boolean> =>
    native
      ? native.prepare().then(
          () => true,
          () => false,
        )
      : false,
  authorize: async (page: object): Promise<string> => (native ? native.authorize(page) : ''),
};
