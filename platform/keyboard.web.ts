/** In pixels: if less of the page is covered, it is by a bar of the browser. */
const LOWEST = 120;

/** A phone's browser lays its keyboard over the page, and only reports the height of the page that is still visible. */
export function onKeyboard(tell: (covered: number) => void): () => void {
  const viewport = window.visualViewport;
  if (!viewport) return () => undefined;
  let before = 0;
  const look = () => {
    // A user who has zoomed in sees less of the page, too.
    const hidden = viewport.scale > 1.01 ? 0 : document.documentElement.clientHeight - viewport.height;
    const covered = hidden < LOWEST ? 0 : Math.round(hidden);
    if (covered === before) return;
    before = covered;
    tell(covered);
    // The browser has moved the page to show the field. Scroll only as far as the field needs, and move the page back.
    requestAnimationFrame(() => {
      document.activeElement?.scrollIntoView({ block: 'nearest' });
      window.scrollTo(0, 0);
    });
  };
  viewport.addEventListener('resize', look);
  return () => viewport.removeEventListener('resize', look);
}
