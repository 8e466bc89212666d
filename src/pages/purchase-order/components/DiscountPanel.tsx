import { StyleSheet, View } from 'react-native';
import { addZero } from '~/core/util/format';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';
import { cartMain } from '../constant';
import { amountsOf } from '../rules/amounts';

/** The items that make up the footer's total. */
export function DiscountPanel({ onClose }: { onClose: () => void }) {
  const settlementPriceInfos = cartMain.use((state) => state.settlementPriceInfos);
  const preferentialAmount = cartMain.use((state) => state.preferentialAmount);
  const discountInfo = cartMain.use((state) => state.discountInfo);
  const { total, discount } = amountsOf({ settlementPriceInfos, preferentialAmount, discountInfo });
  const {
    sumActualDiscount,
    fetchedDiscount,
    waitFetchedDiscount,
    sumFreightActualDiscount,
    fetchedFreightDiscount,
    waitFetchedFreightDiscount,
  } = discountInfo ?? {};
  if (discount === 0) return null;
  return (
    <BottomPanel title="优惠明细" onClose={onClose} style={styles.panel}>
      <View>
        <Row label="商品总额" amount={total} isSum />
        <Row label="活动立减" amount={settlementPriceInfos.discountPrice} />
        <Row label="优惠券" amount={sumActualDiscount} />
        <Note fetched={fetchedDiscount} waiting={waitFetchedDiscount} />
        <Row label="运费券" amount={sumFreightActualDiscount} />
        <Note fetched={fetchedFreightDiscount} waiting={waitFetchedFreightDiscount} />
        <Row label="共优惠" amount={discount} />
      </View>
    </BottomPanel>
  );
}

function Row({ label, amount, isSum }: { label: string; amount?: number; isSum?: boolean }) {
  if (!amount && !isSum) return null;
  return (
    <View style={styles.row}>
      <Text>{label}</Text>
      <Text>{`${isSum ? '' : '-'}¥${addZero(amount)}`}</Text>
    </View>
  );
}

/** The part of the discount from the buyer's own coupons, and the part from coupons that the app takes for him. */
function Note({ fetched, waiting }: { fetched?: number; waiting?: number }) {
  return (
    <>
      {fetched ? <Text style={styles.note}>已领券 -¥{addZero(fetched)}</Text> : null}
      {waiting ? <Text style={styles.note}>预计本次帮您领券 -¥{addZero(waiting)}</Text> : null}
    </>
  );
}

const styles = StyleSheet.create({
  panel: { backgroundColor: look.card },
  row: { height: 34, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  note: { fontSize: 10, lineHeight: 16, color: look.soft, textAlign: 'right' },
});
