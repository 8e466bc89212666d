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
import type { RoutingRecord } from '../tykit/biz/pages/pageReplace';
import { fetchVisitorRule, resumeLogin } from './login';
import { whenReady } from './navigation/container';
import { loadBar } from './navigation/tabs';

const PROBE_EVERY = 2_000;
/** A look for the server that takes longer than this may never end: in a tunnel the line stays open, and nothing comes. */
const HANGS = 5_000;
/**
 * The start waits no longer than this for the server's tabs, until which there are the default ones, and for its clock:
 * on a phone whose own is wrong, sales would look over.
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
 * Whether the server answers; who may see the mall, and its tabs, are then known. Only the visitors' rule decides: the
 * settings of the recommendations may fail without shutting the mall.
 */
async function lookForServer(): Promise<Found> {
  const asked = ask('GET /recommend/config');
  const more = Promise.allSettled([inTime(loadBar(), PATIENCE), inTime(readServerClock(), PATIENCE)]);
  // A customer who is logged in needs no rule for visitors: any success shows that there is a line.
  const isThere = async () => succeeded((await inTime(asked, PATIENCE)) ?? NETWORK_FAILURE);
  const isFound = (session.token && (await isThere())) || (await fetchVisitorRule());
  // The settings' answer also tells that the mall is stopped. The theme's, the first of the start, may have come too late.
  const answer = await (isFound ? inTime(asked, PATIENCE) : asked);
  if (answer?.status === 'STOP_1') return 'stopped';
  if (!isFound) return 'away';
  await more;
  return 'ready';
}

let ahead: Promise<Found> | undefined;
/** The first look for the server needs no screens: it can begin while the mall's colours are still asked for. */
export function lookAhead(): void {
  ahead = lookForServer();
}

/** Looks for the server until it is found, then calls `ready`, or `stopped`. Returns the function that ends the looking. */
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
    // Another one begins beside it: the first that finds the server counts.
    probeIn(HANGS);
    const found = await looked;
    if (hasEnded) return;
    if (found === 'away') {
      splash.hide();
      tellNetwork('您的网络不给力！');
      return probeIn(PROBE_EVERY);
    }
    end();
    if (found === 'ready') await resumeLogin();
    splash.hide();
    if (found === 'ready') ready();
    else stopped();
  };
  void probe();
  return end;
}

/** Whoever starts for the first time is asked for his consent before anything else: what asks is at hand by then. */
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

/** The about screen shows the mall's copyright line. */
export async function keepCopyright(): Promise<void> {
  const answer = await ask('GET /system/baseConfig');
  if (succeeded(answer)) await storage.set(cache.CACHE_COPYRIGHT, answer.context.copyright ?? '');
}
