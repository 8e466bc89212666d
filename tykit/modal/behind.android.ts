import { AccessibilityInfo, type View } from 'react-native';
import { noop } from '~/core/noop';
import { groundUnder } from './ground';

type Element = NonNullable<View['parentElement']>;

/** A screen, and a window of its own. */
const FRAMES = new Set(['RN:RNSScreen', 'RN:ModalHostView']);

const note = groundUnder<Element>(
  ({ tagName }) => FRAMES.has(tagName),
  (element, isOut) =>
    (element as View).setNativeProps({ importantForAccessibility: isOut ? 'no-hide-descendants' : 'auto' }),
);

/** Android would read out what lies behind a layer. It costs something, and only those who listen need it. */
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
