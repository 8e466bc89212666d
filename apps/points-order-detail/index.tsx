import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PointsTradeVO } from '~/api/records/membership';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { device } from '~/platform/device';
import { ConsigneeCard } from '~/tykit/biz/orders/ConsigneeCard';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { Fact } from '~/tykit/biz/orders/Fact';
import { PickupCodeCard } from '~/tykit/biz/orders/PickupCodeCard';
import { getStatusDesc, hasCode, isVirtual } from '~/tykit/biz/orders/states';
import { PointsOrderOperations } from '~/tykit/biz/pointsOrders/PointsOrderOperations';
import { KitButton } from '~/tykit/buttons/KitButton';
import { cards } from '~/tykit/cards';
import { copyText } from '~/tykit/device/copyText';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { PointsOrderDetailBody } from './PointsOrderDetailBody';

/** One order that was paid with points. */
export default function PointsOrderDetail({ route }: ScreenProps<'PointsOrderDetail'>) {
  const { oId: tid = '' } = route.params;
  const load = async (): Promise<ApiResponse<PointsTradeVO>> => {
    const answer = await ask('GET /points/trade/:tid', { tid });
    return succeeded(answer) && !answer.context.id ? NO_ORDER : (answer as ApiResponse<PointsTradeVO>);
  };
  return (
    <LoadedPage title="积分订单详情" load={load}>
      {(order, _, renew) => (
        <>
          <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
            <PointsOrderStatusCard order={order} />
            {hasCode(order) && (
              <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
                <PickupCodeCard text={order.writeOffInfo?.writeOffCode} isVirtualFlag={order.orderTag?.virtualFlag} />
              </View>
            )}
            {!isVirtual(order) && order.consignee && (
              <ConsigneeCard {...order.consignee} address={order.consignee.detailAddress ?? ''} />
            )}
            <PointsOrderDetailBody order={order} />
          </ScrollView>
          <PointsOrderOperations order={order} reload={renew} style={styles.bar} />
        </>
      )}
    </LoadedPage>
  );
}

/** The server may answer with an empty record instead of a failure. */
const NO_ORDER: ApiResponse<PointsTradeVO> = { code: 'no order', message: '订单不存在' };
const BUYER = 'CUSTOMER';

function PointsOrderStatusCard({ order }: { order: PointsTradeVO }) {
  const { id, platform = BUYER, tradeState } = order;
  const placedAt = createdAt(order);
  return (
    <View style={cards.card}>
      <Fact label="订单状态" value={getStatusDesc(order)} color={theme.getThemeColor()} />
      {tradeState.flowState === 'VOID' && <Fact label="作废原因" value={tradeState.obsoleteReason ?? ''} lines={3} />}
      <View style={cards.line}>
        <Text style={cards.soft}>订单号</Text>
        {platform !== BUYER && <KitLabel name="代" />}
        <Text numberOfLines={1} selectable style={cards.value}>
          {id}
        </Text>
        <KitButton type="primaryLine" size="small" onPress={() => copyText(id)}>
          复制
        </KitButton>
      </View>
      <Fact label="下单时间" value={placedAt ? formatDate(placedAt) : ''} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: 10,
    paddingBottom: device.insets.bottom + 10,
    paddingHorizontal: look.edge,
    backgroundColor: look.card,
  },
});
