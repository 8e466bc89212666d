import type { View } from 'react-native';

/** iPhones need nothing: `accessibilityViewIsModal` hides the rest from the screen reader, the layer takes touches. */
export const hideBehind = (_layer: View | null): (() => void) | undefined => undefined;
