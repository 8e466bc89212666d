import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { unsettled } from './form/unsettled';
import { Reach } from './Reach';

interface TapProps {
  /**
   * What the control does, for screen readers. It is added to the text inside, or names a control without text. Words
   * that the text holds, too, are read only once if they are set apart by spaces.
   */
  label: string;
  /** The control's fixed id, by which interface tests find it. */
  id?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** Nothing to do for now. Unlike `disabled`, the control keeps the focus of the user who has just pressed it. */
  rests?: boolean;
  /** How far the touch area extends around the control. Touch areas should measure at least 40. */
  reach?: number;
  role?: AccessibilityRole;
  checked?: boolean;
  selected?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The control that this key belongs to, as `unsettled` knows it. A press continues that control's change. */
  part?: () => void;
  children?: ReactNode;
}

/** Holds the added words. Screen readers on Android skip views without a size. */
const words = { position: 'absolute', width: 1, height: 1 } as const;

/** The label may be missing: many come from the server. */
const wordsOf = (text = '') => text.split(/[\s,，]+/);

/** The label's words that the key's text lacks. Undefined if the label holds the whole text, and so replaces it. */
function addedTo(content: string | undefined, label: string): string | undefined {
  const text = wordsOf(content).join('');
  if (wordsOf(label).join('').includes(text)) return undefined;
  return wordsOf(label)
    .filter((word) => !text.includes(word))
    .join(' ');
}

/** Everything that can be pressed: one feel, a role and a label. */
export function Tap({
  label,
  id,
  disabled,
  rests,
  reach,
  role = 'button',
  checked,
  selected,
  style,
  children,
  part,
  onPress,
}: TapProps) {
  const key = useRef<View>(null);
  // Keys with several children mostly contain text: the right guess spares cards of a list a second render.
  const [added, setAdded] = useState(Array.isArray(children) ? '' : undefined);
  useLayoutEffect(() => setAdded(addedTo(key.current?.textContent, label)));
  const press = (event: GestureResponderEvent) => {
    if (rests) return;
    unsettled.end(part);
    onPress?.(event);
  };
  return (
    <Pressable
      ref={key}
      accessibilityLabel={added === undefined ? label : undefined}
      accessibilityRole={role}
      aria-disabled={disabled || rests}
      aria-checked={checked}
      accessibilityState={{ selected }}
      {...{ [role === 'button' ? 'aria-pressed' : 'aria-selected']: selected }}
      testID={id}
      disabled={rests ? undefined : disabled}
      hitSlop={reach}
      style={({ pressed }) => [style, pressed && { opacity: 0.8 }]}
      onPress={press}
    >
      <Reach by={reach} />
      {added ? <View role="img" accessibilityLabel={added} pointerEvents="none" style={words} /> : null}
      {children}
    </Pressable>
  );
}
