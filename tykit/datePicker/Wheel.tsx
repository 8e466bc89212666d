import DateTimePicker from '@react-native-community/datetimepicker';
import type { WheelProps } from './wheelProps';

/** Turns to a day. */
export function Wheel({ date, minDate, maxDate, onChange }: WheelProps) {
  return (
    <DateTimePicker
      mode="date"
      display="spinner"
      locale="zh-CN"
      value={date}
      minimumDate={minDate}
      maximumDate={maxDate}
      onValueChange={(_event, chosen) => onChange(chosen)}
    />
  );
}
