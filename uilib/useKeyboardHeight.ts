import { useEffect, useState } from 'react';
import { Keyboard, LayoutAnimation } from 'react-native';
import { deviceUtils } from './deviceUtils';

/** How much of the screen the keyboard covers. What is laid out by it glides to its new place. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const moveTo = (next: number) => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.spring);
      setHeight(next);
    };
    const [shows, hides] = deviceUtils.isAndroid()
      ? (['keyboardDidShow', 'keyboardDidHide'] as const)
      : (['keyboardWillShow', 'keyboardWillHide'] as const);
    const listeners = [
      Keyboard.addListener(shows, ({ endCoordinates }) => moveTo(endCoordinates.height)),
      Keyboard.addListener(hides, () => moveTo(0)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return height;
}
