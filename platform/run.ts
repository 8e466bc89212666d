import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/**
 * Registers the app's root under both names by which it is started: "main" by Expo's native part, "vuvuzeza" by the
 * mall's.
 */
export function run(Root: ComponentType): void {
  for (const name of ['main', 'vuvuzeza']) AppRegistry.registerComponent(name, () => Root);
}
