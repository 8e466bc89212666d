import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { toFixed2 } from '~/core/util/format';
import { FitText } from '~/tykit/FitText';
import { Text } from '~/tykit/Text';
import { FormerPrice } from './FormerPrice';

type Amount = number | string | null;

interface PriceProps {
  /** In yuan. "--" stands for a price that is not known yet. */
  price?: Amount;
  /** The price holds for larger quantities only, and is marked "起" (from). */
  isFrom?: boolean;
  /** The part that is paid in points. */
  buyPoint?: Amount;
  /** The former price, struck through. */
  linePrice?: Amount;
  /** Goods of a mark-up purchase. */
  isPreferential?: boolean;
  /** Stands after the price. */
  renderMarketingDesc?: ReactNode;
  boxStyle?: StyleProp<ViewStyle>;
  /** Style of the whole yuan. */
  bigPriceStyle?: StyleProp<TextStyle>;
  /** Style of the currency sign and the cents. */
  priceStyle?: StyleProp<TextStyle>;
  /** Style of the number of points. */
  pointStyle?: StyleProp<TextStyle>;
  /** Applied last, to every part. */
  color?: StyleProp<TextStyle>;
}

/** The price of goods: money, points, or both. */
export function Price({ buyPoint, linePrice, isPreferential, color, ...props }: PriceProps) {
  const isKnown = props.price !== undefined && props.price !== null;
  const [yuan = '', cents = ''] = toFixed2(props.price ?? 0).split('.');
  const points = Number(buyPoint) ? String(buyPoint) : '';
  const hasMoney = !points || Number(yuan) !== 0 || Number(cents) !== 0;
  const small = [styles.small, { color: theme.getThemeColor() }];
  const big = [small, styles.big];
  return (
    <View style={[styles.row, props.boxStyle]}>
      <FitText style={small}>
        {isPreferential && <Text style={[small, { fontSize: 12 }, color]}>换购价 </Text>}
        {points && <Text style={[big, props.pointStyle, color]}>{points}</Text>}
        {points && <Text style={[small, color]}>{hasMoney ? '积分 +' : '积分'}</Text>}
        {hasMoney && (
          <>
            <Text style={[small, props.priceStyle, color]}>{points ? '¥' : '￥'}</Text>
            <Text style={[big, props.bigPriceStyle, color]}>{isKnown ? yuan : '--'}</Text>
            {isKnown && <Text style={[small, props.priceStyle, color]}>.{cents}</Text>}
            {props.isFrom && <Text style={[small, color]}> 起</Text>}
          </>
        )}
      </FitText>
      {props.renderMarketingDesc}
      <FormerPrice price={linePrice} style={{ marginLeft: 4 }} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline' },
  small: { fontSize: 10 },
  big: { fontSize: 16, fontWeight: 'bold' },
});
