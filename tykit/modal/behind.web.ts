import { groundUnder } from './ground';

const note = groundUnder<Element>(
  (element) => element.hasAttribute('data-screen'),
  (element, isOut) => {
    if (element instanceof HTMLElement) element.inert = isOut;
  },
);

/** Makes the views behind a layer unreachable by keyboard. When the layer closes, the focus returns to where it was. */
export function hideBehind(view: unknown): () => void {
  const layer = view as HTMLElement;
  const before = document.activeElement;
  const forget = note(layer);
  layer.setAttribute('role', 'dialog');
  // Moves the focus into the layer, so that screen readers announce it. Native modals do so themselves, a little later.
  const telling = setTimeout(() => {
    if (layer.contains(document.activeElement)) return;
    layer.tabIndex = -1;
    layer.style.outline = 'none';
    layer.focus({ preventScroll: true });
  });
  return () => {
    clearTimeout(telling);
    forget();
    // A layer that is only hidden keeps the focus until the browser's next paint.
    const now = document.activeElement;
    if (before instanceof HTMLElement && (now === document.body || layer.contains(now)))
      before.focus({ preventScroll: true });
  };
}
