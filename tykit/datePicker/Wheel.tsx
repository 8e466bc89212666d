import DateTimePicker from '@react-native-community/datetimepicker';
import { systemPicker } from './systemPicker';
import type { WheelProps } from './wheelProps';

/** Turns to a day. */
export const Wheel = (props: WheelProps) => (
  <DateTimePicker display="spinner" locale="zh-CN" {...systemPicker(props)} />
);
