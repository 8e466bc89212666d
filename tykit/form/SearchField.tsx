import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useRef } from 'react';
import {
  DeviceEventEmitter,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon, type IconName } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { type InputHandle, Text, TextInput } from '../Text';

interface FieldProps {
  placeholder: string;
  style?: StyleProp<ViewStyle>;
  /** Keys at the end of the field. */
  children?: ReactNode;
}

interface SearchFieldProps extends FieldProps, Omit<TextInputProps, 'style' | 'children' | 'placeholder'> {
  value: string;
  onChangeText: (text: string) => void;
  onSearch: () => void;
  /** Receives the input, so that the owner can focus it. */
  saveInput?: (input: InputHandle | null) => void;
}

/** The field of a search. While it holds text, a key that clears it replaces the `children`. */
export function SearchField({ style, children, onSearch, saveInput, ...typing }: SearchFieldProps) {
  const input = useRef<InputHandle>(null);
  useEffect(() => {
    saveInput?.(input.current);
    return () => saveInput?.(null);
  }, [saveInput]);
  const navigation = useContext(NavigationContext);
  const { autoFocus } = typing;
  // Screens around a search send this event when they lead back to it.
  useEffect(() => {
    if (!autoFocus) return;
    const focus = () => navigation?.isFocused() !== false && input.current?.focus();
    // A screen that was covered can take the focus only once it is drawn.
    const subscription = DeviceEventEmitter.addListener('EventType', () => setTimeout(focus));
    return () => subscription.remove();
  }, [autoFocus, navigation]);
  const clear = () => {
    typing.onChangeText('');
    input.current?.focus();
  };
  return (
    <View style={[styles.field, style]}>
      <Icon name="search" size={16} color={look.soft} />
      <TextInput
        ref={input}
        accessibilityLabel={typing.placeholder}
        maxLength={100}
        returnKeyType="search"
        onSubmitEditing={onSearch}
        style={styles.input}
        {...typing}
      />
      {typing.value ? <FieldKey label="清空" icon="clear" onPress={clear} /> : children}
    </View>
  );
}

interface SearchEntryProps extends FieldProps {
  /** The present search text. */
  text?: string;
  id?: string;
  onPress: () => void;
}

/** Looks like a search field, and opens the screen where one can type. */
export const SearchEntry = ({ text, placeholder, id, onPress, style, children }: SearchEntryProps) => (
  <View style={[styles.field, style]}>
    <Tap label={text || placeholder} id={id} role="search" reach={4} onPress={onPress} style={styles.entry}>
      <Icon name="search" size={16} color={look.soft} />
      <Text numberOfLines={1} style={[{ flex: 1 }, !text && { color: look.faint }]}>
        {text || placeholder}
      </Text>
    </Tap>
    {children}
  </View>
);

/** A key inside a field. */
export const FieldKey = ({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) => (
  <Tap label={label} reach={4} onPress={onPress} style={styles.key}>
    <Icon name={icon} size={18} color={look.soft} />
  </Tap>
);

const HEIGHT = 32;

const styles = StyleSheet.create({
  field: {
    flex: 1,
    height: HEIGHT,
    paddingLeft: 12,
    borderRadius: HEIGHT / 2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: look.muted,
  },
  input: { flex: 1, minWidth: 0, height: HEIGHT },
  entry: { flex: 1, height: HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 6 },
  key: { width: 36, height: HEIGHT, marginLeft: -6, alignItems: 'center', justifyContent: 'center' },
});
