import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, type KeyboardEvent, View } from 'react-native';
import { device } from '../platform/device';

const [SHOWS, HIDES] = device.isAndroid
  ? (['keyboardDidShow', 'keyboardDidHide'] as const)
  : (['keyboardWillShow', 'keyboardWillHide'] as const);
/** Android tells how far the keyboard reaches above the system's own bar. */
const BELOW = device.isAndroid ? device.insets.bottom : 0;

/** The last of them lies in front, and only that one makes room: what is behind it stands still. */
let places: object[] = [];

/**
 * Ends where the keyboard begins, which phones lay over the app. One holds all screens and one stands in each layer of the
 * system's own, so that nothing else has to think of it.
 */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const [covered, setCovered] = useState(0);
  useEffect(() => {
    const me = {};
    places = [...places, me];
    const show = (event: KeyboardEvent) => {
      if (places.at(-1) !== me) return;
      Keyboard.scheduleLayoutAnimation(event);
      setCovered(event.endCoordinates.height + BELOW);
    };
    const hide = (event: KeyboardEvent) => {
      Keyboard.scheduleLayoutAnimation(event);
      setCovered(0);
    };
    const listeners = [Keyboard.addListener(SHOWS, show), Keyboard.addListener(HIDES, hide)];
    return () => {
      places = places.filter((place) => place !== me);
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return <View style={{ flex: 1, marginBottom: covered }}>{children}</View>;
}
