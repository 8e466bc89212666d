import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { formatDate } from '~/core/util/date';
import { addZero, figure } from '~/core/util/format';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { ListedLine } from '~/tykit/biz/orders/ListedLine';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { Price } from '~/tykit/biz/price/Price';
import { cards } from '~/tykit/cards';
import { LinearGradient } from '~/tykit/LinearGradient';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The customer's savings by his membership, in total and by order. */
export default function PayMemberSaveMoney({ route }: ScreenProps<'PayMemberSaveMoney'>) {
  const { levelId } = route.params;
  const [totalMoney, setTotal] = useState<number>();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="省钱明细" />
      <LinearGradient colors={['#303843', '#172028']} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.banner}>
        <Text style={styles.total}>
          {figure(totalMoney)}
          <Text style={{ fontSize: 16, color: GOLD }}>元</Text>
        </Text>
        <Text style={{ fontSize: 12, color: GOLD }}>优惠总额</Text>
      </LinearGradient>
      <TyListView
        url="/trade/economicalPage"
        dataPropsName="context.tradePage.content"
        params={levelId === undefined ? {} : { levelId }}
        pageSize={10}
        isOrder
        loadingStyle={{ flex: 1 }}
        onDataReached={(answer) => succeeded(answer) && setTotal(answer.context.totalDiscount ?? 0)}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="暂无省钱记录" marginTop={300} />}
        renderRow={(order) => <Order order={order} />}
      />
    </View>
  );
}

const Order = ({ order }: { order: TradeVO }) => {
  const { id = '', tradeItems = [], tradePrice } = order;
  const placedAt = createdAt(order);
  return (
    <Tap
      label="订单"
      onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: id })}
      style={cards.card}
    >
      <View style={cards.line}>
        <Text style={[cards.soft, { flex: 1 }]}>{placedAt && formatDate(placedAt)}</Text>
        <Text style={cards.soft}>{getStatusDesc(order)}</Text>
      </View>
      {tradeItems.map((line, at) => (
        <ListedLine key={at} line={line} price={<Text>¥{addZero(line.price)}</Text>} count={`x${line.num ?? 0}`} />
      ))}
      <View style={[cards.line, { justifyContent: 'flex-end' }]}>
        <Text style={{ fontSize: 12 }}>合计</Text>
        <Price price={addZero(tradePrice?.totalPrice)} />
      </View>
    </Tap>
  );
};

const GOLD = '#FFE6B3';

const styles = StyleSheet.create({
  banner: { height: 100, alignItems: 'center', justifyContent: 'center', gap: 4 },
  total: { fontSize: 24, fontWeight: '600', color: GOLD },
});
