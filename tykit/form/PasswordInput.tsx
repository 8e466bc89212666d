import type { Ref } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { noop } from '~/core/noop';
import { look } from '../look';
import { type InputHandle, TextInput } from '../Text';

interface PasswordInputProps
  extends Pick<
    TextInputProps,
    | 'autoFocus'
    | 'secureTextEntry'
    | 'selectTextOnFocus'
    | 'keyboardType'
    | 'returnKeyType'
    | 'onChangeText'
    | 'maxLength'
    | 'submitBehavior'
    | 'onSubmitEditing'
  > {
  value?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<InputHandle>;
}

const CELLS = [0, 1, 2, 3, 4, 5];

/** The six cells of a pay password, with a dot for each typed character. */
export function PasswordInput({
  value = '',
  maxLength = 0,
  onChangeText = noop,
  keyboardType = 'ascii-capable',
  returnKeyType = 'done',
  style,
  ...field
}: PasswordInputProps) {
  const side = (useWindowDimensions().width * 0.777 - 40) / CELLS.length;
  return (
    <View style={[{ width: CELLS.length * side, height: side, alignSelf: 'center' }, style]}>
      <View style={styles.cells}>
        {CELLS.map((cell) => (
          <View key={cell} style={[styles.cell, { width: side, height: side }, cell === 5 && { borderRightWidth: 1 }]}>
            {value.length > cell && <View testID="password-dot" style={styles.dot} />}
          </View>
        ))}
      </View>
      <TextInput
        accessibilityLabel="支付密码"
        autoCapitalize="none"
        autoComplete="off"
        caretHidden
        selectionColor="transparent"
        value={value}
        maxLength={maxLength}
        onChangeText={onChangeText}
        keyboardType={keyboardType}
        returnKeyType={returnKeyType}
        style={[StyleSheet.absoluteFill, styles.field]}
        {...field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', borderRadius: 6, overflow: 'hidden' },
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRightWidth: 0,
    borderColor: look.hairline,
    backgroundColor: '#FAFAFA',
  },
  dot: { width: 7, height: 7, borderRadius: 3.5, backgroundColor: '#555' },
  // Lies over the cells, so that touching them opens the keyboard. Its own text is invisible.
  field: {
    color: 'transparent',
    backgroundColor: 'transparent',
    ...Platform.select({
      // Browsers would show the selection. Moving the text to the left also keeps the caret behind it after a touch.
      web: { opacity: 0, textIndent: -1_000 } as object,
      // An iPhone gives no touches to a field with opacity 0. Tiny text also has the caret behind it.
      default: { fontSize: 1 },
    }),
  },
});
