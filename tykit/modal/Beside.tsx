import { Pressable, type PressableProps, StyleSheet } from 'react-native';

/** No `tabIndex` at all: browsers open a dialog with the focus on its first focusable element, even one with -1. */
const NO_FOCUS = { tabIndex: null as unknown as undefined };

/** The area beside a panel: a touch there closes it. Keyboards and screen readers use the panel's own buttons. */
export const Beside = (props: Pick<PressableProps, 'testID' | 'onPress' | 'style'>) => (
  <Pressable accessible={false} style={StyleSheet.absoluteFill} {...NO_FOCUS} {...props} />
);
