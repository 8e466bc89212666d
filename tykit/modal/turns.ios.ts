import { createContext, useContext, useLayoutEffect, useState } from 'react';

/** How long (ms) a closed modal takes to disappear. Meanwhile iOS opens nothing over the app, not even the camera. */
export const GOING = 400;

/** Modals that are open or closing, each with a function that shows it. Only the first one is visible. */
type Line = Set<() => void>;
/** Modals that lie in no other modal. */
export const lowest: Line = new Set();
/** The modals that are siblings of those drawn here, and whether the modal around them is open. */
export const Around = createContext({ line: lowest, isOpen: true });

/**
 * iOS ignores a modal that opens while another one is open or closing, and never shows it later. So modals wait for
 * each other. A modal inside another waits only for its siblings, and closes before its parent: otherwise the parent
 * would stay, invisible, and take every touch.
 */
export function useTurn(isWanted: boolean) {
  const { line, isOpen: isAroundOpen } = useContext(Around);
  const isOpen = isWanted && isAroundOpen;
  const [inside] = useState<Line>(() => new Set());
  const [isSeen, setSeen] = useState(false);
  // A layout effect, so that modals closing in the same render have left the queue before this one enters it.
  useLayoutEffect(() => {
    if (!isOpen) return;
    const call = () => setSeen(true);
    const leave = () => {
      const wasThere = line.delete(call);
      const [next] = line;
      if (wasThere) next?.();
    };
    line.add(call);
    if (line.size === 1) call();
    return () => {
      const [first] = line;
      if (first !== call) return void line.delete(call);
      const wait = inside.size > 0 ? GOING : 0;
      if (wait) setTimeout(setSeen, wait, false);
      else setSeen(false);
      setTimeout(leave, wait + GOING);
    };
  }, [isOpen, line, inside]);
  return { isSeen, inside: { line: inside, isOpen } };
}
