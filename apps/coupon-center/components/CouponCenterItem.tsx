import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '~/api/records/coupons';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { toDate } from '~/core/util/date';
import { CouponCard } from '~/tykit/biz/coupon/CouponCard';
import { scopeText } from '~/tykit/biz/coupon/words';
import { look } from '~/tykit/look';
import { ProgressRing } from '~/tykit/progress/ProgressRing';
import { Text } from '~/tykit/Text';
import type { CouponMark } from '../store';

interface CouponCenterItemProps {
  coupon: CouponInfoVO;
  mark?: CouponMark;
  fetchCoupon: (coupon: CouponInfoVO) => unknown;
  countOver: (coupon: CouponInfoVO) => void;
}

/** Whether a coupon that was just taken is already valid. */
const hasStarted = ({ rangeDayType, couponStartTime }: CouponInfoVO): boolean =>
  rangeDayType === 1 || (couponStartTime !== undefined && toDate(couponStartTime).getTime() < serverNow());

/** An offer of the coupon centre. It disappears when its time runs out. */
export function CouponCenterItem({ coupon, mark, fetchCoupon, countOver }: CouponCenterItemProps) {
  if (mark?.countOver) return null;
  const { couponId = '', activityId, couponCodeId = mark?.couponCodeId } = coupon;
  const shown = mark?.hasFetched ? { ...coupon, hasFetched: true, couponStarted: hasStarted(coupon) } : coupon;
  return (
    <View style={styles.item}>
      <CouponCard
        coupon={shown}
        scope={scopeText(coupon)}
        takeText="领取"
        state={<Taken percent={Math.round(100 * (coupon.fetchPercent ?? 0))} />}
        onTake={fetchCoupon}
        onEnd={countOver}
        onPress={() =>
          msg.emit('router: goToNext', { routeName: 'MyCouponDetail', couponId, activityId, couponCodeId })
        }
      />
    </View>
  );
}

/** The share of an offer that has been taken. */
const Taken = ({ percent }: { percent: number }) => (
  <View style={styles.ring}>
    <ProgressRing toValue={percent} style={styles.drawing} />
    <Text style={styles.small}>已抢</Text>
    <Text style={[styles.small, { color: theme.getThemeColor() }]}>{percent}%</Text>
  </View>
);

const styles = StyleSheet.create({
  item: { paddingHorizontal: look.edge, paddingBottom: look.gap },
  ring: { width: 76, height: 44, alignItems: 'center', justifyContent: 'center' },
  // The ring fills only half the width of its drawing.
  drawing: { position: 'absolute', top: -22, left: -6 },
  small: { fontSize: 10, lineHeight: 12, color: look.soft },
});
