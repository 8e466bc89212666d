import { useEffect, useState, useSyncExternalStore } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { drawing } from '~/core/util/drawing';
import { ErrorBoundary } from '../page/ErrorBoundary';
import { TipModal } from './TipModal';

/** The app's one toast, and the places that could show it: the last of them lies in front. */
let message: (Events['app:tip'] & { count: number }) | undefined;
let count = 0;
let hosts: object[] = [];
const { watch, drawAll } = drawing();

const show = (next?: Events['app:tip']) => {
  count += 1;
  message = next && { ...next, count };
  drawAll();
};
msg.on('app:tip', show);
msg.on('app:tipOver', ({ texts }) => message && texts.includes(message.text) && show());

/**
 * Shows the tips of the whole app. One lies over the screens and one in each layer of the system's own, which would
 * hide the others; a tip that outlives its layer goes on in the next one.
 */
export function TipHost() {
  const [me] = useState(() => ({}));
  useEffect(() => {
    hosts = [...hosts, me];
    drawAll();
    return () => {
      hosts = hosts.filter((host) => host !== me);
      drawAll();
    };
  }, [me]);
  const shown = useSyncExternalStore(watch, () => (hosts.at(-1) === me ? message : undefined));
  if (!shown) return null;
  const { count: key, ...tip } = shown;
  // One that can't be drawn is passed over; the next one can.
  return (
    <ErrorBoundary fallbackComponent={null} onError={() => show()}>
      {/* Each one can be read as long as any other, also when it has taken the place of the one before. */}
      <TipModal key={key} visible {...tip} onTipDisappear={() => show()} />
    </ErrorBoundary>
  );
}
