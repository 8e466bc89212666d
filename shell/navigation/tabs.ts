import { useSyncExternalStore } from 'react';
import { ask } from '~/api/ask';
import type { BottomNavMobileResponse } from '~/api/records/system';
import type { RouteName } from '~/core/events/router';
import { isDecided, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { storage } from '~/core/storage/storage';
import { drawing } from '~/core/util/drawing';
import { parseJson } from '~/core/util/text';
import type { IconName } from '~/tykit/Icon';

/** A tab's picture: an address from the server, or one of the app's own icons. */
export interface TabEntry {
  key: RouteName;
  tabName: string;
  activeIcon?: string;
  inActiveIcon?: string;
  icon?: IconName;
}

export interface TabBar {
  tabs: TabEntry[];
  background?: string;
  /** The app's own bar, not one that the server has set. */
  isOwn?: true;
}

/** The routes that show the screens of tabs as cards, which have a back button. */
const cards: { [Name in RouteName]?: RouteName } = {
  GoodsList: 'GoodsListWithoutBottom',
  PurchaseOrder: 'PurchaseOrderWithoutBottom',
  RewardCenter: 'RewardCenterWithoutBottom',
  UserCenter: 'UserCenterWithoutBottom',
};

/** The route under which a screen opens: messages and links name a tab's route even where the bar has no such tab. */
export const nameNow = (name: RouteName): RouteName => (currentTabs().includes(name) ? name : (cards[name] ?? name));

const HOME: TabEntry = { key: 'Main', tabName: '首页', icon: 'home' };

const defaults: TabBar = {
  isOwn: true,
  tabs: [
    HOME,
    { key: 'AllList', tabName: '分类', icon: 'categories' },
    { key: 'PurchaseOrder', tabName: '购物车', icon: 'cart' },
    { key: 'UserCenter', tabName: '我的', icon: 'user' },
  ],
};

const routeOfLink: Record<string, RouteName | undefined> = {
  UserCenter: 'UserCenter',
  category: 'AllListWithTarBar',
  allProduct: 'GoodsList',
  distribution: 'RewardCenter',
  cart: 'PurchaseOrder',
  live: 'Live',
  main: 'Main',
};

/** The present bar. */
let bar = defaults;
const { watch, drawAll } = drawing();

function take(next: TabBar): void {
  bar = next;
  drawAll();
}

/** The routes that open as tabs. */
export const currentTabs = (): RouteName[] => bar.tabs.map(({ key }) => key);
export const useBar = (): TabBar => useSyncExternalStore(watch, () => bar);

/**
 * Uses the app's own bar when the server has none, or none that can be drawn. `session.routerList` keeps only the links
 * that are tabs there too: all others would open a card without a way back.
 */
export function dropServerBar(): void {
  take(defaults);
  session.routerList = session.routerList?.filter((link) => currentTabs().some((key) => key === routeOfLink[link]));
}

/** Links longer than this are page-link records in JSON. */
const LONGEST_NAME = 20;

/** Builds the bar. The home tab is always first; an item whose link leads nowhere is left out. */
export function buildBar({ bottomNavMobileVO }: BottomNavMobileResponse): TabBar {
  const items = bottomNavMobileVO?.bottomNavItems ?? [];
  const tabs = new Map<RouteName, TabEntry>([['Main', HOME]]);
  for (const { link = '', title, selectedIconPath, iconPath } of items) {
    const isPage = link.length > LONGEST_NAME;
    if (isPage) session.pageLink = parseJson(link);
    const key = isPage ? 'PageLinkWithTabbar' : routeOfLink[link];
    if (!key) continue;
    const tabName = key === 'Main' ? HOME.tabName : (title ?? '');
    tabs.set(key, { key, tabName, activeIcon: selectedIconPath, inActiveIcon: iconPath, icon: tabs.get(key)?.icon });
  }
  session.routerList = items.map(({ link }) => link);
  return { tabs: [...tabs.values()], background: bottomNavMobileVO?.bottomNavBackgroundColor };
}

const CACHE = 'bottomNavCache';

/** Shows the bar of the last start at once, and the server's as soon as it turns out to differ. */
export async function loadBar(): Promise<void> {
  const cached = await storage.get(CACHE);
  const last = parseJson<BottomNavMobileResponse>(cached);
  if (last) take(buildBar(last));
  const fresh = refreshBar(cached).catch(() => undefined);
  // Only the very first start has to wait for the server.
  if (!last) await fresh;
}

async function refreshBar(cached: string | null): Promise<void> {
  const answer = await ask('GET /hoverNavMobile/bottomNav');
  // Without a decision of the server the present tabs stay.
  if (!isDecided(answer)) return;
  if (!succeeded(answer) || !answer.context.bottomNavMobileVO?.bottomNavItems) return dropServerBar();
  const text = JSON.stringify(answer.context);
  if (text === cached) return;
  take(buildBar(answer.context));
  await storage.set(CACHE, text);
}
