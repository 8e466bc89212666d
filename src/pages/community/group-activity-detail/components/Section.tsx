import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** A white block over the whole width. */
export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.block}>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  block: { marginTop: look.gap, padding: look.edge, gap: look.edge, backgroundColor: look.card },
  title: { fontSize: 16, fontWeight: '600' },
});
