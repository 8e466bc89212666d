import type { TakesBack } from './backKeyTypes';

let listeners: TakesBack[] = [];

/** The action of the listener that was added last and takes the key, if any does. */
function front(): (() => void) | undefined {
  for (const take of listeners.toReversed()) {
    const act = take();
    if (act) return act;
  }
  return undefined;
}

/**
 * The code of each key that an input method for Chinese takes. Its Escape only drops the word being written, so neither
 * the screen nor a dialog may hear of it.
 */
const TAKEN = 229;
let isTaken = false;
window.addEventListener('keydown', ({ keyCode }) => (isTaken = keyCode === TAKEN), { capture: true });
const dropTaken = (event: KeyboardEvent) => isTaken && event.key === 'Escape' && event.stopImmediatePropagation();
window.addEventListener('keyup', dropTaken, { capture: true });

// The browser handles Escape itself while it shows a layer of its own.
window.addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') front()?.();
});

const { history } = window;
const go = history.go.bind(history);

/** Steps back that the app makes itself when it closes screens: they are no press of the back key. */
let ownMoves = 0;
history.go = (steps) => {
  ownMoves += 1;
  // A browser sends no event if there is nowhere to go, so the count is reset.
  setTimeout(() => {
    ownMoves = 0;
  }, 1_000);
  go(steps);
};

interface Entry {
  index: number;
  url: string;
  /** The entry belongs to this page, also if the page has been reloaded since. */
  sameDocument: boolean;
}
/** The browser's own list of its history. Older browsers have none. */
const { navigation } = window as { navigation?: { currentEntry?: Entry; entries: () => Entry[] } };
/** The present position in that list. */
const position = (): number => navigation?.currentEntry?.index ?? 0;
const entryBelow = (): Entry | undefined => navigation?.entries()[position() - 1];
/** The position when the last listener was added. */
let stood = 0;

/** Called once the browser is forward again where it was. */
let restored: (() => void) | undefined;

/**
 * A browser goes back before it tells the page. If a listener takes the step, the browser is sent forward again, and
 * the navigator is not told.
 */
function takeBack(event: PopStateEvent): void {
  if (restored) {
    event.stopImmediatePropagation();
    restored();
    restored = undefined;
    return;
  }
  if (ownMoves) {
    ownMoves -= 1;
    return;
  }
  // A step forward is no press of the back key.
  if (position() > stood) return;
  restored = front();
  if (restored) go(1);
  // Below the first screen there is only the extra entry of `putFloorBelow`: the user leaves the page.
  else if (history.state?.isBelow) go(-1);
  else return;
  event.stopImmediatePropagation();
}
window.addEventListener('popstate', takeBack, { capture: true });

const isLink = history.state === null;
const { length } = history;
const isLowest = (): boolean => (navigation ? !entryBelow()?.sameDocument : isLink && history.length === length);

/** A step back from the first screen would leave the page without an event, if there were no entry below it. */
function putFloorBelow(): void {
  const { state } = history;
  if (!state?.isBelow && !isLowest()) return;
  history.replaceState({ ...state, isBelow: true }, '');
  history.pushState({ ...state, isBelow: undefined }, '');
}

/** A browser's back and its Escape key do what Android's back key does. */
export function onBackKey(take: TakesBack): () => void {
  putFloorBelow();
  stood = position();
  listeners = [...listeners, take];
  return () => {
    listeners = listeners.filter((listener) => listener !== take);
  };
}

const loadedAt = position();

/**
 * After a reload the app has forgotten the screens below, but the browser's history still has them: the browser goes
 * back. False if there are none, as after opening a link.
 */
export function backBeforeReload(): boolean {
  const below = entryBelow();
  const isKnown = below?.sameDocument && below.url !== window.location.href;
  if (!isKnown || position() > loadedAt) return false;
  history.go(-1);
  return true;
}
