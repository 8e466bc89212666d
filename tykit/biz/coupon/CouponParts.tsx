import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../api/records/coupons';
import { theme } from '../../../core/theme';
import { look } from '../../look';
import { Text } from '../../Text';
import { CouponFaceValue } from './CouponFaceValue';
import { getCouponIconLinear } from './coupon';
import { GradientTag } from './GradientTag';
import { thresholdText, typeText } from './words';

/** The left end of a coupon's card: its worth and its threshold. */
export const CouponWorth = ({ coupon }: { coupon: CouponInfoVO }) => (
  <View style={[styles.worth, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
    <CouponFaceValue couponInfo={coupon} />
    <Text numberOfLines={1} style={styles.small}>
      {thresholdText(coupon)}
    </Text>
  </View>
);

/** A coupon's kind and its name, or what else stands beside that, on one line. */
export const CouponName = ({ coupon, text = coupon.couponName }: { coupon: CouponInfoVO; text?: string }) => (
  <View style={styles.line}>
    <GradientTag text={typeText(coupon)} labelBoxStyle={{ width: 58 }} linearColorStyle={getCouponIconLinear(coupon)} />
    <Text numberOfLines={1} style={styles.name}>
      {text?.trim()}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  worth: { width: 100, padding: 8, alignItems: 'center', justifyContent: 'center' },
  small: { fontSize: 10, color: look.soft },
  line: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontWeight: '500' },
});
