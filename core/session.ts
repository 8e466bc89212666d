const atStart = {
  /** The login token; empty while nobody is logged in. */
  token: '',
  /** The customer whose screens are open. It stays when his login expires; empty for a visitor. */
  customerId: '',
  /** The token of an account that has not yet completed its registration. */
  accountToken: '',
  /** Visitors must log in. */
  needLogin: false,
  /** One-click login is offered. */
  oneLogin: false,
  /** "1" for a distributor. */
  isDistributor: '',
  /** Set when the mall has disabled the customer as a distributor, with its reason. */
  distributorBan: undefined as { reason?: string } | undefined,
  /**
   * Goods that the distributor has put into his shop or taken out in this run, by SKU: newer than lists loaded before.
   */
  inOwnShop: {} as Readonly<Record<string, { isIn: boolean; time: number }>>,
  /** Distribution is switched on for the mall. */
  openFlag: 0,
  /** The customer is an approved enterprise. */
  isEnterprise: false,
  /** The customer has a paid membership; `paidUntil` is its end, in milliseconds. */
  isPaymember: false,
  paidUntil: Number.POSITIVE_INFINITY,
  /** Links of the server's tabs, once it has named them: they decide whether a screen opens as a tab. */
  routerList: undefined as string[] | undefined,
  /** The mall's settings for showing goods, by the request that fetched them. */
  goodsSettings: {} as Readonly<Record<string, { time: number; value: unknown }>>,
  /** The server's names of regions, by their ids. */
  regionNames: {} as Readonly<Record<string, string>>,
  /** The page that the page-link tab shows. */
  pageLink: undefined as { pageType?: string; pageCode?: string; storeId?: string | number } | undefined,
  /** The operator's settings for pages of the page builder. */
  mainPageConfig: undefined as object | undefined,
  /** The screen in front. */
  currentRouteName: 'Main',
  /** The stack's screens before the last navigation. */
  historyRootState: [] as readonly { name: string; params?: object }[],
  /** The last navigation, when it went to `GoodsList`; otherwise empty. */
  routerParams: {} as { routeName?: string; params?: Record<string, unknown> },
  /** Text inputs take the focus when their screen opens. Set on some phone models only. */
  keyBoardShow: false,
  /** How far an order's long form had been scrolled, in points; empty: it opens at its top. */
  y: '' as number | '',
  /** Work under way, by name, with the time until which further presses of its button are ignored. */
  underWay: {} as Readonly<Record<string, number>>,
  /** Texts typed into forms and not sent yet, by form. */
  drafts: {} as Readonly<Record<string, object>>,
  /** Store delivery is switched on. */
  O2O: false,
  /** Proofs that one step of an account change hands to the next step. They are never stored on the device. */
  proofs: {} as {
    readonly FORGET_CODE?: string;
    readonly CUSTOMER_ID?: string;
    readonly OLD_VERIFY_CODE?: string;
    readonly PAY_OLD_VERIFY_CODE?: string;
  },
};

/** The app-wide state of this run, in memory only. */
export const session = { ...atStart };

/** Facts about the mall and the device, which don't depend on the customer. */
const STAYS = [
  'needLogin',
  'oneLogin',
  'routerList',
  'regionNames',
  'pageLink',
  'mainPageConfig',
  'currentRouteName',
  'keyBoardShow',
  'O2O',
] as const satisfies (keyof typeof atStart)[];

/** Removes the customer's data from memory. */
export function clearSession(): void {
  Object.assign(session, atStart, Object.fromEntries(STAYS.map((key) => [key, session[key]])));
}
