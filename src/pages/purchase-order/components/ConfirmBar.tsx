import { StyleSheet, View } from 'react-native';
import { Submit } from '~/tykit/buttons/Submit';
import { Text } from '~/tykit/Text';

/** Confirms a choice of goods. Nothing is stored before. */
export function ConfirmBar({ count, onConfirm }: { count: number; onConfirm: () => unknown }) {
  return (
    <View style={styles.bar}>
      <Text style={{ flex: 1 }}>已领{count}种</Text>
      <Submit isLinear onClick={onConfirm} />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { flexDirection: 'row', alignItems: 'center' } });
