import { useState } from 'react';
import { ask } from '~/api/ask';
import { heard } from '~/core/request/answer';

/** Whether the mall has points, as soon as it has answered `askPoints`. A page may wait for that a moment, as an extra. */
export function useHasPoints() {
  const [hasPoints, setHasPoints] = useState(false);
  const askPoints = async () => {
    const answer = await ask('GET /pointsConfig');
    setHasPoints((before) => heard(answer, ({ status }) => status === 1, before));
  };
  return { hasPoints, askPoints };
}
