import { useEffect, useRef, useState } from 'react';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { countDownTo, type Moment, secondsUntil } from '~/tykit/countdown/countSeconds';
import { Text } from '~/tykit/Text';

const two = (value: number) => String(value).padStart(2, '0');

/** Hours and minutes. In the last hour minutes are rounded up, so that it doesn't read 00:00 before the end. */
function hoursAndMinutes(seconds: number): string {
  const rounded = seconds > 3_600 ? seconds : seconds + 59;
  return `${two(Math.floor(rounded / 3_600))}:${two(Math.floor(rounded / 60) % 60)}`;
}

interface CouponCountDownProps {
  /** The end, by the server's clock. */
  until: Moment;
  /** Called once at the end, or at once if the end has already passed. */
  onEnd?: () => void;
}

/** Shows how long a coupon can still be taken. */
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
