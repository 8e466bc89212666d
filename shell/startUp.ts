import { ask } from '../api/ask';
import { hooks } from '../core/hooks';
import { tip } from '../core/msg';
import { NETWORK_FAILURE, succeeded } from '../core/request/answer';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { parseJson } from '../core/util/text';
import { deviceModel } from '../platform/model';
import { push } from '../platform/push';
import { splash } from '../platform/splash';
import type { RoutingRecord } from '../tykit/biz/pages/pageReplace';
import { checkLogin } from './login';
import { whenReady } from './navigation/container';
import { loadBar } from './navigation/tabs';

const PROBE_EVERY = 2_000;
/** The first start waits no longer than this for the server's tabs; until they come there are the default ones. */
const TAB_PATIENCE = 1_000;
const AUTO_FOCUS_MODELS = ['OPPO R9m'];

let networkTipShown = false;
function tellNetwork(text: string): void {
  if (!networkTipShown) tip(text);
  networkTipShown = true;
}

/**
 * Asks for the server until it answers and the login check has succeeded, then calls `ready`, or `stopped` when the
 * service is. Returns the function that ends the asking.
 */
export function reachServer(ready: () => void, stopped: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasEnded = false;
  const probe = async () => {
    const asked = ask('GET /recommend/config');
    const patience = new Promise((resolve) => setTimeout(resolve, TAB_PATIENCE));
    const tabs = Promise.race([loadBar(), patience]).catch(() => undefined);
    const isChecked = await checkLogin();
    const answer = await asked;
    const isReached = isChecked && answer.code !== NETWORK_FAILURE.code;
    if (isReached) await tabs;
    if (hasEnded) return;
    splash.hide();
    // The first request of the start may have been answered too late to say so.
    if (answer.status === 'STOP_1') return stopped();
    if (!isReached) {
      tellNetwork('您的网络不给力！');
      timer = setTimeout(probe, PROBE_EVERY);
      return;
    }
    ready();
  };
  void probe();
  return () => {
    hasEnded = true;
    clearTimeout(timer);
  };
}

export function readDevice(): void {
  session.keyBoardShow = AUTO_FOCUS_MODELS.includes(deviceModel ?? '');
  session.O2O = Boolean(hooks.o2oFlag());
}

/** Keeps the push service's device token, and opens the screens that messages lead to. */
export function listenToPush(): void {
  push.onToken((token) => void storage.set('duv@deviceToken', token));
  push.onMessage((routing) => {
    const record = parseJson<RoutingRecord>(routing);
    whenReady(async () => (await import('../tykit/biz/pages/pageReplace')).pageReplace(record));
  });
}

/** The about screen shows the mall's copyright line. */
export async function keepCopyright(): Promise<void> {
  const answer = await ask('GET /system/baseConfig');
  if (succeeded(answer)) await storage.set(cache.CACHE_COPYRIGHT, answer.context.copyright ?? '');
}
