import { StatusBar } from 'react-native';
import { useIsInFront } from './useIsInFront';

/** White clock and battery, above a coloured head. A tab stays drawn behind the others, whose heads are white. */
export function LightStatusBar() {
  return useIsInFront() ? <StatusBar translucent backgroundColor="transparent" barStyle="light-content" /> : null;
}
