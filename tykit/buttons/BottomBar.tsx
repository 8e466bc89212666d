import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { look } from '../look';

/** The bar at the end of a screen: its buttons stay in view while the rest scrolls. */
export const BottomBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: {
    marginTop: 'auto',
    paddingHorizontal: look.edge,
    paddingTop: 6,
    paddingBottom: 6 + device.insets.bottom,
    backgroundColor: look.card,
  },
});
