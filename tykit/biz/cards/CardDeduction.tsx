import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Shown below a chosen card: the amount that it pays of the order, and a link to the goods that it covers. */
export function CardDeduction({ amount, onGoods }: { amount: number; onGoods: () => void }) {
  const color = theme.getThemeColor();
  return (
    <View style={styles.strip}>
      <Text style={{ fontSize: 12 }}>
        预计本单最多可抵扣<Text style={{ color }}>{amount}</Text>元
      </Text>
      <Tap label="查看本单可用商品" reach={12} onPress={onGoods}>
        <Text style={{ fontSize: 12, color }}>查看本单可用商品 ›</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    marginTop: 4,
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    borderRadius: look.radius,
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: look.card,
  },
});
