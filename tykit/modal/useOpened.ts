import { useCallback, useState } from 'react';

interface Opened<T> {
  /** What it was opened for. */
  of: T;
  /** Closes this one. When another has been opened since, that one stays. */
  close: () => void;
}

/**
 * A dialog or a panel that is opened for one thing of several: an order, an invoice. What comes late of the first closes
 * only the first.
 */
export function useOpened<T>(): [opened: Opened<T> | undefined, open: (of: T) => void] {
  const [opened, setOpened] = useState<Opened<T>>();
  const open = useCallback((of: T) => {
    const mine: Opened<T> = { of, close: () => setOpened((now) => (now === mine ? undefined : now)) };
    setOpened(mine);
  }, []);
  return [opened, open];
}
