import { useEffect, useState } from 'react';
import { followServerClock } from '~/api/serverClock';

/** Returns another number whenever the known time of the server is corrected. Use it as a dependency of timers. */
export function useServerClock(): number {
  const [corrections, setCorrections] = useState(0);
  useEffect(() => followServerClock(() => setCorrections((now) => now + 1)), []);
  return corrections;
}
