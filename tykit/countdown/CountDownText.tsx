import { useEffect, useRef, useState } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { useOwnErrand } from '../page/useOwnErrand';
import { Text } from '../Text';
import { countDownTo, type Moment, secondsUntil } from './countSeconds';
import { useServerClock } from './useServerClock';

interface CountDownTextProps<Parameter> extends TextProps {
  /** The end of the countdown, by the server's clock. */
  until?: Moment | null;
  /** Called once at the end. */
  overHandler?: () => void;
  showTimeDays?: boolean;
  timeStyle?: StyleProp<TextStyle>;
  /** `endHandle` is called with `parame` in the last minute, if the route `timerName` is in front. */
  timerName?: string;
  endHandle?: (parame: Parameter) => void;
  parame?: Parameter;
}

/** Seconds left when `endHandle` is called. */
const LAST_MINUTE = 59;

const two = (value: number) => String(Math.max(0, value)).padStart(2, '0');

/** "02天 01:00:00". Days are left out where there are none, or `withDays` is false. */
export function clock(seconds: number, withDays = false): string {
  const days = two(Math.floor(seconds / 86_400));
  const time = [Math.floor(seconds / 3_600) % 24, Math.floor(seconds / 60) % 60, seconds % 60].map(two).join(':');
  return withDays && days !== '00' ? `${days}天 ${time}` : time;
}

/** Counts down in one line of text, once a second. */
export function CountDownText<Parameter = object>({
  until,
  overHandler = noop,
  showTimeDays,
  timeStyle,
  timerName,
  endHandle = noop,
  parame = {} as Parameter,
  ...text
}: CountDownTextProps<Parameter>) {
  const [left, setLeft] = useState(() => secondsUntil(until));
  const latest = useRef({ overHandler, endHandle, parame, timerName });
  latest.current = { overHandler, endHandle, parame, timerName };

  const errand = useOwnErrand();
  const corrections = useServerClock();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a corrected clock restarts the countdown
  useEffect(() => {
    const seconds = secondsUntil(until);
    let isTold = seconds < LAST_MINUTE;
    const show = (rest: number) => {
      setLeft(rest);
      // On a busy phone a tick may skip the exact second.
      if (isTold || rest > LAST_MINUTE) return;
      isTold = true;
      const { timerName, endHandle, parame } = latest.current;
      if (rest > 0 && timerName === session.currentRouteName) endHandle(parame);
    };
    show(seconds);
    if (!until || !seconds) return;
    const tell = (rest: number) => {
      show(rest);
      if (!rest) latest.current.overHandler();
    };
    return countDownTo(until, tell, errand);
  }, [until, corrections]);

  return (
    <Text {...text}>
      <Text style={[{ color: '#fff', fontWeight: '700' }, timeStyle]}>{clock(left, showTimeDays)}</Text>
    </Text>
  );
}
