import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../api/records/coupons';
import { serverNow } from '../../../api/serverClock';
import { msg } from '../../../core/msg';
import { theme } from '../../../core/theme';
import { formatDate } from '../../../core/util/date';
import { Submit } from '../../buttons/Submit';
import { KitLabel } from '../../labels/KitLabel';
import { look } from '../../look';
import { Text } from '../../Text';
import { CouponCountDown } from './CouponCountDown';
import { CouponFaceValue } from './CouponFaceValue';
import { getCouponIconLinear } from './coupon';
import { GradientTag } from './GradientTag';

/** What a coupon is good for, and what kind it is. */
const kinds = ['通用', '店铺', '运费'];
const faces = ['满减券', '折扣券', '运费券'];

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
      <View style={[styles.face, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
        <CouponFaceValue couponInfo={coupon} />
        <Text numberOfLines={1} style={styles.small}>
          {coupon.fullBuyType ? `满${coupon.fullBuyPrice}可用` : '无门槛'}
        </Text>
      </View>
      <View style={styles.words}>
        <View style={styles.row}>
          <GradientTag
            text={`${kinds[coupon.couponType ?? 0] ?? ''}${faces[coupon.couponMarketingType ?? 0] ?? ''}`}
            labelBoxStyle={{ width: 58 }}
            linearColorStyle={getCouponIconLinear(coupon)}
          />
          <Text numberOfLines={1} style={styles.name}>
            {coupon.couponName}
          </Text>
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
  face: { width: 100, padding: 8, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, minHeight: 96, padding: 10, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontWeight: '500' },
  small: { fontSize: 10, color: look.soft },
  state: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  button: { width: 76, height: 28 },
});
