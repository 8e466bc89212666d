import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { deepEqual } from '~/core/util/equal';
import { look } from '../look';
import { Text, TextInput } from '../Text';
import { rowStyles, Star } from './FormRow';

type Typing =
  'placeholder' | 'maxLength' | 'multiline' | 'numberOfLines' | 'keyboardType' | 'autoFocus' | 'returnKeyType';

interface FormInputProps extends Pick<TextInputProps, Typing> {
  label?: string;
  required?: boolean;
  /** Where the required field's mark stands beside the label. */
  requiredPosition?: 'left' | 'right';
  /** The text on show. The owner stores what is typed and passes it back here. */
  defaultValue?: string | null;
  type?: 'number' | 'tel';
  /** Shows the value without an input. */
  disabled?: boolean;
  onChange?: (text: string) => void;
  itemStyle?: StyleProp<ViewStyle>;
  /** Style of the label. */
  leftStyle?: StyleProp<TextStyle>;
  rightStyle?: StyleProp<ViewStyle>;
  /** Style of the value in a disabled row. */
  rightTextStyle?: StyleProp<TextStyle>;
  rightTextInputStyle?: StyleProp<TextStyle>;
}

const keyboards = { number: 'number-pad', tel: 'phone-pad' } as const;

/** A row of a form in which a text is typed. */
export function FormInput(props: FormInputProps) {
  const {
    label,
    required,
    requiredPosition = 'right',
    defaultValue,
    type,
    disabled,
    onChange = noop,
    itemStyle,
    leftStyle,
    rightStyle,
    rightTextStyle,
    rightTextInputStyle,
    ...typing
  } = props;
  const [shown, setShown] = useState({ props, text: defaultValue ?? '' });
  if (!deepEqual(shown.props, props)) setShown({ props, text: defaultValue ?? '' });

  const change = (text: string) => {
    const { maxLength } = typing;
    // Some keyboards let a text grow past the input's own limit.
    const isRefused = Boolean(type && maxLength && text.length > maxLength);
    setShown({ props, text: isRefused ? shown.text.slice(0, maxLength) : text });
    if (!isRefused) onChange(text);
  };

  return (
    <View style={[rowStyles.row, itemStyle]}>
      <Text style={[styles.label, leftStyle]}>
        {required && requiredPosition === 'left' && <Star />}
        {label}
        {required && requiredPosition === 'right' && <Star />}
      </Text>
      <View style={[styles.right, rightStyle]}>
        {disabled ? (
          <Text numberOfLines={1} style={[{ color: look.soft }, rightTextStyle]}>
            {shown.text}
          </Text>
        ) : (
          <TextInput
            keyboardType={type && keyboards[type]}
            {...typing}
            {...(type === 'tel' && { digits: typing.maxLength, maxLength: undefined })}
            accessibilityLabel={label}
            value={shown.text}
            onChangeText={change}
            style={[styles.input, typing.multiline && styles.lines, rightTextInputStyle]}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { minWidth: 72 },
  right: { flex: 1, marginLeft: look.edge },
  input: { minHeight: 44, textAlign: 'left', textAlignVertical: 'center' },
  lines: { paddingVertical: 12 },
});
