import { StatusBar } from 'react-native';
import { useIsInFront } from './useIsInFront';

/** White status bar texts above a coloured header. Hidden tabs stay mounted, so only the screen in front sets them. */
export function LightStatusBar() {
  return useIsInFront() ? <StatusBar translucent backgroundColor="transparent" barStyle="light-content" /> : null;
}
