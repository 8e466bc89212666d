const layers = new Set<Element>();
let hidden = new Set<HTMLElement>();

/** Whether one covers the other, give or take what a browser rounds. */
function covers(layer: Element, other: Element): boolean {
  const [a, b] = [layer.getBoundingClientRect(), other.getBoundingClientRect()];
  return b.left > a.left - 1 && b.top > a.top - 1 && b.right < a.right + 1 && b.bottom < a.bottom + 1;
}

/** What is drawn before a layer and lies under it. A screen's layers leave the other screens alone. */
function behind(layer: Element): HTMLElement[] {
  const found: HTMLElement[] = [];
  for (let node: Element | null = layer; node && !node.hasAttribute('data-screen'); node = node.parentElement) {
    for (let other = node.previousElementSibling; other; other = other.previousElementSibling) {
      if (other instanceof HTMLElement && covers(layer, other)) found.push(other);
    }
  }
  return found;
}

function refresh(): void {
  const next = new Set([...layers].flatMap(behind));
  for (const element of hidden) element.inert = next.has(element);
  for (const element of next) element.inert = true;
  hidden = next;
}

/** Takes what lies behind a layer out of the keyboard's reach. The focus comes back to where it was when the layer goes. */
export function hideBehind(view: unknown): () => void {
  const layer = view as Element;
  const before = document.activeElement;
  layers.add(layer);
  refresh();
  return () => {
    layers.delete(layer);
    refresh();
    if (before instanceof HTMLElement && document.activeElement === document.body)
      before.focus({ preventScroll: true });
  };
}
