import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { useIsUploading } from '../upload/underWay';
import { type ClickAction, useClickGuard } from './useClickGuard';

interface LongButtonProps {
  text?: string;
  disabled?: boolean;
  onClick?: ClickAction;
  accessibilityLabel?: string;
  boxStyle?: StyleProp<ViewStyle>;
  btnStyle?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
}

/** Presses within this time (ms) are ignored, so that a quick action doesn't run twice. */
const REST = 600;

/** The main button of a form, as wide as the screen. */
export function LongButton({
  text = '确定',
  disabled = false,
  onClick = noop,
  accessibilityLabel,
  boxStyle,
  btnStyle,
  btnTextStyle,
}: LongButtonProps) {
  const isOff = useIsUploading() || disabled;
  const { busy, press } = useClickGuard(onClick, { disabled: isOff, rest: REST });
  const isGrey = isOff || busy;
  return (
    <View style={[styles.box, boxStyle]}>
      <Tap
        label={text}
        id={accessibilityLabel}
        disabled={isOff}
        onPress={press}
        style={[styles.button, { backgroundColor: theme.getThemeColor() }, btnStyle, isGrey && styles.grey]}
      >
        <Text style={[styles.text, { color: theme.getThemeTextColor() }, btnTextStyle, isGrey && { color: '#FFFFFF' }]}>
          {text}
        </Text>
      </Tap>
    </View>
  );
}

type LongSimpleButtonProps = Pick<LongButtonProps, 'text' | 'disabled' | 'onClick' | 'accessibilityLabel'>;

/** The secondary button beside a `LongButton`. */
export function LongSimpleButton({ text = '确定', disabled = false, onClick = noop, ...props }: LongSimpleButtonProps) {
  const { press } = useClickGuard(onClick, { disabled });
  return (
    <Tap
      label={text}
      id={props.accessibilityLabel}
      disabled={disabled}
      onPress={press}
      style={[styles.button, styles.simple, disabled && styles.grey]}
    >
      <Text style={[styles.text, disabled && { color: '#FFFFFF' }]}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  box: { marginVertical: 18, marginHorizontal: look.edge },
  button: { height: 45, borderRadius: 22.5, alignItems: 'center', justifyContent: 'center' },
  simple: { borderWidth: 1, borderColor: look.hairline, backgroundColor: look.card },
  grey: { backgroundColor: look.faint },
  text: { fontSize: 16 },
});
