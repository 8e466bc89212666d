/** Lower bars are the browser's own. */
const LOWEST = 120;

/** A phone's browser lays its keyboard over the page, and tells only how much of the page is left to see. */
export function onKeyboard(tell: (covered: number) => void): () => void {
  const seen = window.visualViewport;
  if (!seen) return () => undefined;
  let before = 0;
  const look = () => {
    // Who has zoomed in sees less of the page as well.
    const hidden = seen.scale > 1.01 ? 0 : document.documentElement.clientHeight - seen.height;
    const covered = hidden < LOWEST ? 0 : Math.round(hidden);
    if (covered === before) return;
    before = covered;
    tell(covered);
    // The browser had moved the page to show the field, which now finds its own place.
    requestAnimationFrame(() => {
      document.activeElement?.scrollIntoView({ block: 'nearest' });
      window.scrollTo(0, 0);
    });
  };
  seen.addEventListener('resize', look);
  return () => seen.removeEventListener('resize', look);
}
