import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { pointsMoney } from '~/tykit/biz/checkout/amounts';
import { cards } from '~/tykit/cards';
import { Check } from '~/tykit/check/Check';
import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { Text, TextInput } from '~/tykit/Text';
import { OrderMaxPointQL, splitQL } from '../state';
import type { OrderDetailStore } from '../store';

const off = (amount: number | undefined, otherwise: string) => (amount ? `-¥${addZero(amount)}` : otherwise);
const tint = (amount: number | undefined) => ({ color: amount ? theme.getThemeColor() : look.soft });

/** The coupons, points and gift cards that lower the rest of a deposit sale. */
export const TailChoices = Relax<OrderDetailStore>()(
  [
    'detail',
    'isTailDue',
    'couponPageInfo',
    'canUseFreightCouponsLength',
    'pointConfig',
    'useCoupons',
    'useGiftCards',
    { split: splitQL },
  ],
  ({ relaxProps: { detail, isTailDue, couponPageInfo, pointConfig, split, ...store } }) => {
    if (!detail || !isTailDue) return null;
    const { couponTotalPrice, freightCouponTotalPrice } = couponPageInfo ?? {};
    const freightCoupons = store.canUseFreightCouponsLength;
    return (
      <View style={[cards.card, { padding: 0, gap: 0 }]}>
        <FormSelect
          label="优惠券"
          selected={{ value: off(couponTotalPrice, '选择优惠券') }}
          textStyle={tint(couponTotalPrice)}
          itemStyle={styles.row}
          onPress={() => void store.useCoupons()}
        />
        {Number(detail.tradePrice.deliveryPrice ?? 0) > 0 && (
          <FormSelect
            label="运费券"
            selected={{ value: off(freightCouponTotalPrice, freightCoupons ? `${freightCoupons}张可用` : '暂无可用') }}
            textStyle={tint(freightCouponTotalPrice)}
            itemStyle={styles.row}
            onPress={() => void store.useCoupons(true)}
          />
        )}
        {pointConfig.status === 1 && <PointsRow />}
        <FormSelect
          label="礼品卡"
          selected={{ value: off(split.deduction, '选择礼品卡') }}
          textStyle={tint(split.deduction)}
          itemStyle={styles.row}
          onPress={() => void store.useGiftCards()}
        />
      </View>
    );
  },
);

const PointsRow = Relax<OrderDetailStore>()(
  ['showPoint', 'usePoint', 'integralInput', 'totalPoint', 'changeSwitch', 'setUsePoint', { most: OrderMaxPointQL }],
  ({ relaxProps: { showPoint, usePoint, integralInput, totalPoint, most, changeSwitch, setUsePoint } }) => (
    <View style={[cards.line, styles.points]}>
      <Check label="使用积分" checked={showPoint} disable={!most} onCheck={changeSwitch} />
      <View style={{ flex: 1, gap: 2 }}>
        <Text>积分抵扣</Text>
        <Text style={cards.soft}>
          {most > 0
            ? `共${totalPoint}，本单最多用${most}，抵¥${addZero(pointsMoney(most))}`
            : `共${totalPoint}，本单不可用`}
        </Text>
      </View>
      {showPoint && (
        <>
          <TextInput
            accessibilityLabel="积分数量"
            keyboardType="number-pad"
            placeholder="0"
            value={integralInput}
            onChangeText={setUsePoint}
            style={styles.input}
          />
          <Text style={{ color: theme.getThemeColor() }}>{off(pointsMoney(usePoint), '')}</Text>
        </>
      )}
    </View>
  ),
);

const styles = StyleSheet.create({
  row: { minHeight: 44, borderBottomWidth: 0 },
  points: { minHeight: 52, paddingHorizontal: look.edge },
  input: {
    width: 72,
    height: 32,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: look.muted,
    textAlign: 'right',
  },
});
