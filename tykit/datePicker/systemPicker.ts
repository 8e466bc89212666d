import { calendarAt, dayAt } from '~/core/util/date';
import type { WheelProps } from './wheelProps';

const onPhone = (time: Date): Date => {
  const { year, month, day } = calendarAt(time);
  return new Date(year, month - 1, day);
};

/** A system's picker knows only the phone's own days: it shows, and gives back, the one that is called like the mall's. */
export const systemPicker = ({ date, minDate, maxDate, onChange }: WheelProps) => ({
  mode: 'date' as const,
  value: onPhone(date),
  minimumDate: minDate && onPhone(minDate),
  maximumDate: maxDate && onPhone(maxDate),
  onValueChange: (_event: unknown, chosen: Date) =>
    onChange(dayAt(chosen.getFullYear(), chosen.getMonth() + 1, chosen.getDate())),
});
