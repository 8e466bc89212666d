import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Sheet } from '../modal/Sheet';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { useDateRequest } from './request';
import { Wheel } from './Wheel';

/** The date, or the nearest limit if it lies outside of the limits. */
function within({ date, minDate, maxDate }: { date: Date; minDate?: Date; maxDate?: Date }): Date {
  if (minDate && date < minDate) return minDate;
  return maxDate && date > maxDate ? maxDate : date;
}

/** The app's one date picker: a sheet from below, opened by `datePicker:show`. */
export function DatePicker() {
  const [open, setOpen] = useState<{ date: Date; minDate?: Date; maxDate?: Date; confirm: (date: Date) => void }>();
  useDateRequest(useCallback((request) => setOpen({ ...request, date: within(request) }), []));
  if (!open) return null;

  const close = () => setOpen(undefined);
  const confirm = () => {
    close();
    // In a browser the user can type dates outside the limits.
    open.confirm(within(open));
  };
  const button = { fontSize: 14, color: theme.getThemeColor() };
  return (
    <Sheet visible title="选择日期" onDismiss={close}>
      <View style={styles.bar}>
        <Tap label="取消" onPress={close} style={styles.button}>
          <Text style={button}>取消</Text>
        </Tap>
        <Tap label="确定" onPress={confirm} style={styles.button}>
          <Text style={button}>确定</Text>
        </Tap>
      </View>
      <Wheel {...open} onChange={(date) => setOpen({ ...open, date })} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
});
