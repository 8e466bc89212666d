import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PayOrdersResponse } from '~/api/records/money';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { addZero, parseNumber } from '~/core/util/format';
import { defaultPay } from '~/tykit/biz/orders/operations';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';

const states: Record<string, string> = { 0: '已付款', 1: '未付款', 2: '待确认' };
const ways: Record<string, string> = { 0: '线上支付', 1: '线下支付' };
const POINTS = 'POINTS_ORDER';

/** How an order was paid, or the ways in which it can be. */
export default function PayRecord({ route }: ScreenProps<'PayRecord'>) {
  const { tId = '', orderType = '' } = route.params;
  const load = async () => {
    const answer = await ask('GET /trade/payOrder/:tid', { tid: tId });
    if (succeeded(answer)) msg.emit('order:refresh');
    return answer;
  };
  return (
    <LoadedPage title="付款记录" load={load}>
      {(record) => <Payment record={record} tId={tId} orderType={orderType} />}
    </LoadedPage>
  );
}

interface PaymentProps {
  record: PayOrdersResponse;
  tId: string;
  orderType: string;
}

function Payment({ record, tId, orderType }: PaymentProps) {
  const pay = async () => {
    if (record.totalPrice === 0) return defaultPay(tId);
    if (record.payType === 1) return msg.emit('router: goToNext', { routeName: 'FillPayment', tid: tId });
    if (record.payType === 0) msg.emit('router: goToNext', { routeName: 'PayOrder', tid: tId });
  };
  const { fudianCardPrice = 0, fudianCardItemList = [], payOrderPoints = 0, receiveTime, payOrderStatus } = record;
  const amount = `¥ ${addZero(record.totalPrice)}`;
  const row = (label: string, value: string, isPrice = false) => (
    <FormItem labelName={label} placeholder={value} textStyle={isPrice && { color: theme.getThemeColor() }} />
  );
  return (
    <View style={{ flex: 1 }}>
      <ScrollView>
        <Rows>
          {row('应付积分', parseNumber(payOrderPoints), true)}
          {row('应付金额', amount, true)}
        </Rows>
        <Rows>
          {row('付款记录', states[String(payOrderStatus)] ?? '无')}
          {row('付款方式', ways[String(record.payType)] ?? '')}
          {row('付款金额', receiveTime ? amount : '￥0.00')}
          {row('实付积分', String(payOrderPoints))}
          {orderType && orderType !== POINTS ? row('实付福点', `￥${addZero(fudianCardPrice)}`) : null}
          {fudianCardPrice !== 0 &&
            fudianCardItemList.map(({ activityName, fudianCode, price }) => (
              <View key={fudianCode} style={styles.card}>
                <Icon name="card" size={24} color={theme.getThemeColor()} />
                <View style={{ flex: 1, gap: 4 }}>
                  <Text numberOfLines={1}>{activityName}</Text>
                  <Text style={styles.soft}>卡号：{fudianCode}</Text>
                  <Text style={styles.used}>本次使用：{price}</Text>
                </View>
              </View>
            ))}
          {row('付款时间', receiveTime ? formatDate(receiveTime) : '无')}
        </Rows>
        <Rows>
          {row('备注', record.comment || '无')}
          {row('流水号', record.receivableNo || '无')}
        </Rows>
      </ScrollView>
      {payOrderStatus === 1 && record.flowState !== 'VOID' && (
        <BottomBar>
          <KitButton size="long" type="primaryLine" onPress={pay}>
            去付款
          </KitButton>
        </BottomBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: look.edge,
    padding: look.edge,
    flexDirection: 'row',
    gap: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.muted,
  },
  soft: { fontSize: 12, color: look.soft },
  used: { fontSize: 12, color: '#FF6600' },
});
