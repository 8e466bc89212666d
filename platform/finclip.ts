import { NativeModules, Platform } from 'react-native';
import type { MiniProgram } from './finclipTypes';

/** The container in which other companies' mini programs run inside this app, where the build has it. */
interface NativeContainer {
  finishAllProgram?(): void;
  openFinclipMiniAndCallBack?(...program: [string, string, string] | [MiniProgram, () => void]): void;
}
const native = NativeModules.FinclipModule as NativeContainer | undefined;

/** Closes every mini program that is open. */
export const closeMiniPrograms = (): void => native?.finishAllProgram?.();

export function openMiniProgram(program: MiniProgram): void {
  const { appletId, apiServer, token } = program;
  if (Platform.OS === 'android') native?.openFinclipMiniAndCallBack?.(appletId, apiServer, token);
  else native?.openFinclipMiniAndCallBack?.(program, () => undefined);
}
