import { StyleSheet, View } from 'react-native';
import { Price } from '~/tykit/biz/price/Price';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { IntervalPriceStep } from './steps';

/** The counts for which a step's price holds. */
function countsOf(steps: readonly IntervalPriceStep[], at: number): string {
  const [from = 0, next] = [steps[at]?.count, steps[at + 1]?.count];
  if (next === undefined) return `≥${from}`;
  return next - from > 1 ? `${from}-${next - 1}` : `${from}`;
}

/** Prices that fall with the count, side by side. */
export function StepTable({ steps, unit }: { steps: readonly IntervalPriceStep[]; unit: string }) {
  return (
    <View style={styles.table}>
      {steps.map(({ price, count }, at) => (
        <View key={count} style={styles.step}>
          <Price price={price} />
          <Text style={styles.counts}>{countsOf(steps, at) + unit}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: 8,
    rowGap: 8,
    borderRadius: look.radius,
    backgroundColor: look.ground,
  },
  step: { flexGrow: 1, flexBasis: '25%', alignItems: 'center', gap: 2 },
  counts: { fontSize: 12, color: look.soft },
});
