import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { noop } from '../../core/state/store';
import { theme } from '../../core/theme';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text, TextInput } from '../Text';

/** A tap or a typed number of the count stepper. */
export interface StepperEvent {
  type: 'add' | 'minus' | 'input';
  /** The count before the tap, or the typed one. */
  currentValue: number;
  /** What the stepper would take by itself. */
  nextValue?: number;
}

/** Which key settled the count. A typed one has no direction. */
type Direction = 'add' | 'minus';

export interface NumInputProps {
  value?: number;
  min?: number;
  max?: number;
  /** The count can't be typed. */
  disableNumberInput?: boolean;
  disableAdd?: boolean;
  disableSubtraction?: boolean;
  /** Stands under the row. */
  error?: string;
  onChange?: (count: number) => void;
  /** The count has not changed for `timeout` milliseconds, or its typing is finished. */
  onDelayChange?: (count: number, direction?: Direction) => void;
  timeout?: number;
  /** A count was asked for with the plus key, or a larger one typed than there is. Refused: it was not taken. */
  onAddClick?: (refused: boolean, count: number) => void;
  /** A rule of the owner's: gives the count to take instead of `nextValue`. */
  handleValue?: (event: StepperEvent) => number | undefined;
  /**
   * True: the stepper holds the count, until the owner gives another `value`. False: the owner holds it; `value` is
   * what is shown, and `onChange` tells the owner what it should become.
   */
  isComponentWillReceiveProps?: boolean;
  /** Begins the fixed ids of its three controls. */
  accessibilityLabel?: string;
}

/** A whole number between a minus and a plus key. */
export function NumInput({
  value = 0,
  min = 0,
  max = 99_999,
  disableNumberInput = false,
  disableAdd = false,
  disableSubtraction = false,
  error,
  onChange = noop,
  onDelayChange = noop,
  timeout = 200,
  onAddClick = noop,
  handleValue = noop,
  isComponentWillReceiveProps = true,
  accessibilityLabel,
}: NumInputProps) {
  const [held, setHeld] = useState({ value, count: value });
  if (held.value !== value) setHeld({ value, count: value });
  const count = isComponentWillReceiveProps ? held.count : value;
  /** What stands in the input while it is typed in. */
  const [typed, setTyped] = useState<string>();
  const beforeTyping = useRef(count);

  const settled = useRef(onDelayChange);
  settled.current = onDelayChange;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const settle = (next: number, direction?: Direction, wait = timeout) => {
    clearTimeout(timer.current);
    if (!wait) return onDelayChange(next, direction);
    // Runs to its end also when the stepper has left the screen: the change was made.
    timer.current = setTimeout(() => settled.current(next, direction), wait);
  };

  const take = (next: number) => {
    if (next === count) return;
    setHeld({ value, count: next });
    onChange(next);
  };

  const press = (type: 'add' | 'minus', nextValue: number) => {
    const next = handleValue({ type, currentValue: count, nextValue }) ?? nextValue;
    const refused = next === count || (type === 'add' && next > max);
    if (type === 'add') onAddClick(refused, next);
    if (refused) return;
    take(next);
    settle(next, type);
  };

  /** The count that a typed number turns into. */
  const ruled = (digits: string) => {
    const number = Math.min(Math.max(Number(digits), min), max);
    const next = handleValue({ type: 'input', currentValue: number, nextValue: number }) ?? number;
    return next > max ? count : next;
  };
  const type = (text: string) => {
    const digits = text.replace(/\D/g, '');
    if (typed === undefined) beforeTyping.current = count;
    setTyped(digits);
    // The beginning of a number may be no count yet: it is corrected when the typing is finished.
    if (digits && ruled(digits) === Number(digits)) take(Number(digits));
  };
  const finish = () => {
    setTyped(undefined);
    if (!typed) return;
    if (Number(typed) > max) onAddClick(true, Number(typed));
    const next = ruled(typed);
    take(next);
    if (next !== beforeTyping.current) settle(next, undefined, 0);
  };

  const text = typed ?? String(count);
  const id = (part: string) => accessibilityLabel && `${accessibilityLabel}-${part}`;
  return (
    <View>
      <View style={styles.row}>
        <Key
          icon="minus"
          label="减少数量"
          id={id('minus')}
          disabled={disableSubtraction || count <= min}
          onPress={() => press('minus', count - 1)}
        />
        <TextInput
          accessibilityLabel="数量"
          testID={id('input')}
          style={[styles.number, text.length > 4 && { width: 40 }]}
          keyboardType="number-pad"
          selectTextOnFocus
          editable={!disableNumberInput}
          value={text}
          onChangeText={type}
          onBlur={finish}
        />
        <Key
          icon="add"
          label="增加数量"
          id={id('add')}
          disabled={disableAdd}
          pale={count >= max}
          onPress={() => press('add', count + 1)}
        />
      </View>
      {error ? <Text style={[styles.error, { color: theme.getThemeColor() }]}>{error}</Text> : null}
    </View>
  );
}

interface KeyProps {
  icon: 'minus' | 'add';
  label: string;
  id?: string;
  disabled: boolean;
  /** Looks disabled, but answers a press. */
  pale?: boolean;
  onPress: () => void;
}

function Key({ icon, label, id, disabled, pale, onPress }: KeyProps) {
  return (
    <Tap label={label} id={id} disabled={disabled} reach={9} onPress={onPress} style={styles.key}>
      <Icon name={icon} size={12} color={disabled || pale ? '#BCBCBC' : look.ink} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', height: 22 },
  key: {
    width: 22,
    height: 22,
    borderRadius: 11,
    backgroundColor: look.muted,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { width: 30, height: 22, fontSize: 12, textAlign: 'center' },
  error: { marginTop: 4, fontSize: 12, textAlign: 'right' },
});
