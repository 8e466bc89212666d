import { groundUnder } from './ground';

const note = groundUnder<Element>(
  (element) => element.hasAttribute('data-screen'),
  (element, isOut) => {
    if (element instanceof HTMLElement) element.inert = isOut;
  },
);

/** Takes what lies behind a layer out of the keyboard's reach. The focus comes back to where it was when the layer goes. */
export function hideBehind(view: unknown): () => void {
  const layer = view as HTMLElement;
  const before = document.activeElement;
  const forget = note(layer);
  layer.setAttribute('role', 'dialog');
  // Who can't see it hears of it, and goes on from there. A layer of the system's own does so by itself, a little later.
  const telling = setTimeout(() => {
    if (layer.contains(document.activeElement)) return;
    layer.tabIndex = -1;
    layer.style.outline = 'none';
    layer.focus({ preventScroll: true });
  });
  return () => {
    clearTimeout(telling);
    forget();
    // One that is only hidden keeps the focus until the browser draws.
    const now = document.activeElement;
    if (before instanceof HTMLElement && (now === document.body || layer.contains(now)))
      before.focus({ preventScroll: true });
  };
}
