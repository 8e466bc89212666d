import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { MonthGrid, WeekDays } from '~/tykit/calendar/MonthGrid';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { type CalendarDay, calendarOf } from './calendar';
import { _customerService } from './postpone';

/** The delivery dates of a periodic purchase. */
export default function ShippingCalendar({ route }: ScreenProps<'ShippingCalendar'>) {
  const { oid: tid = '', storeId, isReturn = false } = route.params;
  const scroll = useRef<ScrollView>(null);
  return (
    <LoadedPage title="配送日历" load={() => ask('GET /trade/buyCyclePlan/:tid', { tid })}>
      {(plans) => (
        <View style={{ flex: 1, backgroundColor: look.card }}>
          <WeekDays />
          <ScrollView ref={scroll} style={{ flex: 1 }}>
            {plans.length === 0 && <TYEmpty emptyImg="truck" desc="暂无配送计划" />}
            {calendarOf(plans).map((month) => {
              const isNext = month.days.some((day) => day?.isHighlight);
              return (
                <View
                  key={`${month.year} ${month.month}`}
                  onLayout={({ nativeEvent: { layout } }) => {
                    if (isNext) scroll.current?.scrollTo({ y: Math.max(0, layout.y - 20), animated: false });
                  }}
                >
                  <MonthGrid month={month} renderDay={(day) => <DayCell day={day} isReturn={isReturn} />} />
                </View>
              );
            })}
          </ScrollView>
          <SubmitBar text="申请顺延" disabled={isReturn} onClick={() => _customerService(storeId)} />
        </View>
      )}
    </LoadedPage>
  );
}

/** A day of the calendar. After a return there is no next delivery to mark. */
function DayCell({ day: { value, tip, color, isHighlight }, isReturn }: { day: CalendarDay; isReturn: boolean }) {
  const isNext = isHighlight && !isReturn;
  const textColor = { color: isNext ? '#FFFFFF' : color };
  return (
    <View style={styles.day}>
      {isNext && (
        <LinearGradient {...gradient(...theme.getLinearColor())} style={[StyleSheet.absoluteFill, styles.next]} />
      )}
      <Text style={textColor}>{value}</Text>
      {tip && <Text style={[styles.tip, textColor]}>{isReturn && tip === '待配送' ? '已售后' : tip}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  day: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  next: { margin: 2, borderRadius: 6 },
  tip: { fontSize: 10, lineHeight: 12 },
});
