import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RegisterCoupons } from '~/core/events/login';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { Submit } from '~/tykit/buttons/Submit';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';
import { CouponCount } from './CouponCount';
import { CouponFrame } from './CouponFrame';
import { validityText } from './words';

interface RegisterCouponProps {
  /** The event that brings the coupons: those for registering, or those that a store gives to its visitors. */
  event?: 'registerCouponVisible' | 'enterStoreCouponVisible';
}

/** Shows coupons that the user has just received, over the whole screen. */
export function RegisterCoupon({ event = 'registerCouponVisible' }: RegisterCouponProps) {
  const [gift, setGift] = useState<RegisterCoupons>();
  const close = () => setGift(undefined);
  useEffect(() => msg.on(event, setGift), [event]);
  if (!gift) return null;
  const seeCoupons = () => {
    close();
    msg.emit('router: goToNext', { routeName: 'MyCoupon' });
  };
  const title = gift.title || (gift.isStoreModel ? '店铺优惠券' : '新人专享优惠券');
  const onTheme = { color: theme.getThemeTextColor() };
  return (
    <Layer title={title} onBack={close} style={styles.mask}>
      <View style={styles.card}>
        <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.head}>
          <View style={{ flex: 1 }}>
            <Text style={[styles.title, onTheme]}>{title}</Text>
            {gift.desc ? <Text style={[styles.desc, onTheme]}>{gift.desc}</Text> : null}
          </View>
          <Picture of="gift" size={64} />
        </LinearGradient>
        <ScrollView style={styles.list} contentContainerStyle={{ gap: look.gap }}>
          {gift.couponList.map((coupon, at) => (
            <CouponFrame
              key={coupon.couponId ?? at}
              coupon={coupon}
              validity={validityText(coupon, formatDay)}
              end={<CouponCount of={coupon.totalCount} />}
              style={styles.coupon}
            />
          ))}
        </ScrollView>
        {gift.isShowButton && (
          <Submit text="查看我的优惠券" isLinear aotuFixed boxStyle={styles.button} onClick={seeCoupons} />
        )}
      </View>
      <RoundClose onPress={close} />
    </Layer>
  );
}

const styles = StyleSheet.create({
  mask: { zIndex: 500, backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  card: { width: '82%', maxWidth: 340, borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  head: { padding: 16, flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 20, fontWeight: '600' },
  desc: { marginTop: 4, fontSize: 12 },
  list: { maxHeight: 264, margin: look.edge },
  coupon: { borderWidth: StyleSheet.hairlineWidth, borderColor: look.hairline },
  button: { width: 'auto', height: 44, borderRadius: 22, margin: look.edge, marginTop: 0 },
});
