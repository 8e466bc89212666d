import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** Hands the app's root to the phone: Expo's native side starts "main", one of the mall's own "vuvuzeza". */
export function run(Root: ComponentType): void {
  for (const name of ['main', 'vuvuzeza']) AppRegistry.registerComponent(name, () => Root);
}
