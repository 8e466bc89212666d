let listeners: (() => boolean)[] = [];

// A layer of the system's own takes the key before it comes here.
window.addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') listeners.findLast((press) => press());
});

/** A browser's Escape key does what Android's back key does. */
export function onBackKey(press: () => boolean): () => void {
  listeners = [...listeners, press];
  return () => {
    listeners = listeners.filter((listener) => listener !== press);
  };
}
