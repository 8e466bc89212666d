import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { DeliverRecords } from '~/api/records/trade';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { withExtras } from '~/core/util/inTime';
import { isVirtual } from '~/tykit/biz/orders/states';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { ShipRecordItem } from './ShipRecordItem';

const RECEIVED = new Set<string | undefined>(['CONFIRMED', 'COMPLETED']);

/** Whether everything has been shipped, so that the buyer can confirm the receipt. */
const isReceivable = ({ pickupFlag, ordersFlag, deliverStatus, status }: DeliverRecords): boolean =>
  pickupFlag ? Boolean(ordersFlag) && deliverStatus === 'SHIPPED' : status === 'DELIVERED';

/** The parcels of an order, with a button that confirms their receipt. */
export default function ShipRecord({ route }: ScreenProps<'ShipRecord'>) {
  const { tId: tid = '', type = 0, orderType = 0, pointsGoodsId } = route.params;
  const [isReceived, setReceived] = useState(false);

  const load = async (): Promise<ApiResponse<Partial<DeliverRecords> & { isSent?: boolean }>> => {
    const [records, order] = await withExtras(
      ask('GET /trade/deliverRecord/:tid', { tid }),
      ask('GET /trade/:tid', { tid }),
    );
    if (!succeeded(records)) return records;
    msg.emit('order:refresh');
    return { ...records, context: { ...records.context, isSent: !order?.context || !isVirtual(order.context) } };
  };

  const confirmReceive = () =>
    submitOnce({
      what: ['receipt', tid],
      send: () => ask('GET /trade/receive/:tid', { tid }),
      lookUp: () => ask('GET /trade/:tid', { tid }),
      find: ({ tradeState }) => RECEIVED.has(tradeState?.flowState),
      place: '订单详情',
      route: { routeName: 'OrderDetail', oId: tid },
      done: () => {
        tip('收货成功！');
        setReceived(true);
        msg.emit('order:refresh');
        msg.emit('router: back');
        msg.emit('router: refreshRoute', { routeName: 'OrderList' });
        msg.emit('router: refreshRoute', { routeName: 'PointsOrderList' });
      },
      refused: ({ isTold }) => isTold || tip('操作失败,记录不存在'),
    });
  const onConfirm = () =>
    Confirm({
      title: '确认收货',
      text: '确认已收到全部货品？',
      okText: '确定',
      okFn: confirmReceive,
      cancelText: '取消',
    });

  const mayConfirm = Number(type) !== 1 && ![1, 2].includes(Number(orderType)) && !isReceived;
  return (
    <LoadedPage title="发货记录" load={load}>
      {({ tradeDeliver: parcels, isSent, ...records }) => (
        <View style={{ flex: 1 }}>
          {!parcels ? (
            <TYEmpty emptyImg="truck" desc="暂无发货记录" />
          ) : (
            <ScrollView contentContainerStyle={styles.list}>
              {parcels.length === 0 && <Text style={styles.none}>还没有发货记录</Text>}
              {parcels.map((parcel, at) => (
                <ShipRecordItem
                  key={parcel.deliverId}
                  item={parcel}
                  place={at + 1}
                  order={{ tid, type, pointsGoodsId }}
                  isSent={Boolean(isSent)}
                />
              ))}
            </ScrollView>
          )}
          {mayConfirm && isReceivable(records) && <SubmitBar text="确认收货" onClick={onConfirm} />}
        </View>
      )}
    </LoadedPage>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: look.edge },
  none: { margin: 'auto', color: look.soft },
});
