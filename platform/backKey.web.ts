import type { TakesBack } from './backKeyTypes';

let listeners: TakesBack[] = [];

/** What the one in front does, if anybody takes the key. */
function front(): (() => void) | undefined {
  for (const take of listeners.toReversed()) {
    const act = take();
    if (act) return act;
  }
  return undefined;
}

// A layer of the system's own takes the key before it comes here.
window.addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') front()?.();
});

const { history } = window;
const go = history.go.bind(history);

/** The app's own way back, as it closes screens, is nobody's key. */
let ownMoves = 0;
history.go = (steps) => {
  ownMoves += 1;
  // Where there is nowhere to go, the browser says nothing.
  setTimeout(() => {
    ownMoves = 0;
  }, 1_000);
  go(steps);
};

interface Entry {
  index: number;
  url: string;
  /** It belongs to this page, also if that has been loaded again since. */
  sameDocument: boolean;
}
/** What the browser tells of its history; older ones say nothing. */
const { navigation } = window as { navigation?: { currentEntry?: Entry; entries: () => Entry[] } };
/** Where it stands there. */
const position = (): number => navigation?.currentEntry?.index ?? 0;
const entryBelow = (): Entry | undefined => navigation?.entries()[position() - 1];
/** The same when something came to the front last. */
let stood = 0;

/** Runs once the browser is where it was again. */
let restored: (() => void) | undefined;

/**
 * A browser has gone back before anybody hears of it. Where something in front takes that, the browser is sent forward
 * again, and the navigator is not told.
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
  // Forward is no way back.
  if (position() > stood) return;
  restored = front();
  if (restored) go(1);
  // Below the first screen there is only the way out.
  else if (history.state?.isBelow) go(-1);
  else return;
  event.stopImmediatePropagation();
}
window.addEventListener('popstate', takeBack, { capture: true });

const isLink = history.state === null;
const { length } = history;
const isLowest = (): boolean => (navigation ? !entryBelow()?.sameDocument : isLink && history.length === length);

/** Whoever goes back from the first screen leaves the page unheard, unless there is something below it. */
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
 * After a reload the app has forgotten the screens below, but the browser has not: it goes back there. False where there is
 * none, as for whoever has come by a link.
 */
export function backBeforeReload(): boolean {
  const below = entryBelow();
  const isKnown = below?.sameDocument && below.url !== window.location.href;
  if (!isKnown || position() > loadedAt) return false;
  history.go(-1);
  return true;
}
