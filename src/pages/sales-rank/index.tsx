import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { ListNoMore } from '~/tykit/list/ListNoMore';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { type Measure, RankRow } from './RankRow';

const measures: readonly Measure[] = [
  { type: 'inviteCount', name: '邀新人数' },
  { type: 'inviteAvailableCount', name: '有效邀新' },
  { type: 'saleAmount', name: '销售额', isMoney: true },
  { type: 'commission', name: '预估收益', isMoney: true },
];

const DAY = 86_400_000;

/** The ranking of distributors for the last seven days. */
export default function SalesRank() {
  const [range] = useState(() => [7, 1].map((days) => formatDay(serverNow() - days * DAY)).join('~'));
  const [at, setAt] = useState(0);
  const measure = measures[at] ?? (measures[0] as Measure);
  const { type } = measure;
  const { standIn, context } = useLoaded(() => ask('POST /distributeRanking/sales/ranking', { body: { type } }), {
    question: type,
  });
  const { rankingVOList = [], distributionCustomerRankingVO: mine = {} } = context ?? {};
  const color = theme.getThemeTextColor();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="排行榜" />
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.banner}>
        <View style={{ flex: 1, gap: 8 }}>
          <Text style={{ fontSize: 20, fontWeight: '600', color }}>近一周数据排行</Text>
          <Text style={{ fontSize: 12, color }}>日期范围：{range}</Text>
        </View>
        <Picture of="trophy" size={80} />
      </LinearGradient>
      <LineTabs tabs={measures.map(({ name }) => name)} active={at} onChange={setAt} />
      {standIn ?? (
        <ScrollView key={at}>
          <View style={styles.own}>
            <Text style={styles.title}>我的排名</Text>
            <RankRow entry={mine} />
          </View>
          <View style={{ backgroundColor: look.card }}>
            {rankingVOList.map((entry, place) => (
              <RankRow key={entry.id ?? place} entry={entry} place={place + 1} measure={measure} />
            ))}
          </View>
          <ListNoMore />
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { height: 120, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  own: { marginVertical: look.gap, backgroundColor: look.card },
  title: { marginTop: look.edge, marginLeft: look.edge, fontSize: 16, fontWeight: '600' },
});
