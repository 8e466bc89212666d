import type { View } from 'react-native';

/** On a phone a layer takes every touch itself. */
export const hideBehind = (_layer: View | null): (() => void) | undefined => undefined;
