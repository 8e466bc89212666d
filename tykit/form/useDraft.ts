import { useRef, useState } from 'react';
import { drafts } from './drafts';

/**
 * The values of a form, starting with `values`. The user's changes are kept as a draft until the form drops it. A
 * change that comes late, like the address of an uploaded picture, can be a function of the values at that time.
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
