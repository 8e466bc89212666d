import { useCallback, useState } from 'react';

interface Opened<T> {
  /** The subject of the dialog, for instance an order. */
  of: T;
  /** Closes only this dialog, not another one opened since. */
  close: () => void;
}

/**
 * Holds a dialog or panel that is opened for one of several things (an order, an invoice), so that a late answer closes
 * only its own dialog.
 */
export function useOpened<T>(): [opened: Opened<T> | undefined, open: (of: T) => void] {
  const [opened, setOpened] = useState<Opened<T>>();
  const open = useCallback((of: T) => {
    const mine: Opened<T> = { of, close: () => setOpened((now) => (now === mine ? undefined : now)) };
    setOpened(mine);
  }, []);
  return [opened, open];
}
