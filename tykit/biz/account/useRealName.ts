import { useCallback, useEffect, useState } from 'react';
import { askRealName, type RealName, tellRealName } from './realName';

/** Whoever has to enrol first is told so at once, and not again while nothing has changed. */
export function useRealName() {
  const [realName, setRealName] = useState<RealName>();
  const renewRealName = useCallback(() => askRealName().then(setRealName), []);
  const notice = realName?.notice?.text;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same notice comes anew with each load
  useEffect(() => {
    if (realName) tellRealName(realName);
  }, [notice]);
  return { realName, renewRealName };
}
