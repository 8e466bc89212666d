/** The part of the DOM's element interface that browsers and React Native share. */
interface Drawn<Self> {
  readonly parentElement: Self | null;
  readonly previousElementSibling: Self | null;
  getBoundingClientRect(): { left: number; top: number; right: number; bottom: number };
}

/** Whether one element covers the other, with a tolerance for rounding. */
function covers<Element extends Drawn<Element>>(layer: Element, other: Element): boolean {
  const [a, b] = [layer.getBoundingClientRect(), other.getBoundingClientRect()];
  return b.left > a.left - 1 && b.top > a.top - 1 && b.right < a.right + 1 && b.bottom < a.bottom + 1;
}

/**
 * Calls `setOut` for the elements that lie behind open layers. A layer only affects its own screen. Returns a function
 * that registers a layer and returns the one that unregisters it.
 */
export function groundUnder<Element extends Drawn<Element>>(
  isScreen: (element: Element) => boolean,
  setOut: (element: Element, isOut: boolean) => void,
): (layer: Element) => () => void {
  const layers = new Set<Element>();
  let out = new Set<Element>();

  function behind(layer: Element): Element[] {
    const elements: Element[] = [];
    for (let node: Element | null = layer; node && !isScreen(node); node = node.parentElement) {
      for (let other = node.previousElementSibling; other; other = other.previousElementSibling) {
        if (covers(layer, other)) elements.push(other);
      }
    }
    return elements;
  }
  function refresh(): void {
    const next = new Set([...layers].flatMap(behind));
    for (const element of out) if (!next.has(element)) setOut(element, false);
    for (const element of next) if (!out.has(element)) setOut(element, true);
    out = next;
  }

  return (layer) => {
    layers.add(layer);
    refresh();
    return () => {
      layers.delete(layer);
      refresh();
    };
  };
}
