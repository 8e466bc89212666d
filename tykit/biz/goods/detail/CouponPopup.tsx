import type { CouponInfoVO } from '~/api/records/coupons';
import { CouponCard } from '~/tykit/biz/coupon/CouponCard';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';

interface CouponPopupProps {
  visible: boolean;
  coupons: readonly CouponInfoVO[];
  onTake: (coupon: CouponInfoVO) => unknown;
  onClose: () => void;
}

/** The panel with the coupons that can be taken for the displayed goods. */
export const GoodsDetailCouponPopup = ({ visible, coupons, onTake, onClose }: CouponPopupProps) => (
  <BottomPanel visible={visible} title="领券" onClose={onClose}>
    <Text style={{ fontWeight: '500' }}>可领取的优惠券</Text>
    {coupons.map((coupon) => (
      <CouponCard key={`${coupon.activityId}${coupon.couponId}`} coupon={coupon} onTake={onTake} />
    ))}
  </BottomPanel>
);
