import { StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { session } from '../../../core/session';
import { noop, Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { addZero } from '../../../core/util/format';
import { cards } from '../../../tykit/biz/checkout/cards';
import { AccessibilityLabel } from '../../../tykit/constants';
import { FormSelect } from '../../../tykit/form/FormSelect';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { amountsQL, OrderUsePointDiscountQL, payableQL } from '../state';
import type { OrderConfirmStore } from '../store';

/** How the order is paid, and what makes up its amount. */
export const ConfirmPayAndTotal = Relax<OrderConfirmStore>()(
  {
    purchase: 'purchase',
    payable: payableQL,
    payOptions: 'payOptions',
    payType: 'payType',
    offlineStatus: 'offlineStatus',
    cashCardNum: 'cashCardNum',
    cashCardPrice: 'cashCardPrice',
    saveSessionStorage: noop,
    openCashCards: noop,
  },
  ({ relaxProps: { purchase, payable, payOptions, offlineStatus, cashCardNum, cashCardPrice, ...rest } }) => {
    const shown = payable > 0 ? String(rest.payType) : '0';
    const isOpen = purchase.openGroupon === undefined && offlineStatus === 1 && purchase.giftCardType !== 1;
    const choose = async () => {
      await rest.saveSessionStorage('payment');
      msg.emit('router: goToNext', { routeName: 'PayDelivery' });
    };
    return (
      <>
        <View style={cards.card}>
          <FormSelect
            label="支付方式"
            selected={{ value: payOptions.find(({ id }) => id === shown)?.name }}
            iconVisible={isOpen}
            disabled={!isOpen}
            accessibilityLabel={AccessibilityLabel.ORDER_CONFIRM.DELIVERY}
            itemStyle={cards.row}
            onPress={() => void choose()}
          />
          {!purchase.storeBagsFlag && Number(purchase.goodsTotalPrice) > 0 && (
            <Tap
              label="使用福点"
              id={AccessibilityLabel.ORDER_CONFIRM.COUPON_CHOOSE}
              onPress={() => void rest.openCashCards()}
              style={[cards.line, cards.row]}
            >
              <Text>使用福点</Text>
              {cashCardNum > 0 && (
                <Text
                  style={[styles.tag, { color: theme.getThemeColor(), backgroundColor: `${theme.getThemeColor()}1A` }]}
                >
                  {cashCardNum}张可用
                </Text>
              )}
              <Text style={styles.value}>¥{addZero(cashCardPrice)}</Text>
              <Icon name="next" size={12} color={look.soft} />
            </Tap>
          )}
        </View>
        <AmountLines />
      </>
    );
  },
);

const AmountLines = Relax<OrderConfirmStore>()(
  {
    purchase: 'purchase',
    payable: payableQL,
    amounts: amountsQL,
    pointsPay: OrderUsePointDiscountQL,
    pointConfig: 'pointConfig',
    totalCommission: 'totalCommission',
  },
  ({ relaxProps: { purchase, payable, amounts, pointsPay, pointConfig, totalCommission } }) => {
    const { status, pointsUsageFlag } = pointConfig;
    const lines: [label: string, amount: string, isShown?: boolean][] = [
      ['商品金额', `¥${addZero(amounts.goodsTotalPrice)}`],
      ['活动优惠', `-¥${addZero(amounts.discountsTotalPrice)}`, Boolean(amounts.discountsTotalPrice)],
      ['积分抵扣', `-¥${addZero(pointsPay)}`, Number(status) === 1 && pointsUsageFlag === 0 && pointsPay !== 0],
      ['使用积分', String(purchase.totalBuyPoint ?? 0), pointsUsageFlag === 1],
      ['配送费用', `¥${addZero(amounts.totalDeliveryPrice)}`],
      ['预计返利', `¥${addZero(totalCommission)}`, Boolean(session.isDistributor) && totalCommission > 0],
    ];
    return (
      <View style={[cards.card, cards.padded, { gap: 10 }]}>
        <View style={cards.line}>
          <Text>应付金额</Text>
          <Text accessibilityLabel="应付金额" style={[styles.total, { color: theme.getThemeColor() }]}>
            ¥{addZero(payable)}
          </Text>
        </View>
        {lines.map(
          ([label, amount, isShown = true]) =>
            isShown && (
              <View key={label} style={cards.line}>
                <Text style={cards.soft}>{label}</Text>
                <Text style={{ fontSize: 12 }}>{amount}</Text>
              </View>
            ),
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  tag: { paddingHorizontal: 4, borderRadius: 2, fontSize: 10, lineHeight: 16 },
  value: { flex: 1, textAlign: 'right' },
  total: { fontSize: 16, fontWeight: 'bold' },
});
