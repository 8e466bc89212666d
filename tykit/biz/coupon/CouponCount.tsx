import { theme } from '~/core/theme';
import { Text } from '~/tykit/Text';

/** How many pieces of a coupon are given at once, if more than one. */
export const CouponCount = ({ of = 1 }: { of?: number }) =>
  of > 1 ? <Text style={{ color: theme.getThemeColor() }}>×{of}</Text> : null;
