import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Submit } from '~/tykit/buttons/Submit';
import { AccessibilityLabel } from '~/tykit/constants';
import { CountDown } from '~/tykit/countdown/CountDown';

const { ADDCART, RUSHBUY, DETERMINE } = AccessibilityLabel.RETAIL_CHOOSE;
const IDS: Record<string, string> = { 加入购物车: ADDCART, 立即购买: RUSHBUY, 确定: DETERMINE };

const GREY = ['#E6E6E6', '#CCCCCC'] as const;

/** The action of a button: add to the cart, order, change a line of the cart, or buy periodically. */
export type ButtonAction = 'add' | 'pay' | 'confirm' | 'buyCycle';

export interface ChooserButton {
  text: string;
  /** Shown under the text. */
  note?: string;
  /** Without an action the button is disabled. */
  action?: ButtonAction;
  /** The text follows a countdown to this time. */
  startsAt?: number;
}

interface BuyButtonsProps {
  buttons: readonly ChooserButton[];
  actions: Partial<Record<ButtonAction, () => unknown>>;
  goodsName?: string;
  /** Called when the countdown in a button ends. */
  onStart?: () => void;
}

/** The buttons of a chooser. The last one is the main button. */
export function BuyButtons({ buttons, actions, goodsName = '', onStart }: BuyButtonsProps) {
  return (
    <View style={styles.row}>
      {buttons.map(({ text, note, action, startsAt }, at) => {
        const isQuiet = action && at < buttons.length - 1;
        const id = IDS[text];
        return (
          <Submit
            key={text}
            text={
              startsAt ? (
                <>
                  <CountDown
                    showTimeDays
                    prelistFlag
                    until={startsAt}
                    timeTextStyle={styles.time}
                    endHandle={onStart}
                  />
                  {text}
                </>
              ) : (
                text
              )
            }
            note={note}
            isLinear={!isQuiet}
            colors={action ? undefined : GREY}
            disabled={!action}
            onClick={action && actions[action]}
            accessibilityLabel={id && `${id}-${goodsName}`}
            boxStyle={[styles.button, isQuiet && { backgroundColor: theme.getCurrentBackgroundAlpha() }]}
            btnTextStyle={[styles.text, isQuiet && { color: theme.getThemeColor() }]}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, width: undefined, height: 44, borderRadius: 22 },
  text: { fontSize: 16 },
  time: { fontSize: 14, fontWeight: '700', color: '#FFFFFF' },
});
