import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { BrandPill } from '~/tykit/biz/points/BrandBand';
import { wayToNext } from '~/tykit/biz/points/levels';
import type { Levels } from '~/tykit/biz/points/loadLevels';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { ProgressBar } from '~/tykit/progress/ProgressBar';
import { Text } from '~/tykit/Text';

/** The bar's percentage while the server has not yet given a level that is reached. */
const NEARLY = 99;

interface GrowthValueCardProps {
  levels: Levels;
  changeLayer: () => void;
}

/** The customer's growth, and what is missing for the next level. */
export function GrowthValueCard({ levels, changeLayer }: GrowthValueCardProps) {
  const { mine, next, growth, need } = levels;
  const percent = need > 0 ? (growth / (next?.growthValue ?? growth)) * 100 : NEARLY;
  const color = theme.getThemeTextColor();
  const small = { fontSize: 12, color };
  return (
    <LinearGradient colors={theme.getLinearColor()} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.card}>
      <View style={styles.line}>
        <Text style={{ color }}>当前成长值</Text>
        <BrandPill label="成长值规则" onPress={changeLayer} />
      </View>
      <Text style={[styles.growth, { color }]}>{growth}</Text>
      <ProgressBar
        percent={percent}
        style={{ backgroundColor: 'rgba(255, 255, 255, 0.3)' }}
        barStyle={{ backgroundColor: '#FFFFFF', borderColor: '#FFFFFF' }}
      />
      <View style={styles.line}>
        <Text style={small}>当前等级 {mine.customerLevelName}</Text>
        <Text style={small}>{wayToNext(levels)}</Text>
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 160,
    margin: look.edge,
    padding: 16,
    borderRadius: look.radius,
    justifyContent: 'space-between',
    gap: 4,
  },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: look.gap,
  },
  growth: { fontSize: 32, fontWeight: '700' },
});
