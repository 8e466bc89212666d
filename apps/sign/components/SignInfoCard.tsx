import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { BrandBand, BrandPill } from '~/tykit/biz/points/BrandBand';
import { Text } from '~/tykit/Text';

interface SignInfoCardProps {
  signContinuousDays: number;
  changeLayer: () => void;
}

/** Today's date, and the number of days in a row with a sign-in. */
export function SignInfoCard({ signContinuousDays, changeLayer }: SignInfoCardProps) {
  const color = theme.getThemeTextColor();
  return (
    <BrandBand style={styles.band}>
      <View style={{ gap: 6 }}>
        <Text style={{ fontSize: 12, color }}>{formatBy(serverNow(), 'M月dd日')}</Text>
        <Text style={{ fontSize: 16, color }}>
          已连续签到 <Text style={[styles.days, { color }]}>{signContinuousDays}</Text> 天
        </Text>
      </View>
      <BrandPill label="积分规则" onPress={changeLayer} />
    </BrandBand>
  );
}

const styles = StyleSheet.create({
  band: {
    minHeight: 160,
    paddingTop: 10,
    paddingBottom: 94,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  days: { fontSize: 24, fontWeight: '700' },
});
