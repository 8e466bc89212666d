/*
 * Offers two fixed ranges and a picker of past months, and reports the choice through `onChange`.
 * It holds no state: what is highlighted follows from the `period` passed in. The two fixed chips
 * compare by identity, so the parent must pass the constants themselves, not equal copies.
 */
import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { Chip } from '~/tykit/buttons/Chip';
import { look } from '~/tykit/look';
import { Picker } from '~/tykit/pickers/Picker';
import { LAST_7_DAYS, LAST_30_DAYS, monthsBefore, type Period } from './period';

interface PeriodBarProps {
  period: Period;
  onChange: (period: Period) => void;
}

/** Chooses the period of the figures. */
export function PeriodBar({ period, onChange }: PeriodBarProps) {
  // The months are counted from the server's time, not the device's. In March 2025 they run from
  // "2025年2月" back to "2024年9月".
  const months = monthsBefore(serverNow());
  // This tests for the key `month`, which only a picked month has; the month tab carries that word
  // as its `tab` value and doesn't match.
  const chosen = 'month' in period ? period.month.value : undefined;
  // The picker returns just the label, but the request needs year and month as numbers, so the
  // option is looked up again. A value that matches none is ignored.
  const choose = (value: unknown) => {
    const month = months.find((option) => option.value === value);
    if (month) onChange({ tab: 'day', month });
  };
  return (
    <View style={styles.bar}>
      <Chip text="最近7天" isChosen={period === LAST_7_DAYS} onPress={() => onChange(LAST_7_DAYS)} />
      <Chip text="最近30天" isChosen={period === LAST_30_DAYS} onPress={() => onChange(LAST_30_DAYS)} />
      <Picker
        data={months.map(({ value }) => ({ value, label: value }))}
        value={chosen ? [chosen] : undefined}
        onChange={([value]) => choose(value)}
      >
        <Chip text={chosen ?? '选择月份'} isChosen={Boolean(chosen)} />
      </Picker>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { padding: look.edge, flexDirection: 'row', gap: look.gap, backgroundColor: look.card },
});
