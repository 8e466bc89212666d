import type { Ref } from 'react';
import {
  Text as NativeText,
  TextInput as NativeTextInput,
  StyleSheet,
  type TextInputProps,
  type TextProps,
} from 'react-native';
import { look } from './look';

const styles = StyleSheet.create({
  text: { color: look.ink, fontSize: 14 },
  // A browser marks the field in use by a ring of its own.
  field: { color: look.ink, fontSize: 14, padding: 0, outlineStyle: 'solid', outlineWidth: 0 },
});

/** Text in the app's ink. It ignores the system's font size, as all texts of the app do. */
export function Text({ style, ...props }: TextProps & { ref?: Ref<NativeText> }) {
  return <NativeText allowFontScaling={false} style={[styles.text, style]} {...props} />;
}

export type InputHandle = NativeTextInput;

export function TextInput({ style, ...props }: TextInputProps & { ref?: Ref<NativeTextInput> }) {
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={look.soft}
      underlineColorAndroid="transparent"
      style={[styles.field, style]}
      {...props}
    />
  );
}
