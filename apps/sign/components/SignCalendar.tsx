import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { Submit } from '~/tykit/buttons/Submit';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { SignState } from '../index';
import { monthCells } from '../month';
import { bringsPoints, rewardsOf } from '../reward';

const WEEK = [...'一二三四五六日'].map((day) => `周${day}`);

/** This month's calendar with the days of sign-ins, and the button for today. */
export function SignCalendar({ state, sign }: { state: SignState; sign: () => unknown }) {
  const rewards = rewardsOf(state);
  const color = theme.getThemeColor();
  return (
    <View style={styles.box}>
      <Text style={styles.month}>{formatBy(serverNow(), 'yyyy年M月')}</Text>
      <Text style={{ textAlign: 'center', color }}>
        {rewards.length > 0 && '今日签到可以获得'}
        {rewards.map(([amount, unit]) => (
          <Text key={unit} style={{ color }}>
            <Text style={[styles.amount, { color }]}>{` ${amount} `}</Text>
            {unit}
          </Text>
        ))}
      </Text>
      <View style={styles.grid}>
        {WEEK.map((name) => (
          <View key={name} style={styles.cell}>
            <Text style={styles.soft}>{name}</Text>
          </View>
        ))}
        {monthCells(serverNow()).map((day, at) => (
          <View key={at} style={styles.cell}>
            {day !== undefined && <Day day={day} state={state} />}
          </View>
        ))}
      </View>
      {state.signFlag ? (
        <View style={[styles.done, { backgroundColor: `${color}14` }]}>
          <Text style={{ color }}>已签到</Text>
        </View>
      ) : (
        <Submit isLinear aotuFixed text="立即签到" onClick={sign} boxStyle={styles.button} />
      )}
    </View>
  );
}

function Day({ day, state }: { day: number; state: SignState }) {
  if (!state.dayNumArr.includes(day))
    return (
      <View style={[styles.day, { backgroundColor: '#FFF3EB' }]}>
        <Icon name="coin" size={14} color="#F3C9A5" />
        <Text style={styles.soft}>{String(day).padStart(2, '0')}</Text>
      </View>
    );
  const color = theme.getThemeTextColor();
  return (
    <View aria-label={`${day}日已签`} accessible style={styles.day}>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={StyleSheet.absoluteFill} />
      {bringsPoints(state) && <Text style={[styles.points, { color }]}>+{state.signPoint}</Text>}
      <Text style={[styles.signed, { color }]}>已签</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginTop: -84,
    marginHorizontal: look.edge,
    padding: look.edge,
    gap: 10,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  month: { fontSize: 16, fontWeight: '600', textAlign: 'center' },
  amount: { fontSize: 20, fontWeight: '700' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%`, padding: 3, alignItems: 'center' },
  day: {
    alignSelf: 'stretch',
    aspectRatio: 1,
    borderRadius: 6,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Small line heights, so that both lines fit into the cells of a small phone.
  points: { fontSize: 12, lineHeight: 14, fontWeight: '600' },
  signed: { fontSize: 10, lineHeight: 12 },
  soft: { fontSize: 10, color: look.soft },
  button: { height: 44, borderRadius: 22 },
  done: { height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
