import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { pageCard } from '../cards';

/** Groups rows that belong together in a white card. */
export const Rows = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  // Moves the last row's line out of the card.
  rows: { marginBottom: -StyleSheet.hairlineWidth },
});
