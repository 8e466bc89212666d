import type { ReactNode, Ref } from 'react';
import {
  type HostInstance,
  Text as NativeText,
  TextInput as NativeTextInput,
  Platform,
  StyleSheet,
  type TextInputProps,
  type TextProps,
} from 'react-native';
import { digitsIn } from './form/digitsIn';
import { look } from './look';

/** A browser aligns lines by the first font of the list, so that one must have Chinese characters. */
const fontFamily = Platform.select({ web: '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", sans-serif' });

const styles = StyleSheet.create({
  text: { color: look.ink, fontSize: 14, fontFamily },
  // A browser marks the focused field by a ring of its own.
  field: { color: look.ink, fontSize: 14, fontFamily, padding: 0, minWidth: 0, outlineStyle: 'solid', outlineWidth: 0 },
});

/**
 * React draws "¥{amount}" as two text nodes. A browser's page translation replaces one of them, which then never
 * changes again. So they are joined into one.
 */
function joined(children: ReactNode): ReactNode {
  if (!Array.isArray(children)) return children;
  const isMixed = children.some((child) => typeof child === 'object' && child !== null);
  return isMixed ? children : children.filter((child) => typeof child !== 'boolean').join('');
}

/** Text in the app's default colour. Like all texts of the app it ignores the system's font size. */
export function Text({ style, children, ...props }: TextProps & { ref?: Ref<NativeText> }) {
  return (
    <NativeText allowFontScaling={false} style={[styles.text, style]} {...props}>
      {joined(children)}
    </NativeText>
  );
}

export type InputHandle = NativeTextInput;

/** On phones a field grows with its lines. Browsers need this style, and WebKit the script below. */
const lines = Platform.select({ web: { fieldSizing: 'content' } as object });
/** Browsers start a field with two rows. */
const firstRows = Platform.select({ web: { rows: 1 } });
const needsHelp = Platform.OS === 'web' && !globalThis.CSS?.supports('field-sizing', 'content');

/** Keeps a field as high as its text, in browsers without `field-sizing`. */
function growing(field: unknown): (() => void) | undefined {
  const area = field as HTMLTextAreaElement | null;
  if (!area) return undefined;
  const grow = () => {
    area.style.height = 'auto';
    area.style.height = `${area.scrollHeight}px`;
  };
  grow();
  area.addEventListener('input', grow);
  return () => area.removeEventListener('input', grow);
}

/** The field that has the focus. */
export const fieldInUse = (): HostInstance | null => NativeTextInput.State.currentlyFocusedInput();

export interface InputProps extends TextInputProps {
  ref?: Ref<NativeTextInput>;
  /** The field holds a number of at most so many digits. Other characters are removed before a pasted text is cut. */
  digits?: number;
}

export function TextInput({ style, digits, ...props }: InputProps) {
  const { value, onChangeText } = props;
  const take = (text: string) => {
    const number = digitsIn(text, digits ?? 0, value);
    if (number !== value) onChangeText?.(number);
  };
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={look.faint}
      underlineColorAndroid="transparent"
      style={[styles.field, props.multiline && lines, style]}
      ref={needsHelp && props.multiline ? growing : undefined}
      {...(props.multiline && firstRows)}
      {...props}
      {...(digits && { onChangeText: take })}
    />
  );
}
