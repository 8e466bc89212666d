import { StyleSheet, View } from 'react-native';
import type { PointsCouponVO } from '~/api/records/membership';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { namedScopeText, validityText } from '~/tykit/biz/coupon/words';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { chooseCoupon } from '../actions';

const percentTaken = ({ exchangeCount = 0, totalCount = 0 }: PointsCouponVO): number =>
  totalCount ? Math.round((exchangeCount / totalCount) * 100) : 0;

/** A coupon that can be had for points. */
export function PointsCouponItem({ pointCoupon }: { pointCoupon: PointsCouponVO }) {
  const { points, sellOutFlag } = pointCoupon;
  return (
    <PointsCouponFace
      pointCoupon={pointCoupon}
      style={{ marginHorizontal: look.edge, marginTop: look.gap }}
      control={
        <>
          {sellOutFlag ? (
            <Text style={styles.small}>已抢光</Text>
          ) : (
            <Text style={styles.small}>
              已抢
              <Text style={[styles.small, { color: theme.getThemeColor() }]}>{` ${percentTaken(pointCoupon)}%`}</Text>
            </Text>
          )}
          <PointsText points={points} />
          {!sellOutFlag && (
            <Submit
              isLinear
              text="立即兑换"
              onClick={() => chooseCoupon(pointCoupon)}
              boxStyle={styles.button}
              btnTextStyle={{ fontSize: 12 }}
            />
          )}
        </>
      }
    />
  );
}

type FaceProps = Pick<Parameters<typeof CouponFrame>[0], 'control' | 'style'> & { pointCoupon: PointsCouponVO };

/** The coupon without its price. */
export const PointsCouponFace = ({ pointCoupon: { couponInfoVO = {} }, ...frame }: FaceProps) => (
  <CouponFrame
    {...frame}
    coupon={couponInfoVO}
    scope={namedScopeText(couponInfoVO, (name) => `[${name}]`)}
    validity={validityText(couponInfoVO, formatDay)}
  />
);

/** The price in points, above the button. */
export const Cost = ({ points }: Pick<PointsCouponVO, 'points'>) => (
  <View style={styles.cost}>
    <Text>消耗 </Text>
    <PointsText points={points} size={18} />
  </View>
);

const styles = StyleSheet.create({
  small: { fontSize: 10, color: look.soft },
  button: { width: 76, height: 28 },
  cost: { marginTop: 16, flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center' },
});
