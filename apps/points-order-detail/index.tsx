import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PointsTradeVO } from '~/api/records/membership';
import { isAnswered, succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { ConsigneeCard } from '~/tykit/biz/orders/ConsigneeCard';
import { cards } from '~/tykit/biz/orders/cards';
import { Fact } from '~/tykit/biz/orders/Fact';
import { PickupCode } from '~/tykit/biz/orders/PickupCode';
import { getStatusDesc, hasCode, isVirtual } from '~/tykit/biz/orders/states';
import { PointsOrderButtons } from '~/tykit/biz/pointsOrders/PointsOrderButtons';
import { KitButton } from '~/tykit/buttons/KitButton';
import { copyText } from '~/tykit/device/copyText';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import { PointsOrderDetailBody } from './PointsOrderDetailBody';

/** One order that was paid with points. */
export default function PointsOrderDetail({ route }: ScreenProps<'PointsOrderDetail'>) {
  const { oId: tid = '' } = route.params;
  const [detail, setDetail] = useState<PointsTradeVO>();
  const [isFailed, setFailed] = useState(false);
  const init = useCallback(async () => {
    setFailed(false);
    const answer = await ask('GET /points/trade/:tid', { tid });
    if (succeeded(answer) && answer.context.id) return setDetail(answer.context as PointsTradeVO);
    setFailed(true);
    if (isAnswered(answer)) tipFailure(answer);
  }, [tid]);
  useEffect(() => void init(), [init]);
  useReturn(init);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="积分订单详情" />
      {detail ? (
        <>
          <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
            <PointsOrderStatusCard order={detail} />
            {hasCode(detail) && (
              <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
                <PickupCode text={detail.writeOffInfo?.writeOffCode} isVirtualFlag={detail.orderTag?.virtualFlag} />
              </View>
            )}
            {!isVirtual(detail) && detail.consignee && (
              <ConsigneeCard {...detail.consignee} address={detail.consignee.detailAddress ?? ''} />
            )}
            <PointsOrderDetailBody order={detail} />
          </ScrollView>
          <PointsOrderButtons order={detail} reload={init} style={styles.bar} />
        </>
      ) : isFailed ? (
        <LoadFailed onRetry={() => void init()} />
      ) : (
        <Loading />
      )}
    </View>
  );
}

const BUYER = 'CUSTOMER';

function PointsOrderStatusCard({ order }: { order: PointsTradeVO }) {
  const { id, platform = BUYER, tradeState, createTime } = order;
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
        <KitButton type="primaryLine" size="small" onPress={() => void copyText(id)}>
          复制
        </KitButton>
      </View>
      <Fact label="下单时间" value={createTime ?? ''} />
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
