import { useEffect, useState } from 'react';
import { followServerClock } from '~/api/serverClock';

/** Another number whenever the server's time turns out to be another than the one that was gone by. */
export function useServerClock(): number {
  const [corrections, setCorrections] = useState(0);
  useEffect(() => followServerClock(() => setCorrections((now) => now + 1)), []);
  return corrections;
}
