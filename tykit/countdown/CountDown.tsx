import { Fragment, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextProps, type TextStyle, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { useOwnErrand } from '../page/useOwnErrand';
import { Text } from '../Text';
import { countDownTo, type Moment, secondsUntil } from './countSeconds';
import { useServerClock } from './useServerClock';

interface CountDownProps extends Pick<TextProps, 'allowFontScaling' | 'numberOfLines'> {
  /** The end of the countdown, by the server's clock. */
  until?: Moment | null;
  /** Shows days and hours, instead of more than 24 hours. */
  showTimeDays?: boolean;
  /** Both are called once at the end. If no time is left at the start, they are not called. */
  overHandler?: () => void;
  endHandle?: () => void;
  /** Each number in a box of its own. */
  styleFlag?: boolean;
  timeStyle?: {
    timeItemStyle?: StyleProp<ViewStyle>;
    time_text?: StyleProp<TextStyle>;
    unitStyele?: StyleProp<TextStyle>;
  };
  /** Units in words, for a countdown inside a sentence. */
  prelistFlag?: boolean;
  timeTextStyle?: StyleProp<TextStyle>;
}

const two = (value: number) => String(value).padStart(2, '0');

/** The numbers from left to right, each with its unit or separator. */
function partsOf(seconds: number, withDays?: boolean, inWords?: boolean): [string, string][] {
  const days = withDays ? Math.floor(seconds / 86_400) : 0;
  const hours = Math.floor(seconds / 3_600) - days * 24;
  const [hour, minute, second] = inWords ? ['时', '分', '秒'] : [':', ':', ''];
  const time: [string, string][] = [
    [two(hours), hour],
    [two(Math.floor(seconds / 60) % 60), minute],
    [two(seconds % 60), second],
  ];
  return days ? [[String(days), '天'], ...time] : time;
}

/** Shows the time left, updated every second. */
export function CountDown({
  until,
  showTimeDays,
  overHandler = noop,
  endHandle = noop,
  styleFlag,
  timeStyle,
  prelistFlag,
  timeTextStyle,
  ...text
}: CountDownProps) {
  const [left, setLeft] = useState(() => secondsUntil(until));
  const atEnd = useRef(noop);
  atEnd.current = () => {
    overHandler();
    endHandle();
  };
  const errand = useOwnErrand();
  const clock = useServerClock();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a corrected clock restarts the countdown
  useEffect(() => {
    const seconds = secondsUntil(until);
    setLeft(seconds);
    if (!until || !seconds) return;
    const tell = (rest: number) => {
      setLeft(rest);
      if (!rest) atEnd.current();
    };
    return countDownTo(until, tell, errand);
  }, [until, clock]);

  const parts = partsOf(left, showTimeDays, prelistFlag);
  if (!styleFlag) {
    return (
      <Text {...text} style={[styles.line, { color: theme.getThemeColor() }, timeTextStyle]}>
        {parts.flat().join('')}
      </Text>
    );
  }
  return (
    <View accessible accessibilityRole="timer" accessibilityLabel={parts.flat().join('')} style={styles.row}>
      {parts.map(([figure, unit], at) => (
        <Fragment key={at}>
          <View style={[styles.box, { backgroundColor: theme.getThemeColor() }, timeStyle?.timeItemStyle]}>
            <Text {...text} style={[styles.figure, { color: theme.getThemeTextColor() }, timeStyle?.time_text]}>
              {figure}
            </Text>
          </View>
          {unit ? <Text style={[styles.unit, timeStyle?.unitStyele]}>{unit}</Text> : null}
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { fontSize: 12, fontVariant: ['tabular-nums'] },
  row: { flexDirection: 'row', alignItems: 'center' },
  box: {
    minWidth: 20,
    height: 20,
    paddingHorizontal: 3,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  figure: { fontSize: 12, fontWeight: '600', fontVariant: ['tabular-nums'] },
  unit: { marginHorizontal: 3, fontSize: 12 },
});
