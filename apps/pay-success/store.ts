import { ask } from '~/api/ask';
import type { PayOrdersResponse, PayOrderVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { isAnswered, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';
import { parseJson } from '~/core/util/text';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { readDistribution } from '~/tykit/biz/account/roles';
import type { LinkRecord } from '~/tykit/biz/adverts/link';

/** The payment is told first, what came with it a moment later. */
const PAUSE = 1_000;

const UNPAID = 1;
const UNCONFIRMED = 2;
/** The payment app's news takes a moment to the mall: so often it is asked, a second apart. */
const LOOKS = 4;

const pause = () => new Promise((resolve) => setTimeout(resolve, PAUSE));
const ordersOf = (context: PayOrdersResponse): readonly PayOrderVO[] =>
  Array.isArray(context.payOrders) ? context.payOrders : [context];

type Paid = Partial<RouteParams['PaySuccess']>;

export interface AdvertPicture {
  artworkUrl?: string;
  link?: LinkRecord;
}

type State = {
  /** What the mall knows of the payment; empty until it has said so. */
  outcome: '' | 'failed' | 'online' | 'offline';
  payOrders: readonly PayOrderVO[];
  relationGoodsIdList: readonly string[];
  advInfos: readonly AdvertPicture[];
  /** Coupons came with the payment, and the buyer has not been told yet. */
  sendCouponFlag: boolean;
};

class PaySuccessActor extends Actor<State> {
  defaultState(): State {
    return { outcome: '', payOrders: [], relationGoodsIdList: [], advInfos: [], sendCouponFlag: false };
  }
}

const picturesOf = (text: string | undefined): AdvertPicture[] => {
  const pictures = parseJson<AdvertPicture[]>(text);
  return Array.isArray(pictures) ? pictures : [];
};
function advertsOf({ payAdvertisementVO, payAdvertisementVOS = [] }: PayOrdersResponse): AdvertPicture[] {
  if (payAdvertisementVOS.length) return payAdvertisementVOS.flatMap((advert) => picturesOf(advert.advertisementImg));
  return picturesOf(payAdvertisementVO?.advertisementImg);
}

export class PaySuccessStore extends Store<State> {
  #isOpen = true;
  #timer: ReturnType<typeof setTimeout> | undefined;

  override bindActor() {
    return [new PaySuccessActor()];
  }

  /** An address can name any order: what is not paid is not called so. */
  init = async (paid: Paid): Promise<void> => {
    this.set({ outcome: '' });
    const answer = await this.#ask(paid);
    if (!this.#isOpen) return;
    if (!succeeded(answer)) {
      if (answer.isTold || !isAnswered(answer)) return this.set({ outcome: 'failed' });
      tipFailure(answer);
      return msg.emit('router: replace', { routeName: 'Main' });
    }
    const { context } = answer;
    const payOrders = ordersOf(context);
    const isAny = (state: number) => payOrders.some(({ payOrderStatus }) => payOrderStatus === state);
    if (isAny(UNPAID)) return this.toOrder(paid);
    this.set({
      outcome: isAny(UNCONFIRMED) ? 'offline' : (paid.payType ?? 'online'),
      payOrders,
      relationGoodsIdList: context.goodsIdList ?? [],
      advInfos: advertsOf(context),
    });
    // Who has paid for a gift pack is a distributor from now on.
    if (!isDistributor()) void readDistribution();
    this.#timer = setTimeout(() => this.set({ sendCouponFlag: Boolean(context.sendCouponFlag) }), PAUSE);
  };
  async #ask({ tid, parentTid = '' }: Paid) {
    for (let look = 1; ; look++) {
      const answer = await (tid
        ? ask('GET /trade/payOrder/:tid', { tid })
        : ask('GET /trade/payOrders/:parentTid', { parentTid }));
      const isUnpaid =
        succeeded(answer) && ordersOf(answer.context).some(({ payOrderStatus }) => payOrderStatus === UNPAID);
      if (!isUnpaid || look === LOOKS || !this.#isOpen) return answer;
      await pause();
      requestPool.forget();
    }
  }
  toOrder = ({ tid }: Paid): void =>
    tid
      ? msg.emit('router: replace', { routeName: 'OrderDetail', oId: tid })
      : msg.emit('router: replace', { routeName: 'OrderList', orderPay: true });
  leave = (): void => {
    this.#isOpen = false;
    clearTimeout(this.#timer);
  };
  iKnown = (): void => this.set({ sendCouponFlag: false });
}
