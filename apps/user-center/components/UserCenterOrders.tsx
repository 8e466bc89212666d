import { StyleSheet, View } from 'react-native';
import type { TradeTodo } from '~/api/records/userCentre';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { fmoney } from '~/core/util/format';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { CountDownText } from '~/tykit/countdown/CountDownText';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import type { Drawing } from '~/tykit/Picture';
import { Card, Entry, Row } from '~/tykit/page/Card';
import { Carousel } from '~/tykit/slider/Carousel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { isOrderTip, logisticsState, type Reminder } from '../reminders';
import type { UserCenterStore } from '../store';

const go = (destination: Destination) => () => checkNavigate(() => msg.emit('router: goToNext', destination));

const shortcuts: { text: string; picture: Drawing; count: keyof TradeTodo; to: Destination }[] = [
  {
    text: '待付款',
    picture: 'card',
    count: 'waitPay',
    to: { routeName: 'OrderList', tabKey: 'payState-NOT_PAID' },
  },
  { text: '待发货', picture: 'goods', count: 'waitDeliver', to: { routeName: 'OrderList', tabKey: 'flowState-AUDIT' } },
  {
    text: '待收货',
    picture: 'truck',
    count: 'waitReceiving',
    to: { routeName: 'OrderList', tabKey: 'flowState-DELIVERED' },
  },
  { text: '待评价', picture: 'speech', count: 'waitEvaluate', to: { routeName: 'EvaluateCenter' } },
  { text: '退货退款', picture: 'exchange', count: 'refund', to: { routeName: 'RefundList' } },
];

/** Links to the buyer's orders by state, with reminders of unpaid orders and parcels. */
export const UserCenterOrders = Relax<UserCenterStore>()(
  ['orderTrade', 'logisticsList', 'evaluateIsOpen', 'removeOrderTipsItem'],
  ({ relaxProps: { orderTrade, logisticsList, evaluateIsOpen, removeOrderTipsItem } }) => {
    const entries = shortcuts.filter(({ count }) => evaluateIsOpen || count !== 'waitEvaluate');
    return (
      <Card
        title="我的订单"
        right={
          <Tap label="全部订单" reach={10} onPress={go({ routeName: 'OrderList', tabKey: '' })} style={styles.all}>
            <Text style={{ fontSize: 12, color: look.soft }}>全部订单</Text>
            <Icon name="next" size={12} color={look.soft} />
          </Tap>
        }
      >
        <Row>
          {entries.map(({ text, picture, count, to }) => (
            <Entry
              key={text}
              text={text}
              picture={picture}
              count={Number(orderTrade[count] ?? 0)}
              perRow={entries.length}
              onPress={go(to)}
            />
          ))}
        </Row>
        {logisticsList.length > 0 && (
          <View style={styles.reminders}>
            <Carousel
              items={logisticsList}
              renderItem={(reminder) => <Slide reminder={reminder} onOver={removeOrderTipsItem} />}
            />
          </View>
        )}
      </Card>
    );
  },
);

function Slide({ reminder, onOver }: { reminder: Reminder; onOver: (ids: string[]) => void }) {
  const color = theme.getThemeColor();
  if (!isOrderTip(reminder)) {
    const { tradeId = '', deliverId, goodsImg, context, time } = reminder;
    const state = logisticsState(reminder);
    return (
      <Tap
        label={`${state} ${context ?? ''}`}
        onPress={go({ routeName: 'OrderDetail', oId: tradeId || (deliverId ?? '') })}
        style={styles.slide}
      >
        <TYImage src={goodsImg} style={styles.picture} />
        <View style={styles.about}>
          <View style={styles.line}>
            <Text style={{ fontWeight: '600' }}>{state}</Text>
            <Text style={styles.note}>{time && formatBy(time, 'MM-dd hh:mm')}</Text>
          </View>
          <Text numberOfLines={1} style={styles.note}>
            {context}
          </Text>
        </View>
      </Tap>
    );
  }
  const { id, pic, orderTimeOut, marketingDiscountPrice } = reminder;
  return (
    <Tap label="等待付款" onPress={go({ routeName: 'OrderDetail', oId: id })} style={styles.slide}>
      <TYImage src={pic} style={styles.picture} />
      <View style={styles.about}>
        <View style={styles.line}>
          <Text style={{ fontWeight: '600' }}>等待付款</Text>
          {marketingDiscountPrice !== null && (
            <Text style={{ fontSize: 12, color }}>{`已优惠¥${fmoney(marketingDiscountPrice)}`}</Text>
          )}
        </View>
        <View style={styles.line}>
          <Text style={styles.note}>剩余支付时间</Text>
          <CountDownText
            showTimeDays
            until={orderTimeOut}
            overHandler={() => onOver([id])}
            timeStyle={{ fontSize: 12, color }}
          />
        </View>
      </View>
      <View style={[styles.pay, { borderColor: color }]}>
        <Text style={{ fontSize: 12, color }}>去付款</Text>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  all: { flexDirection: 'row', alignItems: 'center' },
  reminders: { height: 84, marginHorizontal: look.edge, marginTop: 4 },
  slide: {
    height: 72,
    paddingHorizontal: look.gap,
    borderRadius: look.radius,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.ground,
  },
  picture: { width: 48, height: 48, borderRadius: 4 },
  about: { flex: 1, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  note: { flexShrink: 1, fontSize: 12, color: look.soft },
  pay: { height: 26, paddingHorizontal: 8, borderRadius: 13, borderWidth: 1, justifyContent: 'center' },
});
