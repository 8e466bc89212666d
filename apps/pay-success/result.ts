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
/** The payment app's news takes a moment to the mall: so often it is asked, a second apart. */
const LOOKS = 4;
const SECOND = 1_000;

type Paid = Partial<RouteParams['PaySuccess']>;

export interface AdvertPicture {
  artworkUrl?: string;
  link?: LinkRecord;
}

/** What the mall knows of a payment. */
export interface Result {
  /** It has come in, or a transfer was reported that it waits for. */
  outcome: 'online' | 'offline';
  payOrders: readonly PayOrderVO[];
  relationGoodsIdList: readonly string[];
  advInfos: readonly AdvertPicture[];
  /** Coupons came with it. */
  sendCouponFlag: boolean;
}

/** What was paid for. An order of the purchase that has been called off is nobody's to pay. */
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

/** What is not paid says itself how it stands. */
const NOT_PAID = { code: 'not paid' };

/** An address can name any order: what is not paid is not called so. */
export async function loadResult(paid: Paid): Promise<ApiResponse<Result>> {
  let found = await askOnce(paid);
  for (let look = 1; look < LOOKS && found.isAny(UNPAID); look++) {
    await pause(SECOND);
    found = await askOnce(paid);
  }
  const { answer, payOrders, isAny } = found;
  if (!succeeded(answer)) return { ...answer, context: undefined };
  if (!payOrders.length || isAny(UNPAID)) return NOT_PAID;
  // Who has paid for a gift pack is a distributor from now on.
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

/** An order that isn't paid shows itself. Other refusals stay on the page: who has just paid may try again. */
export function leadOn(refusal: ApiResponse, paid: Paid): void {
  if (refusal === NOT_PAID) toOrder(paid);
}
