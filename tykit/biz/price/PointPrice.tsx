import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { toFixed2 } from '~/core/util/format';
import { FitText } from '~/tykit/FitText';
import { Text } from '~/tykit/Text';

interface PointPriceProps {
  /** In yuan. */
  price?: number | string | null;
  buyPoint?: number | string | null;
}

/** A price in points and the cash that goes with them, or in cash alone. */
export function PointPrice({ price, buyPoint }: PointPriceProps) {
  const isKnown = price !== undefined && price !== null;
  const [yuan, cents] = toFixed2(price ?? 0).split('.');
  const points = Number(buyPoint) ? buyPoint : undefined;
  const hasMoney = !points || Number(price) > 0;
  const small = [styles.small, { color: theme.getThemeColor() }];
  const big = [small, { fontSize: 16 }];
  return (
    <FitText style={small}>
      {points && (
        <>
          <Text style={big}>{points}</Text>
          {`积分 ${hasMoney ? '+' : ''}`}
        </>
      )}
      {hasMoney && (
        <>
          ￥<Text style={big}>{isKnown ? yuan : '--'}</Text>
          {isKnown && `.${cents}`}
        </>
      )}
    </FitText>
  );
}

const styles = StyleSheet.create({ small: { fontSize: 10, fontWeight: 'bold' } });
