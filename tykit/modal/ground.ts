/** Something drawn, as browsers and phones tell of it. */
interface Drawn<Self> {
  readonly parentElement: Self | null;
  readonly previousElementSibling: Self | null;
  getBoundingClientRect(): { left: number; top: number; right: number; bottom: number };
}

/** Whether one covers the other, give or take what is rounded. */
function covers<Element extends Drawn<Element>>(layer: Element, other: Element): boolean {
  const [a, b] = [layer.getBoundingClientRect(), other.getBoundingClientRect()];
  return b.left > a.left - 1 && b.top > a.top - 1 && b.right < a.right + 1 && b.bottom < a.bottom + 1;
}

/**
 * Keeps what is drawn before open layers, and lies under them, out of reach by `setOut`. A screen's layers leave the other
 * screens alone. Gives the function that notes a layer, and gives the one that ends that.
 */
export function groundUnder<Element extends Drawn<Element>>(
  isScreen: (element: Element) => boolean,
  setOut: (element: Element, isOut: boolean) => void,
): (layer: Element) => () => void {
  const layers = new Set<Element>();
  let out = new Set<Element>();

  function behind(layer: Element): Element[] {
    const found: Element[] = [];
    for (let node: Element | null = layer; node && !isScreen(node); node = node.parentElement) {
      for (let other = node.previousElementSibling; other; other = other.previousElementSibling) {
        if (covers(layer, other)) found.push(other);
      }
    }
    return found;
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
