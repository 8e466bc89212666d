import type { View } from 'react-native';

/** An iPhone is told by the layer itself that it is all there is, and it takes every touch. */
export const hideBehind = (_layer: View | null): (() => void) | undefined => undefined;
