import type { StyleProp, TextStyle } from 'react-native';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { CountDown } from '~/tykit/countdown/CountDown';
import type { Moment } from '~/tykit/countdown/countSeconds';

interface GoodsDetailCountDownProps {
  /** When the time is up, by the server's clock. */
  until?: Moment | null;
  /** Each figure in a box, instead of one line. */
  squareStyle?: boolean;
  showTimeDays?: boolean;
  /** The activity is still to begin. */
  prehot?: boolean;
  /** Runs when the time is up. */
  overHandler?: () => void;
  /** The same, but only while this route is in front. */
  endHandle?: () => void;
  timerName?: string;
  textStyle?: StyleProp<TextStyle>;
}

const PREHOT = '#FFA200';

/** The time until something begins or ends for the goods on show. */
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
