import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../../api/records/coupons';
import { device } from '../../../../platform/device';
import { PopupLayer } from '../../../../uilib/components/popup-layer';
import { look } from '../../../look';
import { Text } from '../../../Text';
import { CouponCard } from '../../coupon/CouponCard';

interface CouponPopupProps {
  visible: boolean;
  coupons: readonly CouponInfoVO[];
  onTake: (coupon: CouponInfoVO) => unknown;
  onClose: () => void;
}

/** The coupons that can be taken for the goods on show. */
export const GoodsDetailCouponPopup = ({ visible, coupons, onTake, onClose }: CouponPopupProps) => (
  <PopupLayer visible={visible} title="领券" scroll onClose={onClose}>
    <View style={styles.list}>
      <Text style={{ fontWeight: '500' }}>可领取的优惠券</Text>
      {coupons.map((coupon) => (
        <CouponCard key={`${coupon.activityId}${coupon.couponId}`} coupon={coupon} onTake={onTake} />
      ))}
    </View>
  </PopupLayer>
);

const styles = StyleSheet.create({
  list: {
    padding: look.edge,
    paddingBottom: look.edge + device.insets.bottom,
    gap: look.gap,
    backgroundColor: look.ground,
  },
});
