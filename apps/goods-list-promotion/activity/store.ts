import { ask } from '~/api/ask';
import type { MarketingCalcResult, MarketingVO } from '~/api/records/promotions';
import { tip } from '~/core/msg';
import { type ApiResponse, alertFailure, isDecided, succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, QL } from '~/core/state/store';
import { withExtras } from '~/core/util/inTime';
import { Runs } from '~/core/util/runs';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { choosePromotion } from '~/tykit/biz/cart/choosePromotion';
import { guestChoices, guestLines } from '~/tykit/biz/cart/guestCart';
import { sortFlagOf } from '~/tykit/biz/goods/sort';
import { questionQL } from '~/tykit/biz/listing/filtered/question';
import { type CountedState, PromotionListingStore } from '~/tykit/biz/listing/promotion/store';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

type State = {
  marketingId: number;
  /** The reason why no goods are shown; null if there are goods, undefined until this is known. */
  errorText?: string | null;
  /** The failed answer, if the promotion could not be loaded. */
  activityFailure?: ApiResponse;
  marketing?: MarketingVO;
  /** The progress of the buyer's cart towards the promotion. */
  calc?: MarketingCalcResult;
  /** The sheet with the promotion's gifts and offers is open. */
  isOfferOpen: boolean;
};

class ActivityActor extends Actor<State> {
  defaultState(): State {
    return {
      marketingId: 0,
      errorText: undefined,
      activityFailure: undefined,
      marketing: undefined,
      calc: undefined,
      isOfferOpen: false,
    };
  }
}

export const activityGoodsQL = questionQL<State>(({ marketingId, errorText, sortType }) =>
  errorText === null
    ? // A search keeps this order, too.
      { list: 'skuList', params: { marketingId, isBuyCycle: 0, sortFlag: sortFlagOf(sortType) } }
    : undefined,
);

/** Goods in the cart that could take part, but count towards another promotion, with their quantities. */
export const elsewhereQL = QL('elsewhere', [
  'calc',
  'counts',
  ({ goodsInfoList = [] }: MarketingCalcResult = {}, counts: CountedState['counts'] = {}) =>
    goodsInfoList.flatMap(({ goodsInfoId = '', buyCount }) => {
      const count = counts[goodsInfoId] ?? 0;
      return buyCount || !count ? [] : { goodsInfoId, count };
    }),
]);

const NOT_BEGUN = 1;
const NOT_THERE = 2;

/** The goods of one promotion, and the progress of the buyer's cart towards it. */
export class ActivityStore extends PromotionListingStore<State> {
  readonly #calculations = new Runs();

  override bindActor() {
    return [...super.bindActor(), new ActivityActor()];
  }

  /** Runs at each return, too: the promotion may have ended, or the cart changed. */
  init = async ({ mid }: Partial<RouteParams['GoodsListPromotion']>): Promise<void> => {
    this.set({ marketingId: Number(mid) || 0 });
    void this.enter();
    await this.loadActivity();
  };
  loadActivity = async (): Promise<void> => {
    await Promise.all([this.fetchMarketing(), this.calcMarketing(), this.loadCounts()]);
  };

  fetchMarketing = async (): Promise<void> => {
    this.set({ activityFailure: undefined });
    const marketingId = this.state().get('marketingId');
    const [answer, check] = await withExtras(
      ask('GET /marketing/:marketingId', { marketingId }),
      ask('GET /marketing/check/:marketingId', { marketingId }),
    );
    const validity = check?.context?.activityValidity;
    if (validity === NOT_BEGUN) return this.set({ errorText: '活动未开始' });
    if (validity === NOT_THERE) return this.set({ errorText: '活动找不到' });
    if (succeeded(answer)) this.set({ marketing: answer.context, errorText: null });
    // Keep the goods that are on show.
    else if (this.state().get('marketing')) return;
    else if (isDecided(answer)) this.set({ errorText: answer.message ?? '活动找不到' });
    else this.set({ activityFailure: answer });
  };

  calcMarketing = async (): Promise<void> => {
    const isLate = this.#calculations.begin();
    const marketingId = this.state().get('marketingId');
    const answer = isLoginOrNotOpen()
      ? await ask('GET /site/:marketingId/calcMarketingByMarketingId?req', { marketingId })
      : await ask('POST /site/:marketingId/calcMarketingByMarketingIdFront', { marketingId, body: await guestCart() });
    if (succeeded(answer) && !isLate()) this.set({ calc: answer.context });
  };

  /** A line of the cart can take part in only one promotion. Goods that are added here take part in this one. */
  override changeGoodsNum = async (goodsInfoId: string, count: number): Promise<void> => {
    const isTaken = this.bigQuery(elsewhereQL).some((sku) => sku.goodsInfoId === goodsInfoId);
    this.count(goodsInfoId, count);
    const isExchange = this.state().get('marketing')?.marketingType === MarketingTypeEnum.Preferential;
    if (count > 0 && !isExchange && (await this.#choose(goodsInfoId)) && isTaken)
      tip('该商品已改为参加本活动，不再享受原活动优惠');
    await this.calcMarketing();
  };
  async #choose(goodsInfoId: string): Promise<boolean> {
    const answer = await choosePromotion(goodsInfoId, this.state().get('marketingId'));
    if (!succeeded(answer)) alertFailure(answer);
    return succeeded(answer);
  }

  changeOffer = (): void => this.set({ isOfferOpen: !this.state().get('isOfferOpen') });
}

async function guestCart() {
  const [lines, choices] = await Promise.all([guestLines(), guestChoices()]);
  return {
    goodsInfoDTOList: lines,
    goodsInfoIds: lines.map(({ goodsInfoId }) => goodsInfoId),
    goodsMarketingDTOList: choices,
  };
}
