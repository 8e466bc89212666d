import { useEffect, useRef, useState } from 'react';

/** Follows what changes quickly: the first change at once, then at most one in `wait` milliseconds, always the latest. */
export function useThrottled<Value>(value: Value, wait: number): Value {
  const [taken, take] = useState(value);
  const next = useRef(0);
  useEffect(() => {
    if (value === taken) return;
    const timer = setTimeout(
      () => {
        next.current = Date.now() + wait;
        take(value);
      },
      Math.max(0, next.current - Date.now()),
    );
    return () => clearTimeout(timer);
  }, [value, taken, wait]);
  return taken;
}
