import { useEffect, useState } from 'react';
import { theme } from '../../../core/theme';
import { countDownTo, secondsUntil } from '../../countdown/countSeconds';
import { Text } from '../../Text';

const two = (value: number) => String(value).padStart(2, '0');

/** Hours and minutes. The last hour is told by minutes that have begun, so that nothing reads 00:00 before its end. */
export function hoursAndMinutes(seconds: number): string {
  const rounded = seconds > 3_600 ? seconds : seconds + 59;
  return `${two(Math.floor(rounded / 3_600))}:${two(Math.floor(rounded / 60) % 60)}`;
}

/** How long a coupon can still be taken. */
export function CouponCountDown({ until }: { until: number }) {
  const [end] = useState(until);
  const [left, setLeft] = useState(() => secondsUntil(end));
  useEffect(() => countDownTo(end, setLeft), [end]);
  return <Text style={{ fontSize: 10, color: theme.getThemeColor() }}>{hoursAndMinutes(left)}</Text>;
}
