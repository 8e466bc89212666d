/*
 * Tells the customer that the footprints cover three months and offers the button that switches
 * editing on and off. The button's text comes from the shared page state, the same flag that shows
 * the delete bar and the checkboxes in the rows.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onEditOperationClick } from '../actions';
import { footprintMain } from '../constant';

export function EditBar() {
  const isEdited = footprintMain.use((state) => state.isEditOperation);
  // An unknown total and a total of 0 both give false, so the button appears only once rows are
  // known to exist.
  const hasFootprints = footprintMain.use((state) => Boolean(state.footprintListTotal));
  const text = isEdited ? '完成' : '编辑';
  return (
    <View style={styles.bar}>
      <Icon name="info" size={14} color={look.soft} />
      <Text style={styles.note}>我的足迹只展示近三个月数据</Text>
      {hasFootprints && (
        <>
          <View style={styles.divider} />
          <Tap label={text} onPress={onEditOperationClick} style={styles.button}>
            <Text>{text}</Text>
          </Tap>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 40,
    paddingLeft: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: look.card,
  },
  note: { flex: 1, fontSize: 12, color: look.soft },
  divider: { width: StyleSheet.hairlineWidth, height: 14, backgroundColor: look.soft },
  button: { height: 40, paddingHorizontal: look.edge, justifyContent: 'center' },
});
