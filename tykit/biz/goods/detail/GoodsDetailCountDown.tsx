import type { StyleProp, TextStyle } from 'react-native';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { CountDown } from '~/tykit/countdown/CountDown';
import type { Moment } from '~/tykit/countdown/countSeconds';

interface GoodsDetailCountDownProps {
  /** The time at which the countdown ends, by the server's clock. */
  until?: Moment | null;
  /** Shows each figure in a box, instead of one line of text. */
  squareStyle?: boolean;
  showTimeDays?: boolean;
  /** The activity has not begun yet. */
  prehot?: boolean;
  /** Called when the time is up. */
  overHandler?: () => void;
  /** Called when the time is up, but only while the route `timerName` is in front. */
  endHandle?: () => void;
  timerName?: string;
  textStyle?: StyleProp<TextStyle>;
}

const PREHOT = '#FFA200';

/** A countdown to the beginning or the end of an activity for the displayed goods. */
export function GoodsDetailCountDown({
  until,
  squareStyle,
  showTimeDays,
  prehot,
  overHandler,
  endHandle = noop,
  timerName,
  textStyle,
}: GoodsDetailCountDownProps) {
  return (
    <CountDown
      until={until}
      showTimeDays={showTimeDays}
      styleFlag={squareStyle}
      overHandler={overHandler}
      endHandle={() => timerName === session.currentRouteName && endHandle()}
      timeStyle={{
        timeItemStyle: { backgroundColor: theme.getCurrentBackgroundAlpha() },
        time_text: { color: prehot ? PREHOT : theme.getThemeColor() },
        unitStyele: { color: theme.getThemeTextColor() },
      }}
      timeTextStyle={[{ fontSize: 14, fontWeight: '700', color: '#FFFFFF' }, textStyle]}
    />
  );
}
