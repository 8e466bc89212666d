import type { CouponInfoVO } from '~/api/records/coupons';
import { formatDay } from '~/core/util/date';
import { CouponFrame } from './CouponFrame';
import { CouponType } from './coupon';
import { namedScopeText, storeText, validityText } from './words';

interface CouponInfoCardProps {
  coupon: CouponInfoVO;
  /** The store's name, for coupons that don't name their store. */
  storeName?: string;
  onPress?: () => void;
}

/** A coupon that comes with a purchase, with its store, its goods and the days on which it is valid. */
export const CouponInfoCard = ({ coupon, storeName, onPress }: CouponInfoCardProps) => (
  <CouponFrame
    coupon={coupon}
    title={storeText(coupon, storeName)}
    scope={coupon.couponType === CouponType.FREIGHT ? undefined : namedScopeText(coupon)}
    validity={validityText(coupon, formatDay)}
    onPress={onPress}
  />
);
