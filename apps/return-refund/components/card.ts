import type { ViewStyle } from 'react-native';
import { look } from '~/tykit/look';

export const card: ViewStyle = {
  marginTop: look.gap,
  marginHorizontal: look.edge,
  borderRadius: look.radius,
  backgroundColor: look.card,
  overflow: 'hidden',
};
