import { NativeModules, Platform } from 'react-native';

interface NativeSteps {
  startStepCounting?(callback: () => void): void;
}

/** Starts an iPhone's step counter, where the build has one. */
export function startStepCounting(): void {
  if (Platform.OS !== 'ios') return;
  (NativeModules.StepCounter as NativeSteps | undefined)?.startStepCounting?.(() => undefined);
}
