import { View } from 'react-native';

/** Enlarges a control's touch area, since browsers have no `hitSlop`. */
export function Reach({ by }: { by?: number }) {
  return by ? <View style={{ position: 'absolute', top: -by, right: -by, bottom: -by, left: -by }} /> : null;
}
