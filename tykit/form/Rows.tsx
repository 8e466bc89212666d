import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { pageCard } from '../cards';

/** Rows that belong together: a white card of the page. */
export const Rows = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  // The last row's line lies outside of the card.
  rows: { marginBottom: -StyleSheet.hairlineWidth },
});
