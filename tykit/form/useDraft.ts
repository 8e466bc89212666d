import { useRef, useState } from 'react';
import { drafts } from './drafts';

/**
 * What a form holds, beginning with `values`. What its user changes is a draft until the form drops it: opened again, it goes
 * on where it was. A change that comes late, like an uploaded picture's, is worked out from what the form holds by then.
 */
export function useDraft<Values extends object>(form: string, values: Values) {
  const [typed, setTyped] = useState(() => drafts.over(form, values));
  const latest = useRef(typed);
  const change = (next: Partial<Values> | ((now: Values) => Partial<Values>)): void => {
    const part = typeof next === 'function' ? next(latest.current) : next;
    latest.current = { ...latest.current, ...part };
    setTyped(latest.current);
    drafts.keep(form, part);
  };
  return [typed, change] as const;
}
