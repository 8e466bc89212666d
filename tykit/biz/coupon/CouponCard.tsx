import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../api/records/coupons';
import { serverNow } from '../../../api/serverClock';
import { msg } from '../../../core/msg';
import { formatDate } from '../../../core/util/date';
import { Submit } from '../../buttons/Submit';
import { KitLabel } from '../../labels/KitLabel';
import { look } from '../../look';
import { Text } from '../../Text';
import { CouponCountDown } from './CouponCountDown';
import { CouponName, CouponWorth } from './CouponParts';

const open = ({ couponId = '', activityId }: CouponInfoVO) =>
  msg.emit('router: goToNext', { routeName: 'CouponPromotion', couponId, activityId });

interface CouponCardProps {
  coupon: CouponInfoVO;
  /** Takes the coupon for the buyer. */
  onTake: (coupon: CouponInfoVO) => unknown;
}

/** A coupon that can be taken, or that leads to its goods once it is. */
export function CouponCard({ coupon, onTake }: CouponCardProps) {
  const { hasFetched, leftFlag, activityWillEnd, activityCountDown = 0 } = coupon;
  const canTake = !hasFetched && Boolean(leftFlag);
  const isEnding = canTake && Boolean(activityWillEnd);
  const action = hasFetched ? (coupon.couponStarted ? '立即使用' : '可用商品') : canTake ? '立即领取' : '领取';
  return (
    <View style={styles.card}>
      <CouponWorth coupon={coupon} />
      <View style={styles.words}>
        <View style={styles.row}>
          <CouponName coupon={coupon} />
          {coupon.couponWillEnd && <KitLabel name="即将过期" />}
        </View>
        <Text style={styles.small}>{validity(coupon)}</Text>
        <View style={[styles.row, { marginTop: 'auto' }]}>
          <View style={styles.state}>
            <Text style={styles.small}>
              {isEnding ? '即将结束 ' : hasFetched ? '已领取' : leftFlag ? '' : '已抢光'}
            </Text>
            {isEnding && <CouponCountDown until={serverNow() + activityCountDown} />}
          </View>
          <Submit
            isLinear
            text={action}
            disabled={!hasFetched && !canTake}
            onClick={() => (hasFetched ? open(coupon) : onTake(coupon))}
            boxStyle={styles.button}
            btnTextStyle={{ fontSize: 12 }}
          />
        </View>
      </View>
    </View>
  );
}

function validity({ rangeDayType, effectiveDays, couponStartTime, couponEndTime }: CouponInfoVO): string {
  if (rangeDayType === 1) return `领取后${effectiveDays}天内有效`;
  return couponStartTime && couponEndTime ? `${formatDate(couponStartTime)} 至 ${formatDate(couponEndTime)}` : '';
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  words: { flex: 1, minHeight: 96, padding: 10, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center' },
  small: { fontSize: 10, color: look.soft },
  state: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  button: { width: 76, height: 28 },
});
