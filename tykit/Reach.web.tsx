import { View } from 'react-native';

/** Lets a touch beside a control count as one on it, which browsers don't offer. */
export function Reach({ by }: { by?: number }) {
  return by ? <View style={{ position: 'absolute', top: -by, right: -by, bottom: -by, left: -by }} /> : null;
}
