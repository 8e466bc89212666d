import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../api/records/coupons';
import { theme } from '../../../core/theme';
import { look } from '../../look';
import { Text } from '../../Text';
import { CouponFaceValue } from './CouponFaceValue';
import { getCouponIconLinear } from './coupon';
import { GradientTag } from './GradientTag';

/** What a coupon is good for, and what kind it is. */
const kinds = ['通用', '店铺', '运费'];
const faces = ['满减券', '折扣券', '运费券'];

/** The left end of a coupon's card: its worth and its threshold. */
export const CouponWorth = ({ coupon }: { coupon: CouponInfoVO }) => (
  <View style={[styles.worth, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
    <CouponFaceValue couponInfo={coupon} />
    <Text numberOfLines={1} style={styles.small}>
      {coupon.fullBuyType ? `满${coupon.fullBuyPrice}可用` : '无门槛'}
    </Text>
  </View>
);

/** A coupon's kind and its name, on one line. */
export const CouponName = ({ coupon }: { coupon: CouponInfoVO }) => (
  <View style={styles.line}>
    <GradientTag
      text={`${kinds[coupon.couponType ?? 0] ?? ''}${faces[coupon.couponMarketingType ?? 0] ?? ''}`}
      labelBoxStyle={{ width: 58 }}
      linearColorStyle={getCouponIconLinear(coupon)}
    />
    <Text numberOfLines={1} style={styles.name}>
      {coupon.couponName?.trim()}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  worth: { width: 100, padding: 8, alignItems: 'center', justifyContent: 'center' },
  small: { fontSize: 10, color: look.soft },
  line: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontWeight: '500' },
});
