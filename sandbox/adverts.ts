import { type Area, held, type Mall, picture, refuse } from './mall';

interface Popup {
  popupId: string;
  popupStatus: number;
  launchFrequency: string;
  popupUrl: string;
  /** A link record as JSON. */
  jumpPage: string;
}

/** Pop-up adverts by the name of their page. */
const popups = held(() => new Map<string, Popup[]>());

function publish(mall: Mall, page: string, popup: Partial<Popup>): Popup {
  const others = popups(mall).get(page) ?? [];
  const added = {
    popupId: `${page}-${others.length + 1}`,
    popupStatus: 1,
    launchFrequency: '1',
    popupUrl: picture('🧧'),
    jumpPage: JSON.stringify({ linkKey: 'appLink', info: { routeName: 'CouponCenter' } }),
    ...popup,
  };
  popups(mall).set(page, [...others, added]);
  return added;
}

/** Mini programs of other companies that the mall links to. */
const externalPages = new Map([['e1', { originalId: 'gh_partner', pageLink: 'pages/index/index?from=mall' }]]);

export const adverts: Area = {
  everybody: {
    'POST /popup_administration/page_management_popup_administration': ({ mall, body }) => ({
      popupAdministrationVOS:
        popups(mall).get(String((body as { applicationPageName?: string }).applicationPageName)) ?? [],
    }),
    'GET /app/external/link/:pageId': ({ params }) => {
      const page = externalPages.get(params.pageId ?? '') ?? refuse('K000009', '页面不存在');
      return {
        appExternalConfigVO: { originalId: page.originalId },
        appExternalLinkVO: { pageLink: page.pageLink },
      };
    },
  },
  /** Page views. */
  elsewhere: { 'POST /ty.gif': () => null },
  controls: {
    'publish a pop-up': {
      title: '投放弹窗广告',
      needs: ['page', 'launchFrequency'],
      run: (mall, { page = 'shoppingCart', ...popup }) => publish(mall, page, popup),
    },
  },
};
