import type { View } from 'react-native';

/**
 * Nothing to do on an iPhone: `accessibilityViewIsModal` hides the rest from the screen reader, and the layer takes
 * every touch.
 */
export const hideBehind = (_layer: View | null): (() => void) | undefined => undefined;
