import { ask } from '../api/ask';
import { readServerClock } from '../api/serverClock';
import { hooks } from '../core/hooks';
import { tip } from '../core/msg';
import { NETWORK_FAILURE, succeeded } from '../core/request/answer';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { inTime } from '../core/util/inTime';
import { parseJson } from '../core/util/text';
import { deviceModel } from '../platform/model';
import { push } from '../platform/push';
import { splash } from '../platform/splash';
import { storedLogin } from '../tykit/biz/account/loggedIn';
import type { RoutingRecord } from '../tykit/biz/pages/pageReplace';
import { fetchVisitorRule, resumeLogin } from './login';
import { whenReady } from './navigation/container';
import { loadBar } from './navigation/tabs';

const PROBE_EVERY = 2_000;
/** After this time (ms) a second attempt begins: in a tunnel a connection stays open and may never answer. */
const HANGS = 5_000;
/**
 * The longest time (ms) that the start waits for an answer that it can do without. Without the server's tabs the default
 * ones are shown; without its clock, a phone whose own is wrong shows sales as over.
 */
const PATIENCE = 1_000;
const AUTO_FOCUS_MODELS = ['OPPO R9m'];

let networkTipShown = false;
function tellNetwork(text: string): void {
  if (!networkTipShown) tip(text);
  networkTipShown = true;
}

type Found = 'ready' | 'stopped' | 'away';

/**
 * Tells whether the server answers, and reads the rule for visitors and the tabs. Visitors get in only if that rule is
 * read. For customers whose login is stored, an answer with the settings of the recommendations is enough.
 */
async function lookForServer(): Promise<Found> {
  const settings = ask('GET /recommend/config');
  const more = Promise.allSettled([inTime(loadBar(), PATIENCE), inTime(readServerClock(), PATIENCE)]);
  const rule = fetchVisitorRule();
  const isForCustomer = async () =>
    Boolean((await storedLogin())?.token) && succeeded((await inTime(settings, PATIENCE)) ?? NETWORK_FAILURE);
  const isFound = (await inTime(rule, PATIENCE)) || (await isForCustomer()) || (await rule);
  // This answer also reports a stopped mall. The answer with the theme does so too, but it may come too late.
  const answer = await (isFound ? inTime(settings, PATIENCE) : settings);
  if (answer?.status === 'STOP_1') return 'stopped';
  if (!isFound) return 'away';
  await more;
  return 'ready';
}

let ahead: Promise<Found> | undefined;
/** Starts the first attempt early: it needs no screens, so it runs while the mall's colours are being loaded. */
export function lookAhead(): void {
  ahead = lookForServer();
}

/** Asks the server until it answers, then calls `ready`, or `stopped`. Returns the function that ends the attempts. */
export function reachServer(ready: () => void, stopped: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasEnded = false;
  const end = () => {
    hasEnded = true;
    clearTimeout(timer);
  };
  const probeIn = (wait: number) => {
    clearTimeout(timer);
    timer = setTimeout(probe, wait);
  };
  const probe = async () => {
    const looked = ahead ?? lookForServer();
    ahead = undefined;
    // Another attempt begins while this one is open: the first to reach the server counts.
    probeIn(HANGS);
    const server = await looked;
    if (hasEnded) return;
    if (server === 'away') {
      splash.hide();
      tellNetwork('您的网络不给力！');
      return probeIn(PROBE_EVERY);
    }
    end();
    if (server === 'ready') await resumeLogin();
    splash.hide();
    if (server === 'ready') ready();
    else stopped();
  };
  void probe();
  return end;
}

/** At the first start the app asks for consent before anything else: load the code of that dialog in time. */
export async function readConsent(): Promise<void> {
  const agreed = await storage.get(cache.AGREE_PRIVATECY_POLICY);
  if (!agreed) await import('./overlays/privacy/PrivacyPolicyModal').catch(() => undefined);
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

/** Stores the mall's copyright line for the about screen. */
export async function keepCopyright(): Promise<void> {
  const answer = await ask('GET /system/baseConfig');
  if (succeeded(answer)) await storage.set(cache.CACHE_COPYRIGHT, answer.context.copyright ?? '');
}
