import { AccessibilityInfo, type View } from 'react-native';
import { noop } from '~/core/noop';
import { groundUnder } from './ground';

type Element = NonNullable<View['parentElement']>;

/** Native views that hold a screen or a window of its own. */
const FRAMES = new Set(['RN:RNSScreen', 'RN:ModalHostView']);

const note = groundUnder<Element>(
  ({ tagName }) => FRAMES.has(tagName),
  (element, isOut) =>
    (element as View).setNativeProps({ importantForAccessibility: isOut ? 'no-hide-descendants' : 'auto' }),
);

/** Hides the views behind a layer from the screen reader. Finding them takes time, so it runs only while one is on. */
export function hideBehind(layer: View | null): () => void {
  let forget: (() => void) | undefined = noop;
  void AccessibilityInfo.isScreenReaderEnabled().then((isHeard) => {
    if (isHeard && layer && forget) forget = note(layer);
  }, noop);
  return () => {
    forget?.();
    forget = undefined;
  };
}
