import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useCallback } from 'react';
import { useDateRequest } from './request';
import { systemPicker } from './systemPicker';

/** The app's one date picker: the system's dialog, opened by `datePicker:show`. */
export function DatePicker() {
  useDateRequest(
    useCallback((request) => DateTimePickerAndroid.open(systemPicker({ ...request, onChange: request.confirm })), []),
  );
  return null;
}
