import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { onKeyboard } from '../platform/keyboard';

/** The last of them lies in front, and only that one makes room: what is behind it stands still. */
let places: object[] = [];

/**
 * Ends where the keyboard begins, which phones lay over the app and their browsers over the page. One holds all screens
 * and one stands in each layer of the system's own, so that nothing else has to think of it.
 */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const [covered, setCovered] = useState(0);
  useEffect(() => {
    const me = {};
    places = [...places, me];
    const off = onKeyboard((height) => {
      if (!height || places.at(-1) === me) setCovered(height);
    });
    return () => {
      places = places.filter((place) => place !== me);
      off();
    };
  }, []);
  return <View style={{ flex: 1, marginBottom: covered }}>{children}</View>;
}
