import { useCallback, useEffect, useState } from 'react';
import { askRealName, type RealName, tellRealName } from './realName';

/** The customer's enrolment state. If he has to enrol first, he is told once, and again when the notice changes. */
export function useRealName() {
  const [realName, setRealName] = useState<RealName>();
  const renewRealName = useCallback(() => askRealName().then(setRealName), []);
  const notice = realName?.notice?.text;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each load brings a new object, often with the same notice
  useEffect(() => {
    if (realName) tellRealName(realName);
  }, [notice]);
  return { realName, renewRealName };
}
