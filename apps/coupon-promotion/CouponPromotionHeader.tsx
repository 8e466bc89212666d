import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { CouponTag } from '~/tykit/biz/coupon/CouponTag';
import { scopeText } from '~/tykit/biz/coupon/words';
import { Icon } from '~/tykit/Icon';
import { MoreFailed } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { CouponPromotionStore } from './store';
import { benefitText, periodText } from './words';

/** What the coupon takes off, when, and for which goods. */
export const CouponPromotionHeader = Relax<CouponPromotionStore>()(
  ['couponInfo', 'loadCoupon'],
  ({ relaxProps: { couponInfo, loadCoupon } }) => {
    if (couponInfo === null) return <MoreFailed onRetry={() => void loadCoupon()} />;
    // An empty band of the same height keeps the goods below from moving when the coupon appears.
    if (!couponInfo) return <View style={styles.band} />;
    const { platformFlag, storeName = '' } = couponInfo;
    const lines = [
      [periodText(couponInfo), '以下商品可使用优惠券'].filter(Boolean),
      [`限${scopeText(couponInfo)}`],
      [`限平台：${platformFlag === 1 ? '全平台可用' : storeName}`],
    ];
    return (
      <View style={[styles.band, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
        <Icon name="coupon" size={18} color={theme.getThemeColor()} />
        <View style={{ flex: 1, gap: 4 }}>
          {lines.map((parts) => (
            <View key={parts[0]} style={styles.line}>
              {parts.map((part) => (
                <Text key={part} style={{ fontSize: 12 }}>
                  {part}
                </Text>
              ))}
            </View>
          ))}
        </View>
        <CouponTag alphaBj text={benefitText(couponInfo)} />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  band: {
    minHeight: 76,
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
  },
  /** A text that doesn't fit beside the dates moves to the next line as a whole. */
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
});
