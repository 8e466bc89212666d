import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { figure } from '~/core/util/format';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { evaluateCenterMain } from './counts';
import type { Kind } from './index';

const tabs = [
  ['待评价', 'queryGoodsTobeEvaluateNum'],
  ['待评店铺', 'queryStoreTobeEvaluateNum'],
  ['已评价', 'evaluateNum'],
] as const;

/** Tabs for the kinds of reviews, with their numbers. */
export function TabBar({ kind, onChange }: { kind: Kind; onChange: (kind: Kind) => void }) {
  const counts = evaluateCenterMain.use();
  const color = theme.getThemeColor();
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(([label, count], at) => {
        const isChosen = at === kind;
        return (
          <Tap
            key={label}
            label={label}
            role="tab"
            selected={isChosen}
            onPress={() => onChange(at as Kind)}
            style={styles.tab}
          >
            <Text style={[styles.count, isChosen && { color }]}>{figure(counts[count])}</Text>
            <Text style={[{ fontSize: 12 }, isChosen && { color }]}>{label}</Text>
            <View style={[styles.line, isChosen && { backgroundColor: color }]} />
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 60, flexDirection: 'row', backgroundColor: look.card },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
  count: { fontSize: 16, fontWeight: '600' },
  line: { position: 'absolute', bottom: 2, width: 24, height: 3, borderRadius: 2 },
});
