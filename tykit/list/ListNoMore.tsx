import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '../Text';

/** Shown below the last row of a list. */
export function ListNoMore({ noMoreStyle }: { noMoreStyle?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.bar, noMoreStyle]}>
      <Text style={styles.text}>没有更多了</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 37, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 12, color: 'rgba(0, 0, 0, 0.4)' },
});
