import { StyleSheet, type TextInputProps, View } from 'react-native';
import { Text, TextInput } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';

interface InputProps extends Pick<TextInputProps, 'placeholder' | 'defaultValue' | 'onFocus' | 'onBlur'> {
  type?: 'text' | 'number' | 'digit';
  size?: keyof typeof sizes;
  disabled?: boolean;
  /** Focuses the field when it is mounted. */
  focus?: boolean;
  underline?: boolean;
  /** Shown left of the field. */
  label?: string;
  maxlength?: number;
  /** The new text is in the event. */
  onInput?: TextInputProps['onChange'];
  /** Called when the keyboard's return key is pressed. */
  onConfirm?: TextInputProps['onSubmitEditing'];
}

const sizes = {
  large: { height: 56, fontSize: ui.font_size_16 },
  middle: { height: 46, fontSize: ui.font_size_14 },
  small: { height: 36, fontSize: ui.font_size_12 },
};

const keyboards = { text: 'default', number: 'numeric', digit: 'number-pad' } as const;

/** A text field of one line, which holds its own text. */
export function Input({
  type = 'text',
  size = 'middle',
  disabled = false,
  focus = false,
  underline = true,
  label,
  maxlength = 140,
  onInput,
  onConfirm,
  ...field
}: InputProps) {
  const { height, fontSize }: { height?: number; fontSize?: number } = sizes[size] ?? {};
  return (
    <View style={[styles.row, { height }, underline && styles.underline]}>
      {label ? <Text style={[styles.label, { fontSize }]}>{label}</Text> : null}
      <TextInput
        accessibilityLabel={label || field.placeholder}
        editable={!disabled}
        autoFocus={focus}
        maxLength={maxlength}
        keyboardType={keyboards[type]}
        selectionColor={ui.color_brand}
        onChange={onInput}
        onSubmitEditing={onConfirm}
        style={{ flex: 1, alignSelf: 'stretch', fontSize }}
        {...field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  underline: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: ui.color_grey_eb },
  label: { minWidth: 60, marginRight: ui.spacing_12, color: ui.color_black },
});
