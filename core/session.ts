const atStart = {
  /** The login token; empty while nobody is logged in. */
  token: '',
  /** Whose screens are open: who is logged in, or was until the login expired. Empty for a visitor. */
  customerId: '',
  /** The token of an account that has not yet completed its registration. */
  accountToken: '',
  /** Visitors must log in. */
  needLogin: false,
  /** One-click login is offered. */
  oneLogin: false,
  /** "1" for a distributor. */
  isDistributor: '',
  /** The mall has disabled him as one, and why. */
  distributorBan: undefined as { reason?: string } | undefined,
  /** What has gone into his shop and out of it in this run, by SKU: lists that were loaded before say otherwise. */
  inOwnShop: {} as Readonly<Record<string, { isIn: boolean; time: number }>>,
  /** Distribution is switched on for the mall. */
  openFlag: 0,
  /** The customer is an approved enterprise. */
  isEnterprise: false,
  /** The customer has a paid membership, and until when, in milliseconds. */
  isPaymember: false,
  paidUntil: Number.POSITIVE_INFINITY,
  /** Links of the server's tabs, once it has named them: they decide whether a screen opens as a tab. */
  routerList: undefined as string[] | undefined,
  /** How the mall shows goods, by the question that was asked. */
  goodsSettings: {} as Readonly<Record<string, { time: number; value: unknown }>>,
  /** What the server calls regions, by their ids. */
  regionNames: {} as Readonly<Record<string, string>>,
  /** The page that the page-link tab shows. */
  pageLink: undefined as { pageType?: string; pageCode?: string; storeId?: string | number } | undefined,
  /** What the operator has set for pages of the page builder. */
  mainPageConfig: undefined as object | undefined,
  /** The screen in front. */
  currentRouteName: 'Main',
  /** The stack's screens before the last navigation. */
  historyRootState: [] as readonly { name: string; params?: object }[],
  /** The last navigation, when it went to `GoodsList`; otherwise empty. */
  routerParams: {} as { routeName?: string; params?: Record<string, unknown> },
  /** This device focuses text inputs by itself. */
  keyBoardShow: false,
  /** How far an order's long form had been scrolled, in points; empty: it opens at its top. */
  y: '' as number | '',
  /** What is being submitted, and until when no further press of its button counts. */
  underWay: {} as Readonly<Record<string, number>>,
  /** What has been typed into forms and not sent yet, by form. */
  drafts: {} as Readonly<Record<string, object>>,
  /** Store delivery is switched on. */
  O2O: false,
  /** What one step of an account's change has proved, for the step after it. It never lies on the device. */
  proofs: {} as {
    readonly FORGET_CODE?: string;
    readonly CUSTOMER_ID?: string;
    readonly OLD_VERIFY_CODE?: string;
    readonly PAY_OLD_VERIFY_CODE?: string;
  },
};

/** What the whole app knows of this run, in memory only. */
export const session = { ...atStart };

/** What the mall and the device have said, whoever is logged in. */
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

/** Nothing of the customer stays in memory. */
export function clearSession(): void {
  Object.assign(session, atStart, Object.fromEntries(STAYS.map((key) => [key, session[key]])));
}
