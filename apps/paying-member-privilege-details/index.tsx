import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import type { CustomerLevelRightsVO } from '~/api/records/membership';
import type { ScreenProps } from '~/core/routes';
import { formatDay } from '~/core/util/date';
import { isSameId } from '~/core/util/sameId';
import { parseJson } from '~/core/util/text';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { scopeText, validityText } from '~/tykit/biz/coupon/words';
import { HtmlView } from '~/tykit/html/HtmlView';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { platformConst } from '~/tykit/platformConst';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The coupons that belong to a benefit. */
function couponsOf({ rightsRule }: Partial<CustomerLevelRightsVO>): readonly CouponInfoVO[] {
  const { couponLists } = parseJson<{ couponLists?: CouponInfoVO[] }>(rightsRule) ?? {};
  return Array.isArray(couponLists) ? couponLists : [];
}

/** Explains the benefits of a paid membership. */
export default function PayingMemberPrivilegeDetails({ route }: ScreenProps<'PayingMemberPrivilegeDetails'>) {
  const { priceId = '', rightsId } = route.params;
  return (
    <LoadedPage title="会员中心" load={() => ask('GET /paymember/level/price/:priceId', { priceId })}>
      {({ customerLevelRightsVOS = [] }) => <Rights rights={customerLevelRightsVOS} first={rightsId} />}
    </LoadedPage>
  );
}

interface RightsProps {
  rights: readonly CustomerLevelRightsVO[];
  /** The benefit that is shown first. */
  first?: CustomerLevelRightsVO['rightsId'];
}

function Rights({ rights, first }: RightsProps) {
  const [rightsId, setRightsId] = useState(first);
  const strip = useRef<ScrollView>(null);
  const at = rights.findIndex((right) => isSameId(right.rightsId, rightsId));
  const begin = useRef(at).current;
  useEffect(() => {
    if (begin > 0) strip.current?.scrollTo({ x: (platformConst.screenWidth / 5) * begin, animated: true });
  }, [begin]);
  if (!rights.length) return <TYEmpty desc="暂无会员权益" />;
  const right = rights[at];
  const coupons = right ? couponsOf(right) : [];
  return (
    <>
      <ScrollView ref={strip} role="tablist" horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
        {rights.map((one, place) => {
          const { length } = couponsOf(one);
          const { rightsName = '会员权益' } = one;
          return (
            <Tap
              key={one.rightsId}
              label={rightsName}
              role="tab"
              selected={place === at}
              onPress={() => setRightsId(one.rightsId)}
              style={styles.right}
            >
              <TYImage src={one.rightsLogo} style={styles.logo} />
              {length > 0 && <Text style={styles.badge}>{length}张</Text>}
              <Text numberOfLines={2} style={[styles.name, place === at && styles.chosen]}>
                {rightsName}
              </Text>
              <View style={[styles.line, place === at && { backgroundColor: AMBER }]} />
            </Tap>
          );
        })}
      </ScrollView>
      <ScrollView style={{ backgroundColor: look.card }} contentContainerStyle={{ padding: look.edge, gap: look.edge }}>
        {right && (
          <>
            <Text style={styles.title}>{right.rightsName}</Text>
            <HtmlView html={right.rightsDescription} />
          </>
        )}
        {coupons.map((coupon, place) => (
          <CouponFrame
            key={place}
            coupon={coupon}
            scope={scopeText(coupon)}
            validity={validityText(coupon, formatDay)}
            style={{ backgroundColor: look.ground }}
          />
        ))}
      </ScrollView>
    </>
  );
}

const AMBER = '#D9A95B';

const styles = StyleSheet.create({
  strip: { flexGrow: 0, height: 114, paddingTop: look.edge },
  right: { width: 80, marginHorizontal: 6, alignItems: 'center', gap: 6 },
  logo: { width: 46, height: 46, borderRadius: 23, backgroundColor: look.card },
  badge: {
    position: 'absolute',
    top: 0,
    right: 4,
    paddingHorizontal: 5,
    borderRadius: 7,
    overflow: 'hidden',
    fontSize: 10,
    color: '#FFFFFF',
    backgroundColor: '#E0331F',
  },
  name: { fontSize: 12, textAlign: 'center', color: look.soft },
  chosen: { color: look.ink, fontWeight: '500' },
  line: { width: '27%', height: 3, borderRadius: 2 },
  title: { fontSize: 16, fontWeight: '600', textAlign: 'center' },
});
