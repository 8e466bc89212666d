import { StyleSheet, View } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { missingIn } from '~/tykit/biz/groupon/GrouponOpenGroupItem';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { PointPrice } from '~/tykit/biz/price/PointPrice';
import { DrawnButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { CountDown } from '~/tykit/countdown/CountDown';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { destinationOf, stateOf, stateTexts } from './state';

/** An order placed in a group. */
export function GroupOrderItem({ order, onEnd }: { order: TradeVO; onEnd: () => void }) {
  const { supplier, tradeItems, tradePrice, grouponInstance, orderTimeOut } = order;
  const [line] = tradeItems;
  const state = stateOf(order, serverNow());
  const open = () => msg.emit('router: goToNext', destinationOf(order, state));
  const until = state === 'unpaid' ? orderTimeOut : state === 'waiting' ? grouponInstance?.endTime : undefined;
  return (
    <Tap label={line?.skuName ?? stateTexts[state]} onPress={open} style={styles.card}>
      <View style={styles.line}>
        {supplier?.isSelf && <SelfSalesLabel />}
        <Text numberOfLines={1} style={{ flex: 1, fontWeight: '600' }}>
          {supplier?.storeName}
        </Text>
        <Text style={{ color: theme.getThemeColor() }}>{stateTexts[state]}</Text>
      </View>
      <View style={[styles.line, { alignItems: 'flex-start', gap: 10 }]}>
        <TYImage src={line?.pic} resizeMode="cover" style={styles.picture} />
        <View style={{ flex: 1, minHeight: 80 }}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {line?.skuName}
          </Text>
          {line?.specDetails ? <Text style={styles.note}>{line.specDetails}</Text> : null}
          <View style={[styles.line, { marginTop: 'auto' }]}>
            <Text style={styles.note}>实际付款</Text>
            <PointPrice price={tradePrice.totalPrice} />
            <Text style={[styles.note, { marginLeft: 'auto' }]}>x{line?.num}</Text>
          </View>
        </View>
      </View>
      {until && (
        <View style={[styles.line, { flexWrap: 'wrap' }]}>
          <Text style={styles.note}>{state === 'unpaid' ? '支付倒计时' : '拼团倒计时'}</Text>
          <CountDown
            styleFlag
            showTimeDays
            until={until}
            overHandler={onEnd}
            timeStyle={{ timeItemStyle: { backgroundColor: look.ink }, time_text: { color: '#FFFFFF' } }}
          />
          {state === 'waiting' && grouponInstance && (
            <View style={{ marginLeft: 'auto' }}>
              <DrawnButton size="middle">{`还差${missingIn(grouponInstance)}人\u00A0\u00A0邀请参团`}</DrawnButton>
            </View>
          )}
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  picture: { width: 80, height: 80, borderRadius: 6, backgroundColor: look.ground },
  note: { fontSize: 12, color: look.soft },
});
