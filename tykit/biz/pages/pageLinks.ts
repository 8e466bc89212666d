import type { Destination } from '~/core/events/router';
import { mayComeFromOutside } from '~/core/fromOutside';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { getHashParam } from '~/tykit/html/hashParam';
import { link } from '../adverts/link';
import { goodsList } from '../goods/open';
import { openCustomerService } from './customerService';

/** Where something on a page of the page builder leads. */
export interface PageLink {
  /** "miniLink": another company's mini program. */
  type?: string;
  app?: {
    routeName?: string;
    params?: Record<string, unknown>;
    cateUuid?: string;
    pageId?: string | number;
  };
  wechat?: { pathname?: string };
}

/** Screens that are tabs where the server has made them tabs, by the tab's own name. */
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

/** What a page may say to the screen that it opens. Shops make pages too. */
function harmless(destination: object): object {
  const { routeName, ...params } = destination as Record<string, unknown>;
  const given = Object.entries(params).filter(([name, value]) => mayComeFromOutside(String(routeName), name, value));
  return { routeName, ...Object.fromEntries(given) };
}

/** Opens what a page leads to. */
export function openPageLink(target: PageLink): void {
  if (target.type === 'miniLink') {
    void link({ linkKey: 'miniLink', info: { pageId: target.app?.pageId } });
  } else if (target.app?.routeName === 'OnlineService') {
    void openCustomerService();
  } else if (target.app?.routeName) {
    msg.emit('router: goToNext', harmless(destinationOf(target)) as Destination);
  }
}
