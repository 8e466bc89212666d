import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { tipFailure } from '~/core/request/answer';
import { KitButton } from '~/tykit/buttons/KitButton';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { awaitsShipment, isCancellable } from './states';

/** Cancels a return. `renew` then updates the screen. */
const cancelReturn = (rid: string, renew: () => unknown): Promise<void> =>
  submitOnce({
    what: ['cancelled return', rid],
    send: () => ask('POST /return/cancel/:rid?reason', { rid, reason: '用户取消' }),
    lookUp: () => ask('POST /return/:rid', { rid }),
    find: ({ returnFlowState }) => returnFlowState === 'VOID',
    place: '退单详情',
    route: { routeName: 'ReturnDetail', rid },
    done: () => {
      tip('成功取消退单');
      renew();
    },
    refused: (answer) => tipFailure(answer, '操作失败'),
  });

interface ReturnActionsProps {
  order: Partial<ReturnOrderVO>;
  /** Updates the screen after an action. */
  renew: () => unknown;
}

export const hasActions = (order: Partial<ReturnOrderVO>): boolean => awaitsShipment(order) || isCancellable(order);

/** The buttons of a return. */
export function ReturnActions({ order, renew }: ReturnActionsProps) {
  const { id: rid = '', company } = order;
  const confirmCancel = () =>
    Confirm({
      title: '取消退货退款',
      text: '您确定要取消该退货退款？如您在其他渠道已经申请了退款，请点击取消',
      cancelText: '取消',
      okText: '确定',
      okFn: () => cancelReturn(rid, renew),
    });
  return (
    <View style={styles.row}>
      {awaitsShipment(order) && (
        <KitButton
          size="large"
          type="primaryLine"
          onPress={() => msg.emit('router: goToNext', { routeName: 'LogisticsInput', rid, storeId: company?.storeId })}
        >
          填写物流
        </KitButton>
      )}
      {isCancellable(order) && (
        <KitButton size="large" type="primaryLine" onPress={confirmCancel}>
          取消退单
        </KitButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: look.gap },
});
