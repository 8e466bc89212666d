import { useEffect, useState, useSyncExternalStore } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { drawing } from '~/core/util/drawing';
import { ErrorBoundary } from '../page/ErrorBoundary';
import { TipModal } from './TipModal';

/** The app's one toast, and the mounted hosts that could show it. The last host lies in front. */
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
 * Shows the tips of the whole app. One host lies over the screens, and one in each native modal, which would hide the
 * others. When a modal closes before its tip ends, the next host shows the rest.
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
  // A tip that fails to render is skipped, and the next one is shown.
  return (
    <ErrorBoundary fallbackComponent={null} onError={() => show()}>
      {/* A new key for each tip, so that it gets its full time even if it replaces another one. */}
      <TipModal key={key} visible {...tip} onTipDisappear={() => show()} />
    </ErrorBoundary>
  );
}
