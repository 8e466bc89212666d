import { NativeModules } from 'react-native';

/** The container in which other companies' mini programs run inside this app, where the build has it. */
const native = NativeModules.FinclipModule as { finishAllProgram?: () => void } | undefined;

/** Closes every mini program that is open. */
export const closeMiniPrograms = (): void => native?.finishAllProgram?.();
