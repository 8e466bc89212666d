import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CouponInfoVO } from '~/api/records/coupons';
import { serverNow } from '~/api/serverClock';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { CouponCountDown } from './CouponCountDown';
import { CouponFrame } from './CouponFrame';
import { openCouponGoods } from './open';

const ends = new WeakMap<CouponInfoVO, number>();
/** The end of an offer, computed once for each record: the server sends only the time left, counted from its answer. */
function endOf(coupon: CouponInfoVO): number {
  const end = ends.get(coupon) ?? serverNow() + (coupon.activityCountDown ?? 0);
  ends.set(coupon, end);
  return end;
}

interface CouponCardProps {
  coupon: CouponInfoVO;
  /** Called when the buyer takes the coupon. */
  onTake: (coupon: CouponInfoVO) => unknown;
  /** Called once when the offer ends. Until it is replaced, the card itself shows that the offer is over. */
  onEnd?: (coupon: CouponInfoVO) => void;
  /** The goods that the coupon is for, if that has to be shown. */
  scope?: string;
  /** Text of the button that takes the coupon. */
  takeText?: string;
  /** Shown above the button while the coupon can be taken, for instance the share already taken. */
  state?: ReactNode;
  /** Called on a press on the card beside its button. */
  onPress?: () => void;
}

/** A coupon that can be taken. Once taken, its button opens the goods that it is for. */
export function CouponCard({ coupon, onTake, onEnd, takeText = '立即领取', state, ...frame }: CouponCardProps) {
  const [ended, setEnded] = useState<CouponInfoVO>();
  const { hasFetched, leftFlag } = coupon;
  const isOver = ended === coupon;
  const canTake = !hasFetched && Boolean(leftFlag) && !isOver;
  const isEnding = canTake && Boolean(coupon.activityWillEnd);
  const end = () => {
    setEnded(coupon);
    onEnd?.(coupon);
  };
  const buttonText = () => {
    if (hasFetched) return coupon.couponStarted ? '立即使用' : '可用商品';
    return canTake ? takeText : '领取';
  };
  const stateText = () => {
    if (hasFetched) return '已领取';
    if (isEnding) return '即将结束 ';
    return isOver ? '已结束' : '已抢光';
  };
  return (
    <CouponFrame
      {...frame}
      coupon={coupon}
      control={
        <>
          {canTake && !isEnding ? (
            state
          ) : (
            <Text style={styles.small}>
              {stateText()}
              {isEnding && coupon.activityCountDown !== undefined && (
                <CouponCountDown until={endOf(coupon)} onEnd={end} />
              )}
            </Text>
          )}
          <Submit
            isLinear
            text={buttonText()}
            disabled={!hasFetched && !canTake}
            onClick={() => (hasFetched ? openCouponGoods(coupon) : onTake(coupon))}
            boxStyle={styles.button}
            btnStyle={{ paddingHorizontal: 4 }}
            btnTextStyle={{ fontSize: 12 }}
          />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  small: { fontSize: 10, color: look.soft },
  button: { width: 76, height: 28 },
});
