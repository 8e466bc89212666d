import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Beside } from '~/tykit/modal/Beside';
import { Modal } from '~/tykit/modal/Modal';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { changeFilterModal, changeFilterStatus } from '../actions/layers';
import { cartMain } from '../constant';

const filters = [
  { status: 2, text: '无效商品' },
  { status: 1, text: '无货商品' },
] as const;

/** A filter that drops down below the header. The header is `top` high and stays visible. */
export function CartFilter({ top }: { top: number }) {
  const isOpen = cartMain.use((state) => state.filterVisible);
  const chosen = cartMain.use((state) => state.filterStatus);
  return (
    <Modal title="筛选商品" transparent visible={isOpen} animationType="fade" onRequestClose={changeFilterModal}>
      <Beside onPress={changeFilterModal} style={{ height: top }} />
      <View style={styles.bar}>
        {filters.map(({ status, text }) => (
          <Tap
            key={status}
            label={text}
            selected={chosen === status}
            onPress={() => changeFilterStatus(status)}
            style={styles.choice}
          >
            <Text style={chosen === status && { color: theme.getThemeColor() }}>{text}</Text>
          </Tap>
        ))}
      </View>
      <Beside onPress={changeFilterModal} style={styles.rest} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: look.card },
  choice: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  rest: { flex: 1, backgroundColor: look.dim },
});
