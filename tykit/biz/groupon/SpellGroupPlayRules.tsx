import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

const steps = [
  ['01', '选择商品', '付款开团/参团'],
  ['02', '邀请并等待', '还有支付参团'],
  ['03', '达到人数', '顺利成团'],
] as const;

/** Explains how to buy in a group. */
export function SpellGroupPlayRules() {
  const color = theme.getThemeColor();
  return (
    <View style={styles.card}>
      <Text style={{ fontWeight: '600' }}>拼团玩法</Text>
      <View style={styles.steps}>
        <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.line} />
        {steps.map(([number, first, second]) => (
          <View key={number} style={{ width: 90, alignItems: 'center' }}>
            <Text style={{ fontSize: 18, lineHeight: 24, color }}>{number}</Text>
            <View style={[styles.dot, { backgroundColor: color }]} />
            <Text style={styles.words}>{first}</Text>
            <Text style={styles.words}>{second}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: look.edge,
    paddingVertical: 16,
    alignItems: 'center',
    gap: 8,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  steps: { width: 285, flexDirection: 'row', justifyContent: 'space-between' },
  /** The line runs through the middle of the dots. */
  line: { position: 'absolute', top: 28, left: 24, width: 238, height: 6, borderRadius: 3 },
  dot: { width: 14, height: 14, marginBottom: 6, borderRadius: 7, borderWidth: 3, borderColor: look.card },
  words: { fontSize: 10, lineHeight: 15, color: look.soft },
});
