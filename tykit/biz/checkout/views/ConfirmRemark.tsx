import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { Relax } from '~/core/state/store';
import { isSameId } from '~/core/util/sameId';
import { Text, TextInput } from '~/tykit/Text';
import { checkoutCards } from '../cards';
import type { CheckoutStore } from '../order/store';

/** The buyer's remark for a store. */
export const ConfirmRemark = Relax<CheckoutStore, { storeId: Id }>()(
  ['orderConfirm', 'saveBuyerRemark'],
  ({ storeId, relaxProps: { orderConfirm, saveBuyerRemark } }) => (
    <View style={[checkoutCards.line, checkoutCards.row, styles.row]}>
      <Text style={styles.label}>订单备注</Text>
      <TextInput
        accessibilityLabel="订单备注"
        multiline
        numberOfLines={1}
        maxLength={100}
        placeholder="点击输入，100字以内"
        value={orderConfirm.find((one) => isSameId(one.storeId, storeId))?.buyerRemark ?? ''}
        onChangeText={(remark) => saveBuyerRemark({ remark, storeId })}
        style={styles.input}
      />
    </View>
  ),
);

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingVertical: 10 },
  label: { fontSize: 12, lineHeight: 24 },
  input: { flex: 1, minHeight: 24, padding: 0, paddingTop: 3, fontSize: 12, lineHeight: 18, textAlign: 'right' },
});
