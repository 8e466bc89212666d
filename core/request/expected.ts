/** How the names of kinds, states and switches end: `marketingType`, `auditStatus`, `addedFlag`, `deliverWay`. */
const KIND = /(type|status|state|flag|way|mode|style)$/i;

/** And those of counts, points and times that are left: `goodsNum`, `buyPoint`, `activityCountDown`. */
const COUNT = /(num|count|countDown|stock|volume|points?)$/i;

/** Yes or no: `isOpen`. */
const QUESTION = /^is[A-Z]/;

/** Those whose names don't show it. */
const OTHERS = new Set([
  'deliveryCycle',
  'drawCashChannel',
  'enable',
  'enabled',
  'gender',
  'postage',
  'storeTobe',
  'supportInvoice',
  'terminal',
  'vendibility',
]);

const isOneOfFew = (name: string) => KIND.test(name) || QUESTION.test(name) || OTHERS.has(name);

/** Yes or no, which some of the server's services say as 1 or 0. Drawn as it comes, a 0 would stand on the screen. */
const SWITCHES = new Set(
  `activityWillEnd bookingSaleFlag buyCycleFlag canCheckFlag canRefund canReturn canReturnFlag cancelFlag
  canfetchFlag collectFlag configFlag couponStarted couponWillEnd crossBorderFlag directPaymentFlag
  electronicCouponFlag fetchFlag followFlag freightFreeFlag grouponFlag hasBalance hasCreditArrears hasFetched
  hasOpen hasWaitFetchedFlag isAppointmentSaleGoods isBargain isBookingSaleGoods isDeposit isFlashSaleGoods
  isFollowed isForgetPassword isGift isJDLogistics isPreferential isPresale isReturn isSamClub isSelf leftFlag
  loginFlag nearOverdue notShowProvideFlag onlineFlag ordersFlag pickupFlag restrictedAddressFlag returningFlag
  sellOutFlag sendCouponFlag signFlag singleSpecFlag splitOrderFlag storeBagsFlag suitMarketingFlag virtualFlag
  wxFlag`.split(/\s+/),
);
const isDigit = (value: unknown) => [0, 1, '0', '1'].includes(value as string);

/** Names that end like a count's, and hold a text. */
const TEXTS = new Set(['houseNum']);

/** And amounts of money: `goodsPrice`, `drawCashSum`. As texts, 98 would be more than 100. */
const AMOUNT = /(price|amount|sum|balance|commission)$/i;
const MONEY = /^-?\d{1,9}(\.\d{1,2})?$/;

/** "007" and "1.0" are texts. */
const WHOLE = /^(0|-?[1-9]\d{0,8})$/;

/** Under a kind's name a long one is a code. */
const isNumber = (text: string, name: string) =>
  !TEXTS.has(name) &&
  (WHOLE.test(text)
    ? COUNT.test(name) || AMOUNT.test(name) || (text.length < 4 && isOneOfFew(name))
    : MONEY.test(text) && AMOUNT.test(name));

/**
 * A copy of what has come under a name, as the code counts on it: what is empty is absent, kinds, states, counts and
 * amounts are numbers, also where one of the server's services sends them as text, and what says yes or no is a boolean.
 */
export function asExpected(value: unknown, name = ''): unknown {
  if (SWITCHES.has(name) && isDigit(value)) return Number(value) === 1;
  if (typeof value === 'string') return isNumber(value, name) ? Number(value) : value;
  if (Array.isArray(value)) {
    // `thirdPlatformTypes`
    const one = name.replace(/s$/, '');
    return value.filter((item) => item != null).map((item) => asExpected(item, one));
  }
  if (typeof value !== 'object' || value === null) return value ?? undefined;
  const copy: Record<string, unknown> = {};
  for (const [key, item] of Object.entries(value)) if (item != null) copy[key] = asExpected(item, key);
  return copy;
}
