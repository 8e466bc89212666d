import { config } from '../core/config';
import { hooks } from '../core/hooks';
import { tip } from '../core/msg';
import { NETWORK_FAILURE, succeeded } from '../core/request/answer';
import { Fetch } from '../core/request/fetch';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { parseJson } from '../core/util/text';
import { deviceModel } from '../platform/model';
import { push } from '../platform/push';
import { splash } from '../platform/splash';
import type { RoutingRecord } from '../tykit/pageReplace';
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
 * Asks for the server until it answers and the login check has succeeded, then calls `ready`. Returns the function that
 * stops asking.
 */
export function reachServer(ready: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stopped = false;
  const probe = async () => {
    const busy = Fetch('/recommend/config', {}, config.BFF_HOST).then(
      ({ code }) => code === NETWORK_FAILURE.code,
      () => false,
    );
    const patience = new Promise((resolve) => setTimeout(resolve, TAB_PATIENCE));
    const tabs = Promise.race([loadBar(), patience]).catch(() => undefined);
    const checked = (await checkLogin()) && !(await busy);
    if (checked) await tabs;
    if (stopped) return;
    splash.hide();
    if (!checked) {
      tellNetwork('您的网络不给力！');
      timer = setTimeout(probe, PROBE_EVERY);
      return;
    }
    ready();
  };
  void probe();
  return () => {
    stopped = true;
    clearTimeout(timer);
  };
}

export function readDevice(): void {
  session.keyBoardShow = AUTO_FOCUS_MODELS.includes(deviceModel ?? '');
  session.O2O = Boolean(hooks.o2oFlag?.());
}

/** Keeps the push service's device token, and opens the screens that messages lead to. */
export function listenToPush(): void {
  push.onToken((token) => void storage.set('duv@deviceToken', token));
  push.onMessage((routing) => {
    const record = parseJson<RoutingRecord>(routing);
    whenReady(async () => (await import('../tykit/pageReplace')).pageReplace(record));
  });
}

/** The about screen shows the mall's copyright line. */
export async function keepCopyright(): Promise<void> {
  const answer = await Fetch<{ copyright?: string }>('/system/baseConfig');
  if (succeeded(answer)) await storage.set(cache.CACHE_COPYRIGHT, answer.context?.copyright ?? '');
}
