/**
 * What a tap sets going, or a screen when it opens: it belongs to the screen that was in front then, and goes on after
 * the buyer has left it. A late answer may still keep, count and tell; it moves nobody who is elsewhere by now.
 *
 * Nobody has to think of that: the compiler hands the errand on across every `await` (`babel.config.js`), and the
 * message bus asks for it here.
 */
export interface Errand {
  /** The key of the screen; absent before there are screens. */
  screen?: string;
}

interface Front {
  /** The key of the screen in front. */
  screen: () => string | undefined;
  isInFront: (screen: string) => boolean;
}

let running: Errand | undefined;
let front: Front = { screen: () => undefined, isInFront: () => true };

/** The shell knows which screen is in front. */
export function followFront(known: Front): void {
  front = known;
}

/** Holds until the code that runs now is done, or waits for something. */
function run(errand: Errand): Errand {
  running = errand;
  queueMicrotask(() => {
    if (running === errand) running = undefined;
  });
  return errand;
}

/** The errand that the running code belongs to. A tap begins one. */
export const errand = (): Errand => running ?? run({ screen: front.screen() });

/** Whether the screen that the running code works for is still the one in front. */
export function isInFront({ screen }: Errand = errand()): boolean {
  return screen === undefined || front.isInFront(screen);
}

/** For what concerns the whole app: it happens on whatever screen the buyer is by now. */
export function everywhere(happen: () => void): void {
  const own = running;
  running = {};
  happen();
  running = own;
}

/** Code goes on with its errand now that it has what it waited for. */
export function goOn<T>(own: Errand, answer: T): T {
  run(own);
  return answer;
}
