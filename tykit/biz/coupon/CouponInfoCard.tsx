import type { CouponInfoVO } from '~/api/records/coupons';
import { formatDay } from '~/core/util/date';
import { CouponFrame } from './CouponFrame';
import { CouponType } from './coupon';
import { namedScopeText, storeText, validityText } from './words';

interface CouponInfoCardProps {
  coupon: CouponInfoVO;
  /** The store of a coupon that doesn't name its own. */
  storeName?: string;
  onPress?: () => void;
}

/** A coupon that a purchase brings, in a list: where, for what and on which days it is good. */
export const CouponInfoCard = ({ coupon, storeName, onPress }: CouponInfoCardProps) => (
  <CouponFrame
    coupon={coupon}
    title={storeText(coupon, storeName)}
    scope={coupon.couponType === CouponType.FREIGHT ? undefined : namedScopeText(coupon)}
    validity={validityText(coupon, formatDay)}
    onPress={onPress}
  />
);
