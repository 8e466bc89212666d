import { StyleSheet, type TextStyle, View } from 'react-native';
import { look } from '../look';
import { Text } from '../Text';

/** A title between two lines, which separates the sections of a long page. */
export const RuledTitle = ({ text, style }: { text: string; style?: TextStyle }) => (
  <View style={styles.row}>
    <View style={styles.rule} />
    <Text style={style}>{text}</Text>
    <View style={styles.rule} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  rule: { width: 60, flexShrink: 1, height: StyleSheet.hairlineWidth, backgroundColor: look.pale },
});
