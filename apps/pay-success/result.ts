import { ask } from '~/api/ask';
import type { PayOrdersResponse, PayOrderVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import type { RouteParams } from '~/core/routes';
import { pause } from '~/core/util/pause';
import { parseJson } from '~/core/util/text';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { readDistribution } from '~/tykit/biz/account/roles';
import type { LinkRecord } from '~/tykit/biz/adverts/link';

const UNPAID = 1;
const UNCONFIRMED = 2;
/** How often the mall is asked, a second apart: the payment app's news takes a moment to reach it. */
const LOOKS = 4;
const SECOND = 1_000;

type Paid = Partial<RouteParams['PaySuccess']>;

export interface AdvertPicture {
  artworkUrl?: string;
  link?: LinkRecord;
}

/** The result of a payment, as the mall knows it. */
export interface Result {
  /** "online": the payment has arrived. "offline": a transfer was reported, and awaits confirmation. */
  outcome: 'online' | 'offline';
  payOrders: readonly PayOrderVO[];
  relationGoodsIdList: readonly string[];
  advInfos: readonly AdvertPicture[];
  /** The purchase brings coupons. */
  sendCouponFlag: boolean;
}

/** The orders that were paid, without cancelled orders of the same purchase. */
const ordersOf = (context: PayOrdersResponse): readonly PayOrderVO[] =>
  (Array.isArray(context.payOrders) ? context.payOrders : [context]).filter(({ flowState }) => flowState !== 'VOID');

const picturesOf = (text: string | undefined): AdvertPicture[] => {
  const pictures = parseJson<AdvertPicture[]>(text);
  return Array.isArray(pictures) ? pictures : [];
};
function advertsOf({ payAdvertisementVO, payAdvertisementVOS = [] }: PayOrdersResponse): AdvertPicture[] {
  if (payAdvertisementVOS.length) return payAdvertisementVOS.flatMap((advert) => picturesOf(advert.advertisementImg));
  return picturesOf(payAdvertisementVO?.advertisementImg);
}

export const toOrder = ({ tid }: Paid): void =>
  tid
    ? msg.emit('router: replace', { routeName: 'OrderDetail', oId: tid })
    : msg.emit('router: replace', { routeName: 'OrderList', orderPay: true });

async function askOnce({ tid, parentTid = '' }: Paid) {
  requestPool.forget();
  const answer = await (tid
    ? ask('GET /trade/payOrder/:tid', { tid })
    : ask('GET /trade/payOrders/:parentTid', { parentTid }));
  const payOrders = succeeded(answer) ? ordersOf(answer.context) : [];
  const isAny = (state: number) => payOrders.some(({ payOrderStatus }) => payOrderStatus === state);
  return { answer, payOrders, isAny };
}

/** Stands for an unpaid order, which opens the order's own page instead. */
const NOT_PAID = { code: 'not paid' };

/** Loads the result of a payment. The id may come from an address, so the order has to prove that it is paid. */
export async function loadResult(paid: Paid): Promise<ApiResponse<Result>> {
  let latest = await askOnce(paid);
  for (let look = 1; look < LOOKS && latest.isAny(UNPAID); look++) {
    await pause(SECOND);
    latest = await askOnce(paid);
  }
  const { answer, payOrders, isAny } = latest;
  if (!succeeded(answer)) return { ...answer, context: undefined };
  if (!payOrders.length || isAny(UNPAID)) return NOT_PAID;
  // Buying a gift pack makes the customer a distributor, so his status is read again.
  if (!isDistributor()) void readDistribution();
  const { context } = answer;
  return {
    ...answer,
    context: {
      outcome: isAny(UNCONFIRMED) ? 'offline' : (paid.payType ?? 'online'),
      payOrders,
      relationGoodsIdList: context.goodsIdList ?? [],
      advInfos: advertsOf(context),
      sendCouponFlag: Boolean(context.sendCouponFlag),
    },
  };
}

/** Opens the page of an unpaid order. After other refusals the buyer stays here and can try again. */
export function leadOn(refusal: ApiResponse, paid: Paid): void {
  if (refusal === NOT_PAID) toOrder(paid);
}
