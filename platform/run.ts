import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** Registers the app's root under both its names: Expo's native part starts "main", the mall's own "vuvuzeza". */
export function run(Root: ComponentType): void {
  for (const name of ['main', 'vuvuzeza']) AppRegistry.registerComponent(name, () => Root);
}
