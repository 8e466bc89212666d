import { createContext, useContext, useLayoutEffect, useState } from 'react';

/** So long a layer that has closed is still on its way out. Nothing may open over the app meanwhile: no camera either. */
export const GOING = 400;

/** Layers that are open or on their way out; the first one is in sight. Each has a function that calls it up. */
type Line = Set<() => void>;
/** Those that lie in no other layer. */
export const lowest: Line = new Set();
/** The layers beside those that are drawn here, and whether the one around them is open. */
export const Around = createContext({ line: lowest, isOpen: true });

/**
 * An iPhone drops a layer that opens while another one is there or on its way out, and never shows it again. So they wait
 * for each other. One that lies inside another waits only for those beside it, and goes before the other does: otherwise
 * that one would stay for ever, unseen, and take every touch.
 */
export function useTurn(isWanted: boolean) {
  const { line, isOpen: isAroundOpen } = useContext(Around);
  const isOpen = isWanted && isAroundOpen;
  const [inside] = useState<Line>(() => new Set());
  const [isSeen, setSeen] = useState(false);
  // Whatever closes in the same drawing has left by then.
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
