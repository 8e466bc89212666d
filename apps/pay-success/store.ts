import { ask } from '../../api/ask';
import type { PayOrdersResponse, PayOrderVO } from '../../api/records/money';
import { succeeded, tipFailure } from '../../core/request/answer';
import { Actor, Store } from '../../core/state/store';
import { parseJson } from '../../core/util/text';
import type { LinkRecord } from '../../tykit/biz/adverts/link';

/** The payment is told first, what came with it a moment later. */
const PAUSE = 1_000;

export interface AdvertPicture {
  artworkUrl?: string;
  link?: LinkRecord;
}

type State = {
  loading: boolean;
  payOrders: readonly PayOrderVO[];
  relationGoodsIdList: readonly string[];
  advInfos: readonly AdvertPicture[];
  /** Coupons came with the payment, and the buyer has not been told yet. */
  sendCouponFlag: boolean;
};

class PaySuccessActor extends Actor<State> {
  defaultState(): State {
    return { loading: true, payOrders: [], relationGoodsIdList: [], advInfos: [], sendCouponFlag: false };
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
  #timer: ReturnType<typeof setTimeout> | undefined;

  override bindActor() {
    return [new PaySuccessActor()];
  }

  init = async ({ tid, parentTid = '' }: { tid?: string; parentTid?: string }): Promise<void> => {
    const answer = await (tid
      ? ask('GET /trade/payOrder/:tid', { tid })
      : ask('GET /trade/payOrders/:parentTid', { parentTid }));
    this.set({ loading: false });
    if (!succeeded(answer)) return tipFailure(answer);
    const { context } = answer;
    this.set({
      payOrders: Array.isArray(context.payOrders) ? context.payOrders : [context],
      relationGoodsIdList: context.goodsIdList ?? [],
      advInfos: advertsOf(context),
    });
    this.#timer = setTimeout(() => this.set({ sendCouponFlag: Boolean(context.sendCouponFlag) }), PAUSE);
  };
  leave = (): void => clearTimeout(this.#timer);
  iKnown = (): void => this.set({ sendCouponFlag: false });
}
