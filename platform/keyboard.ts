import { Keyboard, type KeyboardEvent } from 'react-native';
import { device } from './device';

const [SHOWS, HIDES] = device.isAndroid
  ? (['keyboardDidShow', 'keyboardDidHide'] as const)
  : (['keyboardWillShow', 'keyboardWillHide'] as const);
/** Android measures the keyboard only down to the system's navigation bar. */
const BELOW = device.isAndroid ? device.insets.bottom : 0;

/** Tells how many points of the app the keyboard covers. Returns the function that stops this. */
export function onKeyboard(tell: (covered: number) => void): () => void {
  const show = (event: KeyboardEvent) => {
    Keyboard.scheduleLayoutAnimation(event);
    tell(event.endCoordinates.height + BELOW);
  };
  const hide = (event: KeyboardEvent) => {
    Keyboard.scheduleLayoutAnimation(event);
    tell(0);
  };
  const listeners = [Keyboard.addListener(SHOWS, show), Keyboard.addListener(HIDES, hide)];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}
