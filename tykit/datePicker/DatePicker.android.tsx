import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useCallback } from 'react';
import { useDateRequest } from './request';

/** The app's one date picker: the system's dialog, opened by `datePicker:show`. */
export function DatePicker() {
  useDateRequest(
    useCallback(({ date, minDate, maxDate, confirm }) => {
      DateTimePickerAndroid.open({
        mode: 'date',
        value: date,
        minimumDate: minDate,
        maximumDate: maxDate,
        onValueChange: (_event, chosen) => confirm(new Date(chosen.getFullYear(), chosen.getMonth(), chosen.getDate())),
      });
    }, []),
  );
  return null;
}
