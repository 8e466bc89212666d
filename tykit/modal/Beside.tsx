import { Pressable, type PressableProps, StyleSheet } from 'react-native';

/** A dialog in a browser begins at the first thing that can have the focus, also at one that Tab passes over. */
const NO_FOCUS = { tabIndex: null as unknown as undefined };

/** What lies beside a panel: a touch there closes it. Who can't see it, or uses a keyboard, has the panel's own keys. */
export const Beside = (props: Pick<PressableProps, 'testID' | 'onPress' | 'style'>) => (
  <Pressable accessible={false} style={StyleSheet.absoluteFill} {...NO_FOCUS} {...props} />
);
