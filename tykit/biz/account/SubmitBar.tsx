import { StyleSheet, View } from 'react-native';
import { device } from '../../../platform/device';
import { Submit } from '../../buttons/Submit';
import type { ClickAction } from '../../buttons/useClickGuard';
import { look } from '../../look';

interface SubmitBarProps {
  text: string;
  disabled?: boolean;
  /** Looks as if it could not be pressed. A press still runs `onClick`, which may say why. */
  isPale?: boolean;
  onClick: ClickAction;
}

/** A form's one button, at the bottom of the screen. */
export const SubmitBar = ({ text, disabled, isPale, onClick }: SubmitBarProps) => (
  <View style={styles.bar}>
    <Submit
      text={text}
      disabled={disabled}
      isLinear
      colors={isPale ? ['#E6E6E6', '#CCCCCC'] : undefined}
      aotuFixed
      boxStyle={styles.button}
      btnTextStyle={{ fontSize: 16 }}
      onClick={onClick}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    marginTop: 'auto',
    paddingHorizontal: look.edge,
    paddingTop: 6,
    paddingBottom: 6 + device.insets.bottom,
    backgroundColor: look.card,
  },
  button: { height: 44, borderRadius: 22 },
});
