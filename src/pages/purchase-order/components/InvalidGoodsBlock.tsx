import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onEmptyInvalidGoodsClick } from '../actions/lines';
import { cartMain } from '../constant';
import { InvalidSkuItem } from './SkuItem';

/** Goods that can't be bought any more. */
export function InvalidGoodsBlock() {
  const goods = cartMain.use((state) => state.invalidGoodsList);
  if (!goods.length) return null;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>失效商品</Text>
        <Tap label="清空失效商品" reach={12} onPress={() => void onEmptyInvalidGoodsClick()}>
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>清空失效商品</Text>
        </Tap>
      </View>
      {goods.map((line) => (
        <InvalidSkuItem key={line.goodsInfoId} line={line} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  title: { fontSize: 15, fontWeight: '500' },
});
