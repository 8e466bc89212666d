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
  /** What it does, for those who can't see it. It adds to what the key holds, or names what has no words. */
  label: string;
  /** The control's fixed id, by which interface tests find it. */
  id?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** Has nothing to do for now. Unlike a disabled key it keeps the focus of whoever has just pressed it. */
  rests?: boolean;
  /** How far around its edges a touch still counts. Touch areas should come to at least 40. */
  reach?: number;
  role?: AccessibilityRole;
  checked?: boolean;
  selected?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The control that this key belongs to, as `unsettled` knows it: its change goes on with the press. */
  part?: () => void;
  children?: ReactNode;
}

/** Where the added words lie. Android passes over what has no size. */
const words = { position: 'absolute', width: 1, height: 1 } as const;

/** A name that should come from the server may be missing. */
const wordsOf = (text = '') => text.split(/[\s,，]+/);

/** The words that a label adds to those in the key; nothing where it holds all of them itself, and names the key alone. */
function addedTo(content: string | undefined, label: string): string | undefined {
  const held = wordsOf(content).join('');
  if (wordsOf(label).join('').includes(held)) return undefined;
  return wordsOf(label)
    .filter((word) => !held.includes(word))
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
  // What holds several things has words of its own as a rule: guessed right, a card of a list is drawn only once.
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
