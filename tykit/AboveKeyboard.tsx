import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { onKeyboard } from '../platform/keyboard';

/** The mounted instances. The last one lies in front, and only that one makes room: the layers behind it don't move. */
let places: object[] = [];

/**
 * Ends where the keyboard begins, since phones lay it over the app, and their browsers over the page. One instance
 * holds all screens, and each native modal has its own, so that no screen has to handle the keyboard.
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
