import { StyleSheet, View } from 'react-native';
import type { RankingRequest, RankingVO } from '~/api/records/distribution';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { safeNameAndMobile } from '~/core/util/text';
import { Avatar } from '~/tykit/image/Avatar';
import { look } from '~/tykit/look';
import { type Drawing, Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';

export interface Measure extends RankingRequest {
  name: string;
  isMoney?: true;
}

const medals: readonly Drawing[] = ['gold', 'silver', 'bronze'];
const LAST_TOLD = 99;

interface RankRowProps {
  entry: RankingVO;
  /** The place in the list, from 1 on; absent for the customer's own row. */
  place?: number;
  measure?: Measure;
}

/** A distributor with his rank. */
export function RankRow({ entry: { img, name, ranking = '', ...values }, place = 0, measure }: RankRowProps) {
  const medal = medals[place - 1];
  const value = measure && (values[measure.type] ?? 0);
  return (
    <View style={styles.row}>
      <View>
        <Avatar src={img} size={40} />
        {medal && (
          <View style={[styles.badge, { backgroundColor: theme.getThemeColor() }]}>
            <Text style={styles.badgeText}>NO.{place}</Text>
          </View>
        )}
      </View>
      <View style={{ flex: 1, gap: 4 }}>
        <Text numberOfLines={1}>{safeNameAndMobile(name)}</Text>
        {measure && (
          <Text style={styles.soft}>
            {measure.name}{' '}
            <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>
              {measure.isMoney ? addZero(value) : value}
            </Text>
          </Text>
        )}
      </View>
      {medal ? (
        <Picture of={medal} size={32} />
      ) : !ranking ? (
        <Text style={styles.soft}>暂无排名</Text>
      ) : (
        <Text style={[styles.ranking, { color: place ? look.soft : '#FF1F1F' }]}>
          {Number(ranking) > LAST_TOLD ? `${LAST_TOLD}+` : ranking}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 64, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  badge: { position: 'absolute', bottom: -4, alignSelf: 'center', paddingHorizontal: 5, borderRadius: 7 },
  badgeText: { fontSize: 10, lineHeight: 14, color: look.card },
  soft: { fontSize: 12, color: look.soft },
  ranking: { minWidth: 32, textAlign: 'center', fontSize: 16, fontWeight: '600' },
});
