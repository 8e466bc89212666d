import { calendarAt, dayAt } from '~/core/util/date';
import type { WheelProps } from './wheelProps';

const onPhone = (time: Date): Date => {
  const { year, month, day } = calendarAt(time);
  return new Date(year, month - 1, day);
};

/**
 * The system's picker works in the phone's time zone, the mall in its own. This converts between them, so that the same
 * calendar day is shown and returned.
 */
export const systemPicker = ({ date, minDate, maxDate, onChange }: WheelProps) => ({
  mode: 'date' as const,
  value: onPhone(date),
  minimumDate: minDate && onPhone(minDate),
  maximumDate: maxDate && onPhone(maxDate),
  onValueChange: (_event: unknown, chosen: Date) =>
    onChange(dayAt(chosen.getFullYear(), chosen.getMonth() + 1, chosen.getDate())),
});
