import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface BoxHeadProps {
  title: string;
  note?: string;
  check?: ReactNode;
}

/** The heading above the goods of an application. */
export const BoxHead = ({ title, note, check }: BoxHeadProps) => (
  <View style={styles.head}>
    {check}
    <View style={{ flex: 1, gap: 4 }}>
      <Text style={styles.title}>{title}</Text>
      {note && <Text style={styles.note}>{note}</Text>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  head: {
    padding: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  title: { fontSize: 16, fontWeight: '600' },
  note: { fontSize: 12, lineHeight: 18, color: look.soft },
});
