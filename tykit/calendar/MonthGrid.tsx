import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '../look';
import { Text } from '../Text';
import type { Month } from './months';

const WEEK = ['日', '一', '二', '三', '四', '五', '六'];

/** The names of the weekdays, above the months. */
export const WeekDays = () => (
  <View style={styles.days}>
    {WEEK.map((day) => (
      <View key={day} style={[styles.day, styles.name]}>
        <Text style={{ color: look.soft }}>{day}</Text>
      </View>
    ))}
  </View>
);

interface MonthGridProps<Day> {
  month: Month<Day>;
  /** Draws the cell of a day. */
  renderDay: (day: Day) => ReactNode;
}

/** A month as a grid of weeks. */
export const MonthGrid = <Day,>({ month: { year, month, days }, renderDay }: MonthGridProps<Day>) => (
  <View>
    <Text style={styles.month}>{`${year}年${month}月`}</Text>
    <View style={styles.days}>
      {days.map((day, at) => (
        <View key={at} style={styles.day}>
          {day !== undefined && renderDay(day)}
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  month: { paddingVertical: 8, fontWeight: '500', textAlign: 'center' },
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  day: { width: `${100 / 7}%`, height: 44 },
  name: { height: 24, alignItems: 'center' },
});
