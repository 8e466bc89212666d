import { useEffect, useRef, useState } from 'react';
import { pause } from '~/core/util/pause';

/** Follows a value that changes quickly: the first change at once, then the latest at most once per `wait` ms. */
export function useThrottled<Value>(value: Value, wait: number): Value {
  const [throttled, setThrottled] = useState(value);
  const next = useRef(0);
  useEffect(() => {
    if (value === throttled) return;
    let isLatest = true;
    void pause(Math.max(0, next.current - Date.now())).then(() => {
      if (!isLatest) return;
      next.current = Date.now() + wait;
      setThrottled(value);
    });
    return () => {
      isLatest = false;
    };
  }, [value, throttled, wait]);
  return throttled;
}
