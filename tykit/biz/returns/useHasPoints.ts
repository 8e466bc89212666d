import { useState } from 'react';
import { ask } from '~/api/ask';
import { heard } from '~/core/request/answer';

/** Whether the mall uses points. `askPoints` loads this; a late answer still updates the page. */
export function useHasPoints() {
  const [hasPoints, setHasPoints] = useState(false);
  const askPoints = async () => {
    const answer = await ask('GET /pointsConfig');
    setHasPoints((before) => heard(answer, ({ status }) => status === 1, before));
  };
  return { hasPoints, askPoints };
}
