import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RepayableTrade } from '~/api/records/credit';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { addZero, figure } from '~/core/util/format';
import { Pictures } from '~/tykit/biz/credit/Pictures';
import { ALL_OWED, prepared, stillOwed } from '~/tykit/biz/credit/prepared';
import { stateOf } from '~/tykit/biz/credit/words';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { cards } from '~/tykit/cards';
import { Check } from '~/tykit/check/Check';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { SelectionBar, SelectionButton } from '~/tykit/page/SelectionBar';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Chooses the orders to repay. Orders that can't be ticked any more are dropped from an earlier choice. */
export default function CreditChooseAssociateOrder({ route }: ScreenProps<'CreditChooseAssociateOrder'>) {
  const [ticked, setTicked] = useState<readonly string[]>(() => [route.params.selectedOrderIds ?? []].flat());
  /** Absent until the orders have loaded. */
  const [orders, setOrders] = useState<readonly RepayableTrade[]>();
  const possible = (orders ?? []).filter(({ canCheckFlag }) => canCheckFlag);
  const chosen = stillOwed(possible, ticked);

  const tick = ({ id, canCheckFlag }: RepayableTrade, isTicked: boolean) => {
    if (!canCheckFlag) return tip('未发货和退货退款中的订单不可勾选');
    setTicked(isTicked ? [...ticked, id] : ticked.filter((orderId) => orderId !== id));
  };
  const confirm = async () => {
    await prepared.keepOrders(chosen);
    msg.emit('router: back');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="关联订单" />
      <TyListView
        url="/credit/repay/order-list"
        dataPropsName="context.content"
        pageSize={ALL_OWED}
        isPagination={false}
        keyProps="id"
        isOrder
        extraData={{ ticked }}
        onDataReached={({ context }) => context && setOrders(context.content ?? [])}
        renderRow={(order) => (
          <OrderCard
            order={order}
            isTicked={Boolean(order.canCheckFlag) && ticked.includes(order.id)}
            onTick={(isTicked) => tick(order, isTicked)}
          />
        )}
        renderEmpty={() => <TYEmpty desc="暂无记录哦" />}
      />
      <SelectionBar
        checked={possible.length > 0 && chosen.orderIds.length === possible.length}
        onCheck={(isAll) => setTicked(isAll ? possible.map(({ id }) => id) : [])}
      >
        <Text style={{ fontSize: 12 }}>还款金额：</Text>
        <Text style={{ fontWeight: '500', color: theme.getThemeColor() }}>
          ￥{figure(orders && chosen.repayAmount, addZero)}
        </Text>
        <SelectionButton
          text={orders ? `确定(${chosen.orderIds.length})` : '确定'}
          isOn={Boolean(orders)}
          onPress={confirm}
        />
      </SelectionBar>
    </View>
  );
}

interface OrderCardProps {
  order: RepayableTrade;
  isTicked: boolean;
  onTick: (isTicked: boolean) => void;
}

function OrderCard({ order, isTicked, onTick }: OrderCardProps) {
  const { id, tradeState, tradeItems = [], gifts = [], tradePrice, canCheckFlag, returningFlag } = order;
  const { color } = stateOf({ flowState: tradeState?.flowState, payOrderStatus: tradeState?.payState });
  const goods = [...tradeItems, ...gifts];
  return (
    <View style={[cards.card, styles.card]}>
      <Check checked={isTicked} disable={!canCheckFlag} showTips label={`选择订单${id ?? ''}`} onCheck={onTick} />
      <View style={styles.order}>
        <View style={cards.line}>
          <Text numberOfLines={1} style={{ flex: 1, fontSize: 12 }}>
            {id}
          </Text>
          <Text style={{ fontSize: 12, color }}>{returningFlag ? '退货/退款中' : getStatusDesc(order)}</Text>
        </View>
        <Tap label="查看订单" onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: id })}>
          <Pictures urls={goods.map(({ pic = '' }) => pic)} count={`共${goods.length}种`} />
        </Tap>
        <Text style={{ fontWeight: '500', color: theme.getThemeColor() }}>￥{addZero(tradePrice?.totalPrice)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: look.edge },
  order: { flex: 1, gap: 10 },
});
