import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';
import { cartMain } from '../constant';

/** Tells above the footer why the ticked goods can't be ordered. */
export function OrderBlockTips() {
  const wrong = cartMain.use((state) => Object.keys(state.validateGoodsTipObj).length);
  const isShort = cartMain.use(
    ({ pointsAvailable, settlementPriceInfos }) =>
      pointsAvailable !== undefined && pointsAvailable < settlementPriceInfos.totalBuyPoint,
  );
  return (
    <>
      {wrong > 0 && <Strip text={`有${wrong}种商品不符合下单条件，无法下单`} />}
      {isShort && <Strip text="积分不足，无法下单" />}
    </>
  );
}

const Strip = ({ text }: { text: string }) => (
  <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.strip}>
    <Text style={styles.text}>{text}</Text>
  </LinearGradient>
);

const styles = StyleSheet.create({
  strip: { height: 30, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 12, color: '#FFFFFF' },
});
