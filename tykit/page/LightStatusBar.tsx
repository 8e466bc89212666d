import { StatusBar } from 'react-native';
import { useIsInFront } from './useIsInFront';

/**
 * White status bar texts above a coloured header. Only while the screen is in front: a tab stays mounted behind the
 * others, whose headers are white.
 */
export function LightStatusBar() {
  return useIsInFront() ? <StatusBar translucent backgroundColor="transparent" barStyle="light-content" /> : null;
}
