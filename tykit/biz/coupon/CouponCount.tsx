import { theme } from '~/core/theme';
import { Text } from '~/tykit/Text';

/** How many of a coupon are given at once, where it is more than one. */
export const CouponCount = ({ of = 1 }: { of?: number }) =>
  of > 1 ? <Text style={{ color: theme.getThemeColor() }}>×{of}</Text> : null;
