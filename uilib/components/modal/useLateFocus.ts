import { useEffect, useRef } from 'react';
import type { InputHandle } from '~/tykit/Text';

/** Focuses a field of a dialog after the dialog has opened. Earlier, the keyboard would not come up. */
export function useLateFocus() {
  const field = useRef<InputHandle>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), 200);
    return () => clearTimeout(timer);
  }, []);
  return field;
}
