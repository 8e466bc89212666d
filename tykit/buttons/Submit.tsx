import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { FitText } from '../FitText';
import { gradient } from '../gradient';
import { LinearGradient } from '../LinearGradient';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { type ClickAction, useClickGuard } from './useClickGuard';

interface SubmitProps {
  text?: ReactNode;
  /** Small text below the main one. */
  note?: string;
  disabled?: boolean;
  onClick?: ClickAction;
  /** As wide as its parent, instead of 120. */
  aotuFixed?: boolean;
  /** On a gradient of `colors`, which is the theme's unless others are given. */
  isLinear?: boolean;
  colors?: readonly [string, string];
  accessibilityLabel?: string;
  boxStyle?: StyleProp<ViewStyle>;
  disabledBoxStyle?: StyleProp<ViewStyle>;
  btnStyle?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
}

/** The round button that submits something. */
export function Submit({
  text = '确定',
  note = '',
  disabled = false,
  onClick = noop,
  aotuFixed,
  isLinear,
  colors = theme.getLinearColor(),
  accessibilityLabel,
  boxStyle,
  disabledBoxStyle,
  btnStyle,
  btnTextStyle,
}: SubmitProps) {
  const { busy, press } = useClickGuard(onClick, { disabled });
  const isGrey = isLinear && colors[0] !== theme.getLinearColor()[0];
  return (
    <Tap
      label={typeof text === 'string' ? text + note : '确定'}
      id={accessibilityLabel}
      disabled={disabled}
      reach={2}
      onPress={press}
      style={[
        styles.box,
        !isLinear && { backgroundColor: theme.getThemeColor() },
        aotuFixed && { width: '100%' },
        boxStyle,
        // Without a disabled style of its own, the button is faded.
        disabled && (disabledBoxStyle ?? (!isGrey && { opacity: 0.4 })),
        busy && styles.busy,
      ]}
    >
      {isLinear && !busy && <LinearGradient {...gradient(...colors)} style={StyleSheet.absoluteFill} />}
      <View style={[styles.button, btnStyle]}>
        <FitText
          style={[
            styles.text,
            { color: theme.getThemeTextColor() },
            btnTextStyle,
            disabled && isGrey && { color: '#FFFFFF' },
            busy && { color: look.soft },
          ]}
        >
          {text}
        </FitText>
        {note ? (
          <Text
            numberOfLines={1}
            style={[styles.note, { color: theme.getThemeTextColor() }, btnTextStyle, styles.small]}
          >
            {note}
          </Text>
        ) : null}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  box: { width: 120, height: 36, borderRadius: 18, overflow: 'hidden' },
  busy: { backgroundColor: '#E1E1E1' },
  button: { flex: 1, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, fontWeight: '500' },
  note: { lineHeight: 14 },
  small: { fontSize: 10 },
});
