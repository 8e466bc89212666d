import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { countSeconds } from '../countdown/countSeconds';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { type ClickAction, tellFailure } from './useClickGuard';

interface SendButtonProps {
  text?: string;
  /** Seconds until the next code can be requested. */
  time?: number;
  disabled?: boolean;
  /** Returns false to stop the press, after it has told the user why. */
  clickValid?: () => boolean;
  onClick?: ClickAction;
  /** Ready again at once when the action's promise is rejected. */
  resetWhenError?: boolean;
  accessibilityLabel?: string;
  /** The border's style during the countdown. */
  disableBdColor?: StyleProp<ViewStyle>;
  btnStyle?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
}

/** Requests an SMS code, and then counts down until the next one may be requested. */
export function SendButton({
  text = '获取验证码',
  time = 60,
  disabled = false,
  clickValid,
  onClick = noop,
  resetWhenError,
  accessibilityLabel,
  disableBdColor,
  btnStyle,
  btnTextStyle,
}: SendButtonProps) {
  const [left, setLeft] = useState(0);
  const stop = useRef<() => void>(undefined);
  const tick = (seconds: number) => {
    setLeft(seconds);
    if (!seconds) stop.current = undefined;
  };
  useEffect(() => () => stop.current?.(), []);

  const press = async () => {
    if (stop.current || clickValid?.() === false) return;
    const counting = countSeconds(time, tick);
    stop.current = counting;
    setLeft(time);
    try {
      await onClick();
    } catch (failure) {
      if (resetWhenError && stop.current === counting) {
        counting();
        tick(0);
      }
      tellFailure(failure);
    }
  };

  const label = left && !disabled ? `${left}秒后重新获取` : text;
  const isResting = disabled || left > 0;
  return (
    <Tap
      label={label}
      id={accessibilityLabel}
      disabled={isResting}
      reach={5}
      onPress={press}
      style={[styles.button, btnStyle, isResting && [styles.resting, disableBdColor]]}
    >
      <Text style={[{ color: '#000000' }, btnTextStyle, isResting && { color: look.faint }]}>{label}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 32,
    marginLeft: 10,
    paddingHorizontal: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#000000',
    borderRadius: 16,
    backgroundColor: look.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
  resting: { borderColor: look.faint },
});
