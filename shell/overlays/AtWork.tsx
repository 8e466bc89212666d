import { useEffect, useState } from 'react';
import { msg } from '~/core/msg';
import { Loading } from '~/tykit/page/Loading';

/** What is done sooner needs no sign. */
const SOON = 300;

/** Turns over the screen while something is done whose button is gone: the dialog or the panel that it was in has closed. */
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
