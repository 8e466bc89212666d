import DateTimePicker from '@react-native-community/datetimepicker';
import { systemPicker } from './systemPicker';
import type { WheelProps } from './wheelProps';

/** The system's wheel for choosing a day. */
export const Wheel = (props: WheelProps) => (
  <DateTimePicker display="spinner" locale="zh-CN" {...systemPicker(props)} />
);
