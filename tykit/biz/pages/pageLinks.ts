import type { Destination } from '~/core/events/router';
import { mayComeFromOutside } from '~/core/fromOutside';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { getHashParam } from '~/tykit/html/hashParam';
import { link } from '../adverts/link';
import { goodsList } from '../goods/open';
import { openCustomerService } from './customerService';

/** The target of a link on a page of the page builder. */
export interface PageLink {
  /** "miniLink": the mini program of another company. */
  type?: string;
  app?: {
    routeName?: string;
    params?: Record<string, unknown>;
    cateUuid?: string;
    pageId?: string | number;
  };
  wechat?: { pathname?: string };
}

/** Screens that may be tabs: `tab` is the tab's name in the server's bar, `otherwise` the route if it has none. */
const tabs: Record<string, { tab: string; otherwise: string }> = {
  UserCenter: { tab: 'UserCenter', otherwise: 'UserCenterWithoutBottom' },
  PurchaseOrder: { tab: 'cart', otherwise: 'PurchaseOrderWithoutBottom' },
  RewardCenter: { tab: 'distribution', otherwise: 'RewardCenterWithoutBottom' },
};

function destinationOf({ app = {}, wechat }: PageLink): object {
  const { routeName = '', cateUuid, params = {} } = app;
  const { cateUuid2 } = (params.search ?? {}) as { cateUuid2?: string };
  const tab = tabs[routeName];
  const isTab = (name: string) => Boolean(session.routerList?.includes(name));
  if (routeName === 'StoreMain') {
    const { storeId } = getHashParam(wechat?.pathname);
    return { routeName: 'GoodsListWithoutBottom', showGoBack: true, ...params, storeId: storeId ?? params.storeId };
  }
  if (routeName === 'GoodsList') {
    if (params.storeId) return { routeName: 'GoodsListWithoutBottom', showGoBack: true, ...params };
    return goodsList({ cateUuid: cateUuid || cateUuid2, ...params });
  }
  if (tab && !isTab(tab.tab)) return { routeName: tab.otherwise, ...params };
  return { routeName, cateUuid, ...params };
}

/** Removes parameters that a page must not set. Pages are also made by shops. */
function harmless(destination: object): object {
  const { routeName, ...params } = destination as Record<string, unknown>;
  const allowed = Object.entries(params).filter(([name, value]) => mayComeFromOutside(String(routeName), name, value));
  return { routeName, ...Object.fromEntries(allowed) };
}

/** Opens the target of a link on a page. */
export function openPageLink(target: PageLink): void {
  if (target.type === 'miniLink') {
    void link({ linkKey: 'miniLink', info: { pageId: target.app?.pageId } });
  } else if (target.app?.routeName === 'OnlineService') {
    void openCustomerService();
  } else if (target.app?.routeName) {
    msg.emit('router: goToNext', harmless(destinationOf(target)) as Destination);
  }
}
