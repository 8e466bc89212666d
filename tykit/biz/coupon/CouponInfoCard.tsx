import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../api/records/coupons';
import { look } from '../../look';
import { Tap } from '../../Tap';
import { Text } from '../../Text';
import { _buildMaxDiscountLimit } from './buildMaxDiscountLimit';
import { CouponName, CouponWorth } from './CouponParts';
import { scopeText, storeText, typeText, validityText } from './words';

const FREIGHT = 2;

interface CouponInfoCardProps {
  coupon: CouponInfoVO;
  /** The store of a coupon that doesn't name its own. */
  storeName?: string;
  onPress?: () => void;
}

/** A coupon that comes with something else: where, for what and when it is good. */
export const CouponInfoCard = ({ coupon, storeName, onPress }: CouponInfoCardProps) => (
  <Tap label={coupon.couponName || typeText(coupon)} disabled={!onPress} onPress={onPress} style={styles.card}>
    <CouponWorth coupon={coupon} />
    <View style={styles.words}>
      <View style={{ flexDirection: 'row' }}>
        <CouponName coupon={coupon} text={storeText(coupon, storeName)} />
      </View>
      {coupon.couponType !== FREIGHT && (
        <Text numberOfLines={1} style={styles.small}>
          限{scopeText(coupon)}
        </Text>
      )}
      {_buildMaxDiscountLimit(coupon, { fontSize: 10 })}
      <Text numberOfLines={1} style={styles.small}>
        {validityText(coupon)}
      </Text>
    </View>
  </Tap>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  words: { flex: 1, padding: 10, gap: 6 },
  small: { fontSize: 10, color: look.soft },
});
