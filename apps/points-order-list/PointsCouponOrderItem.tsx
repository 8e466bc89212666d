import { View } from 'react-native';
import type { PointsTradeVO } from '~/api/records/membership';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { CouponType } from '~/tykit/biz/coupon/coupon';
import { namedScopeText, validityText } from '~/tykit/biz/coupon/words';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { cards } from '~/tykit/cards';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

const states: Record<string, string> = {
  AUDIT: '待发货',
  DELIVERED_PART: '待发货',
  DELIVERED: '待收货',
  CONFIRMED: '已收货',
  COMPLETED: '已完成',
};

/** A coupon that was exchanged for points. */
export function PointsCouponOrderItem({ order }: { order: PointsTradeVO }) {
  const { tradeCouponItem: { couponInfoVO: coupon = {} } = {}, tradeState, tradePrice } = order;
  return (
    <View style={cards.card}>
      <View style={cards.line}>
        <Text>订单积分</Text>
        <PointsText points={tradePrice.points} size={16} />
        <Text style={{ flex: 1, textAlign: 'right', color: theme.getThemeColor() }}>
          {states[tradeState.flowState]}
        </Text>
      </View>
      <CouponFrame
        coupon={coupon}
        scope={coupon.couponType === CouponType.FREIGHT ? undefined : namedScopeText(coupon, (name) => `[${name}]`)}
        validity={`有效期：${validityText(coupon, formatDay)}`}
        style={{ backgroundColor: look.ground }}
      />
    </View>
  );
}
