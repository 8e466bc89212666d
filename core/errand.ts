/**
 * The work that a tap or an opening screen starts. It belongs to the screen that was in front then, and continues after
 * the buyer has left that screen. A late answer may still store data, update counts and show tips, but it must not
 * navigate.
 *
 * No screen has to check this: the compiler passes the errand on across every `await` (`babel.config.js`), and the
 * message bus checks it here.
 */
export interface Errand {
  /** The key of the screen; absent before there are screens. */
  screen?: string;
  /** The user has tapped to repeat a failed request, so its answer is awaited for as long as a request may take. */
  isPatient?: boolean;
}

interface Front {
  /** The key of the screen in front. */
  screen: () => string | undefined;
  isInFront: (screen: string) => boolean;
}

let running: Errand | undefined;
let front: Front = { screen: () => undefined, isInFront: () => true };

/** Called by the shell, which knows the screen in front. */
export function followFront(source: Front): void {
  front = source;
}

/** Sets the running errand until the current code ends or awaits something. */
function run(errand: Errand): Errand {
  running = errand;
  queueMicrotask(() => {
    if (running === errand) running = undefined;
  });
  return errand;
}

/** The errand that the running code belongs to. Code that has none, such as a tap's, begins a new one. */
export const errand = (): Errand => running ?? run({ screen: front.screen() });

/** Whether the screen that the running code works for is still the one in front. */
export function isInFront({ screen }: Errand = errand()): boolean {
  return screen === undefined || front.isInFront(screen);
}

/** Runs `happen` without a screen, so that its navigation takes effect whichever screen is in front. */
export function everywhere(happen: () => void): void {
  const before = running;
  running = {};
  try {
    happen();
  } finally {
    running = before;
  }
}

/** Restores the errand after an `await`, and returns the awaited value. */
export function goOn<T>(work: Errand, answer: T): T {
  run(work);
  return answer;
}
