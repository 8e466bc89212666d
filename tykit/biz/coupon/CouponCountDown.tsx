import { useEffect, useRef, useState } from 'react';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { countDownTo, type Moment, secondsUntil } from '~/tykit/countdown/countSeconds';
import { Text } from '~/tykit/Text';

const two = (value: number) => String(value).padStart(2, '0');

/** Hours and minutes. The last hour is told by minutes that have begun, so that nothing reads 00:00 before its end. */
function hoursAndMinutes(seconds: number): string {
  const rounded = seconds > 3_600 ? seconds : seconds + 59;
  return `${two(Math.floor(rounded / 3_600))}:${two(Math.floor(rounded / 60) % 60)}`;
}

interface CouponCountDownProps {
  /** By the server's clock. */
  until: Moment;
  /** Runs once, when the time is up; at once when it was up before. */
  onEnd?: () => void;
}

/** How long a coupon can still be taken. */
export function CouponCountDown({ until, onEnd = noop }: CouponCountDownProps) {
  const [left, setLeft] = useState(() => secondsUntil(until));
  useEffect(() => {
    setLeft(secondsUntil(until));
    return countDownTo(until, setLeft);
  }, [until]);

  const atEnd = useRef(onEnd);
  atEnd.current = onEnd;
  const isOver = left === 0;
  useEffect(() => {
    if (isOver) atEnd.current();
  }, [isOver]);
  return <Text style={{ fontSize: 10, color: theme.getThemeColor() }}>{hoursAndMinutes(left)}</Text>;
}
