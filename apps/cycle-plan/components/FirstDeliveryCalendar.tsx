import { StyleSheet } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { MonthGrid, WeekDays } from '~/tykit/calendar/MonthGrid';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { calendarOf, type Day } from '../calendar';
import type { CyclePlanStore } from '../store';

/** Chooses the day of the first delivery, and shows the days of the following ones. */
export const FirstDeliveryCalendar = Relax<CyclePlanStore>()(
  [
    'draft',
    'tellLatest',
    'onToggleFirstDeliveryTimeModalClick',
    'onSelectedFirstDeliveryTimeClick',
    'onFirstDeliveryTimeModalResetClick',
    'onFirstDeliveryTimeModalOkClick',
    { isOpen: 'isFirstDeliveryTimeModal', proposal: 'tradeBuyCycleVO', earliest: 'initDeliveryDate' },
  ],
  ({ relaxProps: { isOpen, proposal, earliest, draft, tellLatest, ...store } }) => {
    if (!isOpen) return null;
    const press = ({ date, disabled, tip }: Day) => {
      if (!disabled) void store.onSelectedFirstDeliveryTimeClick(date);
      else if (tip) tellLatest();
    };
    return (
      <BottomPanel
        title="请选择日期"
        onClose={() => store.onToggleFirstDeliveryTimeModalClick(false)}
        footer={
          <ButtonPair
            other={{ text: '重置', onPress: store.onFirstDeliveryTimeModalResetClick }}
            main={{ text: '确认', onPress: store.onFirstDeliveryTimeModalOkClick }}
          />
        }
      >
        <WeekDays />
        {calendarOf(proposal, earliest, draft.plans).map((month) => (
          <MonthGrid
            key={`${month.year} ${month.month}`}
            month={month}
            renderDay={(day) => <DayCell day={day} onPress={() => press(day)} />}
          />
        ))}
      </BottomPanel>
    );
  },
);

function DayCell({ day: { value, date, disabled, tip }, onPress }: { day: Day; onPress: () => void }) {
  const onGradient = { color: theme.getThemeTextColor() };
  return (
    <Tap label={date} disabled={disabled && !tip} selected={tip === '首期'} onPress={onPress} style={styles.day}>
      {tip && (
        <LinearGradient {...gradient(...theme.getLinearColor())} style={[StyleSheet.absoluteFill, styles.marked]} />
      )}
      <Text style={tip ? onGradient : disabled && { color: look.pale }}>{value}</Text>
      {tip && <Text style={[styles.tip, onGradient]}>{tip}</Text>}
    </Tap>
  );
}

const styles = StyleSheet.create({
  day: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  marked: { margin: 2, borderRadius: 6 },
  tip: { fontSize: 10, lineHeight: 12 },
});
