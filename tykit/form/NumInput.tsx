import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { TextInput } from '../Text';
import { Fault } from './Fault';
import { unsettled } from './unsettled';

/** A tap or a typed number of the count stepper. */
export interface StepperEvent {
  type: 'add' | 'minus' | 'input';
  /** The count before the tap, or the typed one. */
  currentValue: number;
  /** The count that the stepper takes unless `handleValue` decides otherwise. */
  nextValue?: number;
}

/** The key that changed the count. A typed count has no direction. */
type Direction = 'add' | 'minus';

export interface NumInputProps {
  value?: number;
  min?: number;
  max?: number;
  /** The count can't be typed. */
  disableNumberInput?: boolean;
  disableAdd?: boolean;
  disableSubtraction?: boolean;
  /** An error text below the row. */
  error?: string;
  onChange?: (count: number) => void;
  /** Called `timeout` ms after the last change (a little later while typing), or when the typing is finished. */
  onDelayChange?: (count: number, direction?: Direction) => void;
  timeout?: number;
  /** Called when the plus key asked for a count, or a typed one exceeds `max`. `refused`: that count was not taken. */
  onAddClick?: (refused: boolean, count: number) => void;
  /** A rule of the owner: returns the count to take instead of `nextValue`. */
  handleValue?: (event: StepperEvent) => number | undefined;
  /**
   * True: the stepper holds the count until the owner passes another `value`. False: the owner holds it. The stepper
   * then only shows `value`, and asks for changes by `onChange`.
   */
  isComponentWillReceiveProps?: boolean;
  /** Prefix of the fixed ids of the three controls. */
  accessibilityLabel?: string;
}

/** The user may pause this long (ms) between two digits before the count is reported. */
const PAUSE = 600;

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
  /** The text in the input while the user types. */
  const [typed, setTyped] = useState<string>();

  /** The latest values for presses and timers, whose closures may come from an older render. */
  const now = useRef({
    count,
    value,
    reported: value,
    typed,
    onDelayChange,
    report: undefined as (() => void) | undefined,
  });
  // An owner who holds the count passes back what `onChange` has just told him. That is no change of his own.
  if (now.current.value !== value && now.current.count !== value) {
    // The owner has refused the typed number: show it no longer, and don't report it again.
    if (typed && Number(typed) === now.current.reported && !now.current.report) {
      now.current.typed = undefined;
      setTyped(undefined);
    }
    now.current.reported = value;
  }
  Object.assign(now.current, { count, value, onDelayChange });

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Calls `onDelayChange` after `wait` ms without a further change, or as soon as another control is pressed. */
  const settle = (next: number, direction: Direction | undefined, wait: number) => {
    clearTimeout(timer.current);
    now.current.report = () => {
      clearTimeout(timer.current);
      now.current.report = undefined;
      now.current.reported = next;
      now.current.onDelayChange(next, direction);
    };
    if (wait) timer.current = setTimeout(now.current.report, wait);
    else now.current.report();
  };

  const take = (next: number) => {
    if (next === now.current.count) return;
    now.current.count = next;
    setHeld({ value, count: next });
    onChange(next);
  };

  /** The count that results from a typed number. */
  const ruled = (digits: string) => {
    const number = Math.min(Math.max(Number(digits), min), max);
    const next = handleValue({ type: 'input', currentValue: number, nextValue: number }) ?? number;
    return next > max ? now.current.count : next;
  };
  const finishTyping = () => {
    const { typed: digits } = now.current;
    now.current.typed = undefined;
    setTyped(undefined);
    if (digits === undefined) return;
    if (Number(digits) > max) onAddClick(true, Number(digits));
    if (digits) take(ruled(digits));
    if (now.current.count !== now.current.reported) settle(now.current.count, undefined, 0);
  };
  const latest = useRef(noop);
  latest.current = () => {
    finishTyping();
    now.current.report?.();
  };
  const [finish] = useState(() => () => latest.current());
  // Also when the stepper is unmounted: a change that is still waiting must be reported.
  useEffect(() => finish, [finish]);

  const press = (type: 'add' | 'minus', step: 1 | -1) => {
    finishTyping();
    const currentValue = now.current.count;
    const nextValue = currentValue + step;
    const next = handleValue({ type, currentValue, nextValue }) ?? nextValue;
    const refused = next === currentValue || (type === 'add' && next > max);
    if (type === 'add') onAddClick(refused, next);
    if (refused) return;
    take(next);
    settle(next, type, timeout);
    unsettled.begin(finish);
  };
  const type = (text: string) => {
    const digits = text.replace(/\D/g, '');
    now.current.typed = digits;
    setTyped(digits);
    unsettled.begin(finish);
    clearTimeout(timer.current);
    now.current.report = undefined;
    // The first digits of a number may be no valid count yet. It is corrected when the typing is finished.
    if (!digits || ruled(digits) !== Number(digits)) return;
    take(Number(digits));
    if (Number(digits) !== now.current.reported) settle(Number(digits), undefined, Math.max(timeout, PAUSE));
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
          disabled={disableSubtraction}
          rests={count <= min}
          part={finish}
          onPress={() => press('minus', -1)}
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
          part={finish}
          onPress={() => press('add', 1)}
        />
      </View>
      {error ? <Fault text={error} style={[styles.error, { color: theme.getThemeColor() }]} /> : null}
    </View>
  );
}

interface KeyProps {
  icon: 'minus' | 'add';
  label: string;
  id?: string;
  disabled: boolean;
  /** Looks disabled, but can still be pressed. */
  pale?: boolean;
  rests?: boolean;
  part: () => void;
  onPress: () => void;
}

function Key({ icon, pale, ...tap }: KeyProps) {
  return (
    <Tap {...tap} reach={9} style={styles.key}>
      <Icon name={icon} size={12} color={tap.disabled || tap.rests || pale ? '#BCBCBC' : look.ink} />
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
  error: { marginTop: 4, textAlign: 'right' },
});
