import { groundUnder } from './ground';

const note = groundUnder<Element>(
  (element) => element.hasAttribute('data-screen'),
  (element, isOut) => {
    if (element instanceof HTMLElement) element.inert = isOut;
  },
);

/** Takes what lies behind a layer out of the keyboard's reach. The focus comes back to where it was when the layer goes. */
export function hideBehind(view: unknown): () => void {
  const before = document.activeElement;
  const forget = note(view as Element);
  return () => {
    forget();
    if (before instanceof HTMLElement && document.activeElement === document.body)
      before.focus({ preventScroll: true });
  };
}
