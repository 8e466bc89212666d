import { useEffect, useState } from 'react';
import { msg } from '~/core/msg';
import { Loading } from '~/tykit/page/Loading';

/** Work that ends within this time (ms) shows no spinner. */
const SOON = 300;

/** A spinner over the screen for work whose button is gone, because its dialog or panel has closed. */
export function AtWork() {
  const [tasks, setTasks] = useState(0);
  const [isShown, setShown] = useState(false);
  useEffect(
    () =>
      msg.on('app:atWork', (task) => {
        const end = () => setTasks((count) => count - 1);
        setTasks((count) => count + 1);
        task.then(end, end);
      }),
    [],
  );
  const isBusy = tasks > 0;
  useEffect(() => {
    if (!isBusy) return setShown(false);
    const timer = setTimeout(() => setShown(true), SOON);
    return () => clearTimeout(timer);
  }, [isBusy]);
  return isShown ? <Loading /> : null;
}
