import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '~/tykit/Text';
import { type CouponFace, CouponMarketingType } from './coupon';

/** A line with the most that a discount coupon takes off. */
export function _buildMaxDiscountLimit(coupon: CouponFace, style?: StyleProp<TextStyle>) {
  if (coupon.couponMarketingType !== CouponMarketingType.DISCOUNT || !coupon.maxDiscountLimit) return null;
  return (
    <Text numberOfLines={1} style={[{ fontSize: 12, color: 'rgba(0, 0, 0, 0.4)' }, style]}>
      最高抵扣{coupon.maxDiscountLimit}元
    </Text>
  );
}
