import { StyleSheet, View } from 'react-native';
import type { CouponLabelVO } from '~/api/records/discovery';
import { CouponTag } from '~/tykit/biz/coupon/CouponTag';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { DetailRow } from './DetailRow';

const SHOWN = 3;

/** The row with short names of the coupons that can be taken for the goods. */
export function GoodsDetailCouponEntry({ labels, onPress }: { labels: readonly CouponLabelVO[]; onPress: () => void }) {
  if (!labels.length) return null;
  return (
    <DetailRow label="领券" onPress={onPress}>
      <View style={styles.line}>
        {labels.slice(0, SHOWN).map(({ couponDesc = '' }, at) => (
          <CouponTag key={at} text={couponDesc} />
        ))}
        {labels.length >= SHOWN && <LinearGradient {...fade} style={styles.fade} />}
      </View>
    </DetailRow>
  );
}

const fade = gradient('rgba(255, 255, 255, 0)', '#FFFFFF');

const styles = StyleSheet.create({
  line: { flexDirection: 'row', overflow: 'hidden' },
  fade: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 20 },
});
