import { StyleSheet, View } from 'react-native';
import { sub } from '~/core/util/decimal';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { Price } from '../price/Price';
import type { BargainStatus } from './status';

interface BargainPriceLineProps {
  status?: BargainStatus;
  /** The largest possible price cut. */
  bargainPrice?: number;
  /** The price cut so far. */
  bargainedAmount?: number;
  linePrice?: number;
}

/** Shows on one line how much the price has been cut. */
export function BargainPriceLine({
  status,
  bargainPrice = 0,
  bargainedAmount = 0,
  linePrice = 0,
}: BargainPriceLineProps) {
  if (!status || status === 'lack') return null;
  const isNew = status === 'start';
  const goesOn = status === 'continue' || status === 'over';
  return (
    <View style={styles.line}>
      <Text style={styles.word}>{isNew ? '可砍' : '已砍'}</Text>
      <Price price={isNew ? bargainPrice : bargainedAmount} linePrice={isNew ? linePrice : 0} />
      {goesOn && (
        <>
          <Text style={styles.word}>{'\u00A0,\u00A0还差'}</Text>
          <Price price={sub(bargainPrice, bargainedAmount)} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  word: { fontSize: 12, color: look.soft },
});
