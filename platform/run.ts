import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** Hands the app's root to the phone. */
export function run(name: string, Root: ComponentType): void {
  AppRegistry.registerComponent(name, () => Root);
}
