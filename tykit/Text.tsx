import type { Ref } from 'react';
import { Text as NativeText, TextInput as NativeTextInput, type TextInputProps, type TextProps } from 'react-native';
import { look } from './look';

const plain = { color: look.ink, fontSize: 14 };

/** Text in the app's ink. It ignores the system's font size, as all texts of the app do. */
export function Text({ style, ...props }: TextProps & { ref?: Ref<NativeText> }) {
  return <NativeText allowFontScaling={false} style={[plain, style]} {...props} />;
}

export type InputHandle = NativeTextInput;

export function TextInput({ style, ...props }: TextInputProps & { ref?: Ref<NativeTextInput> }) {
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={look.soft}
      underlineColorAndroid="transparent"
      style={[plain, { padding: 0 }, style]}
      {...props}
    />
  );
}
