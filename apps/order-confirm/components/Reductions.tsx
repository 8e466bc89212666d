import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import type { Question } from '~/tykit/biz/checkout/order/questions';
import { amountsQL } from '~/tykit/biz/checkout/order/state';
import { RetryRow } from '~/tykit/biz/checkout/views/RetryRow';
import { FormSelect } from '~/tykit/form/FormSelect';
import { unsettled } from '~/tykit/form/unsettled';
import { look } from '~/tykit/look';
import { Text, TextInput } from '~/tykit/Text';
import { OrderMaxPointDiscountQL, OrderMaxPointQL, takesPoints } from '../state';
import type { OrderConfirmStore } from '../store';

const offOr = (amount: number | null | undefined, usable: number, isPriced: boolean) => {
  if (!isPriced) return '--';
  if (amount) return `-¥${addZero(amount)}`;
  return usable ? `${usable}张可用` : '暂无可用';
};

/** The coupons and points that lower the price of the whole order. */
export const Reductions = Relax<OrderConfirmStore>()(
  [
    'purchase',
    'canUseCouponsCount',
    'canUseFreightCouponsCount',
    'pointConfig',
    'unanswered',
    'isPriced',
    'openCoupons',
    { amounts: amountsQL },
  ],
  ({ relaxProps: { purchase, amounts, pointConfig, unanswered, isPriced, openCoupons, ...counts } }) => {
    const isOpen = (question: Question) => unanswered.includes(question);
    // A pick-up card pays for everything.
    if (purchase.giftCardType === 1) return null;
    const takesCoupons = !isOpen('coupons');
    return (
      <View style={checkoutCards.card}>
        {!takesCoupons && <RetryRow label="优惠券" />}
        {takesCoupons && (
          <FormSelect
            label="优惠券"
            selected={{ value: offOr(amounts.couponTotal, counts.canUseCouponsCount, isPriced) }}
            textStyle={amounts.couponTotal ? { color: theme.getThemeColor() } : { color: look.soft }}
            itemStyle={checkoutCards.row}
            onPress={() => void openCoupons('UseCoupon')}
          />
        )}
        {takesCoupons && amounts.totalDeliveryPrice > 0 && (
          <FormSelect
            label="运费券"
            selected={{ value: offOr(amounts.freightCouponTotalPrice, counts.canUseFreightCouponsCount, isPriced) }}
            textStyle={amounts.freightCouponTotalPrice ? { color: theme.getThemeColor() } : { color: look.soft }}
            itemStyle={checkoutCards.row}
            onPress={() => void openCoupons('UseFreightCoupon')}
          />
        )}
        {isOpen('points') ? <RetryRow label="积分抵扣" /> : takesPoints(pointConfig) && <PointsRow />}
      </View>
    );
  },
);

/** The number of points to pay with. It takes effect when the buyer has finished typing. */
const PointsRow = Relax<OrderConfirmStore>()(
  ['integralInput', 'totalPoint', 'setUsePoint', { most: OrderMaxPointQL, worth: OrderMaxPointDiscountQL }],
  ({ relaxProps: { integralInput, totalPoint, most, worth, setUsePoint } }) => {
    const [typed, setTyped] = useState<string>();
    const latest = useRef(noop);
    latest.current = () => {
      if (typed !== undefined && typed !== integralInput) void setUsePoint(typed);
      setTyped(undefined);
    };
    // A number pad has no "done" key, so typing ends with the next tap on anything else.
    const [done] = useState(() => () => latest.current());
    const type = (text: string) => {
      setTyped(text);
      unsettled.begin(done);
    };
    return (
      <View style={[checkoutCards.line, checkoutCards.row]}>
        <View style={styles.label}>
          <Text>积分抵扣</Text>
          <Text style={checkoutCards.soft}>
            {most > 0 ? `共${totalPoint}，本单最多用${most}，抵¥${addZero(worth)}` : `共${totalPoint}，本单不可用`}
          </Text>
        </View>
        <TextInput
          accessibilityLabel="使用积分"
          keyboardType="number-pad"
          editable={most > 0}
          placeholder="0"
          value={typed ?? integralInput}
          onChangeText={type}
          onBlur={done}
          onSubmitEditing={done}
          style={styles.input}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  label: { flex: 1, paddingVertical: 8, gap: 2 },
  input: {
    width: 88,
    minHeight: 32,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: look.muted,
    textAlign: 'right',
  },
});
