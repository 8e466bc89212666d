/*
 * Lists the sales of a period and shows their totals above. One answer supplies both: the list
 * takes its rows from `context.dataList`, while `onDataReached` copies the totals from the same
 * context into state, from where they reach the head. Days and months come from different
 * endpoints, but share all other list settings.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Performance } from '~/api/records/distribution';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { addZero, figure } from '~/core/util/format';
import { FitText } from '~/tykit/FitText';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { type Period, questionOf } from './period';

interface Totals {
  totalSaleAmount?: number;
  totalCommission?: number;
}

/** The sales of a period: the total, and the figures of each day or month. */
export function Figures({ period, distributionId }: { period: Period; distributionId?: string }) {
  // The totals start undefined, and `Head` leaves that case to `figure`. The parent gives this
  // component a new key with each choice of period, so the totals of the previous period are
  // dropped together with its list.
  const [totals, setTotals] = useState<Totals>();
  // `questionOf` turns the period into request fields: the last 7 days send `dateCycleEnum` '0'
  // with a null month and year, and the month tab adds nothing. `as const` keeps values such as
  // the data path as literal types when they are spread into the lists.
  const common = {
    params: { distributionId, ...questionOf(period) },
    dataPropsName: 'context.dataList',
    isPagination: false,
    isOrder: true,
    // A failed answer leaves the totals as they were.
    onDataReached: (answer: ApiResponse<Totals>) => succeeded(answer) && setTotals(answer.context),
    renderHeader: () => <Head totals={totals} />,
    renderLoading: () => <Loading />,
    renderEmpty: () => <TYEmpty emptyImg="receipt" desc="暂无销售业绩" marginTop={400} />,
  } as const;
  // The two branches differ in the field that names a row: `targetDate` for days, `targetMonth`
  // for months. It serves both as the row's key and as its first column, so the url, `keyProps`
  // and `renderRow` must be changed together.
  return period.tab === 'day' ? (
    <TyListView
      {...common}
      url="/distribution/performance/day"
      keyProps="targetDate"
      renderRow={(row) => <Row name={row.targetDate} {...row} />}
    />
  ) : (
    <TyListView
      {...common}
      url="/distribution/performance/month"
      keyProps="targetMonth"
      renderRow={(row) => <Row name={row.targetMonth} {...row} />}
    />
  );
}

function Head({ totals }: { totals?: Totals }) {
  const color = theme.getThemeTextColor();
  // `which` is limited to the fields of `Totals`, so a misspelt one fails to compile. The currency
  // sign is added inside the callback, as part of the text made from known totals.
  const total = (name: string, which: keyof Totals) => (
    <View style={styles.total}>
      <Text style={{ fontSize: 12, color }}>{name}</Text>
      <FitText style={[styles.amount, { color }]}>{figure(totals, (known) => `￥${addZero(known[which])}`)}</FitText>
    </View>
  );
  return (
    <>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band}>
        {total('销售额', 'totalSaleAmount')}
        {total('预估收益', 'totalCommission')}
      </LinearGradient>
      <View style={styles.row}>
        {['日期', '销售额', '预估收益'].map((name) => (
          <Text key={name} style={[styles.cell, { color: look.soft }]}>
            {name}
          </Text>
        ))}
      </View>
    </>
  );
}

/**
 * The name is passed separately because day and month rows keep it in different fields.
 */
function Row({ name, saleAmount, commission }: Performance & { name?: string }) {
  const color = theme.getThemeColor();
  return (
    <View style={styles.row}>
      <Text style={styles.cell}>{name}</Text>
      <FitText style={[styles.cell, { color }]}>￥{addZero(saleAmount)}</FitText>
      <FitText style={[styles.cell, { color }]}>￥{addZero(commission)}</FitText>
    </View>
  );
}

/**
 * The column titles and the data rows share `row` and `cell`. Each of the three cells takes an
 * equal third of the width, which keeps the columns aligned; a column added to one needs its
 * counterpart in the other.
 */
const styles = StyleSheet.create({
  band: { height: 84, flexDirection: 'row', alignItems: 'center' },
  total: { flex: 1, alignItems: 'center', gap: 6 },
  amount: { fontSize: 20, fontWeight: '600' },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  cell: { flex: 1, textAlign: 'center' },
});
