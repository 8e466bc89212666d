import { ScrollView, StyleSheet, View } from 'react-native';
import type { NewcomerOffers } from '~/api/records/coupons';
import { formatDay } from '~/core/util/date';
import { CouponCount } from '~/tykit/biz/coupon/CouponCount';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { scopeText, validityText } from '~/tykit/biz/coupon/words';
import { Submit } from '~/tykit/buttons/Submit';
import type { ClickAction } from '~/tykit/buttons/useClickGuard';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface NewExclusivePartProps {
  coupons: NewcomerOffers['coupons'];
  isTaken: boolean;
  /** Lists the coupons below each other; otherwise side by side. */
  isInRows: boolean;
  /** Takes the whole pack. */
  onTake: ClickAction;
}

/** The pack of coupons that each new buyer can take once. */
export function NewExclusivePart({ coupons, isTaken, isInRows, onTake }: NewExclusivePartProps) {
  const cards = coupons.map((coupon, at) => (
    <CouponFrame
      key={coupon.couponId ?? at}
      coupon={coupon}
      scope={scopeText(coupon)}
      validity={validityText(coupon, formatDay)}
      end={<CouponCount of={coupon.totalCount} />}
      style={[styles.coupon, !isInRows && { width: 280 }]}
    />
  ));
  return (
    <View style={styles.part}>
      <Text style={styles.title}>新人券包</Text>
      {isInRows ? (
        cards
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: look.gap }}>
          {cards}
        </ScrollView>
      )}
      <Submit
        isLinear
        aotuFixed
        disabled={isTaken}
        text={isTaken ? '已领取' : '全部领取'}
        onClick={onTake}
        boxStyle={{ height: 44, borderRadius: 22 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  part: {
    marginHorizontal: look.edge,
    padding: look.edge,
    gap: look.gap,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  title: { fontSize: 16, fontWeight: '500' },
  coupon: { borderWidth: StyleSheet.hairlineWidth, borderColor: look.hairline },
});
