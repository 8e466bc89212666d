import { ask } from '~/api/ask';
import type { GiftCardGoods } from '~/api/records/cards';
import type { Id } from '~/api/records/common';
import type { ListedSku } from '~/api/records/discovery';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, BUSY, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, QL, type StateMap } from '~/core/state/store';
import { PICK_UP } from '~/tykit/biz/cards/giftCard';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';
import { sortFlagOf } from '~/tykit/biz/goods/sort';
import type { FilterState } from '~/tykit/biz/listing/filtered/state';
import { PromotionListingStore } from '~/tykit/biz/listing/promotion/store';
import { skuIn } from '~/tykit/biz/listing/rows';
import type { ListingState, Question } from '~/tykit/biz/listing/state';
import { Confirm } from '~/tykit/modal/alerts';
import { ALL, preselected, turned } from './choice';

const PAGE = { cash: 10, pickUp: 50 };

type State = {
  giftCardId?: Id;
  userGiftCardId?: Id;
  giftCardType?: number;
  /** The card can be used now. */
  isUsable: boolean;
  /** The card's own data; absent until the first page of its goods has loaded. */
  giftCardVO?: GiftCardGoods['giftCardVO'];
  /** All goods of the card that have been loaded, by SKU, including those that a search or filter now hides. */
  goodsById: Readonly<Record<string, ListedSku>>;
  /** The SKUs that a pick-up card is to be exchanged for. */
  ticked: readonly string[];
  isBuying: boolean;
  /** Counts restarts, so that answers from before a restart are dropped. */
  turn: number;
};

class CardActor extends Actor<State> {
  defaultState(): State {
    return {
      giftCardId: undefined,
      userGiftCardId: undefined,
      giftCardType: undefined,
      isUsable: false,
      giftCardVO: undefined,
      goodsById: {},
      ticked: [],
      isBuying: false,
      turn: 0,
    };
  }
}

export const giftCardGoodsQL = QL('giftCardGoods', [
  [],
  (map: StateMap<ListingState & FilterState & State>): Question | undefined => {
    const { giftCardId, giftCardType, initialEnd, filters, queryString, sortType } = map.toObject();
    if (!initialEnd || giftCardId === undefined) return undefined;
    return {
      list: 'skuList',
      url: '/giftCard/gift-card-goods',
      pageSize: giftCardType === PICK_UP ? PAGE.pickUp : PAGE.cash,
      params: {
        giftCardId,
        // A search keeps this order, too.
        sortFlag: sortFlagOf(sortType),
        brandIds: filters.selectedBrandIds,
        cateIds: filters.selectedCateIds,
        keywords: queryString,
        sortType: 0,
      },
    };
  },
]);

const goodsIn = ({ esGoodsInfoResponse }: GiftCardGoods): ListedSku[] =>
  (esGoodsInfoResponse?.esGoodsInfoPage?.content ?? []).flatMap((row) => skuIn(row) ?? []);

/** The goods of a gift card. Cash cards put them into the cart, pick-up cards lead straight to the checkout. */
export class GiftCardPromotionStore extends PromotionListingStore<State> {
  /** The load of all goods of the card, running or done. */
  #whole?: Promise<ApiResponse | undefined>;

  override bindActor() {
    return [...super.bindActor(), new CardActor()];
  }

  init = async (params: Partial<RouteParams['GiftCardPromotion']>): Promise<void> => {
    const { giftCardId, userGiftCardId, giftCardType, cardStatus = 1 } = params;
    // The screen may be opened by an address without a card.
    if (!giftCardId) return msg.emit('router: replace', { routeName: 'MyGiftCard' });
    const isBack = this.state().get('giftCardId') !== undefined;
    const kind = giftCardType === undefined ? undefined : Number(giftCardType);
    this.set({ giftCardId, userGiftCardId, giftCardType: kind });
    if (!isBack) this.set({ isUsable: Number(cardStatus) === 1 });
    else if (kind === PICK_UP) void this.#renewCard();
    if (kind !== PICK_UP) void this.loadCounts();
    await this.enter();
  };
  /** Checks whether the card can still be used: the checkout may have used it up. */
  async #renewCard(): Promise<void> {
    const { userGiftCardId = '' } = this.state().toObject();
    const { context } = await ask('POST /userGiftCard/getUserGiftCardDetail', { body: { userGiftCardId } });
    const card = context?.userGiftCardInfoVO;
    if (card) this.set({ isUsable: card.cardStatus === 1 && card.invalidStatus === undefined });
  }

  /** Takes a loaded page of goods. The first one also brings the card's data and the values of the filters. */
  takePage = (answer: ApiResponse<object>): void => {
    if (!succeeded(answer)) return;
    const page: GiftCardGoods = answer.context;
    const { giftCardVO, esGoodsInfoResponse } = page;
    const goods = goodsIn(page);
    this.#learn(goods);
    if (this.state().get('giftCardVO')) return;
    const { scopeGoodsNum = 0 } = giftCardVO ?? {};
    const { isUsable } = this.state().toObject();
    this.set({
      giftCardVO: giftCardVO ?? {},
      cateList: esGoodsInfoResponse?.cateList ?? [],
      brandList: esGoodsInfoResponse?.brands ?? [],
      ticked: isUsable ? preselected(scopeGoodsNum, goods) : [],
    });
    if (scopeGoodsNum === ALL) void this.#learnAll();
  };
  #learn(goods: readonly ListedSku[]): void {
    const byId = Object.fromEntries(goods.map((sku) => [sku.goodsInfoId, sku]));
    this.set({ goodsById: { ...this.state().get('goodsById'), ...byId } });
  }
  /** Loads every page once: a card for all of its goods buys them all, including those that a filter hides. */
  async #learnAll(): Promise<ApiResponse | undefined> {
    this.#whole ??= this.#loadAll();
    const whole = this.#whole;
    const failure = await whole;
    // The next call tries again.
    if (failure && whole === this.#whole) this.#whole = undefined;
    return failure;
  }
  async #loadAll(): Promise<ApiResponse | undefined> {
    const { giftCardId, turn } = this.state().toObject();
    const all = new Map<string, ListedSku>();
    let isWhole = false;
    for (let pageNum = 0; !isWhole; pageNum += 1) {
      const question = { giftCardId, sortFlag: 0, brandIds: [], cateIds: [], keywords: '', sortType: 0 };
      const answer = await ask('POST /giftCard/gift-card-goods', {
        body: { ...question, pageNum, pageSize: PAGE.pickUp },
      });
      if (turn !== this.state().get('turn')) return undefined;
      if (!succeeded(answer)) return answer;
      const { totalPages } = answer.context.esGoodsInfoResponse?.esGoodsInfoPage ?? {};
      const before = all.size;
      for (const sku of goodsIn(answer.context)) all.set(sku.goodsInfoId, sku);
      // A short page isn't necessarily the last one, since the server may leave out some rows.
      isWhole = totalPages ? pageNum + 1 >= totalPages : all.size === before;
    }
    const goods = [...all.values()];
    this.#learn(goods);
    if (goods.length && this.state().get('isUsable')) this.set({ ticked: preselected(ALL, goods) });
    return undefined;
  }

  tick = (goodsInfoId: string): void => {
    const { giftCardVO, ticked: before } = this.state().toObject();
    const { ticked, why } = turned(giftCardVO?.scopeGoodsNum ?? 0, before, goodsInfoId);
    if (why) tip(why);
    this.set({ ticked });
  };

  narrow = (selectedBrandIds: readonly Id[], selectedCateIds: readonly Id[]): void =>
    this.set({ filters: { ...this.state().get('filters'), selectedBrandIds, selectedCateIds }, tabName: '' });

  settle = async (): Promise<void> => {
    const scope = this.state().get('giftCardVO')?.scopeGoodsNum ?? 0;
    const failure = scope === ALL ? await this.#learnAll() : undefined;
    if (failure) return tipFailure(failure);
    const { ticked } = this.state().toObject();
    if (!ticked.length) return tip('至少选中一个商品');
    if (scope <= ticked.length) return this.#buy(ticked);
    Confirm({
      title: '提示',
      text: `此提货卡支持兑换${scope}种商品，您目前已选择${ticked.length}种商品，提货卡使用一次后即失效，是否继续下单？`,
      okText: '继续下单',
      okFn: () => void this.#buy(ticked),
      cancelText: '取消',
    });
  };
  async #buy(goodsInfoIds: readonly string[]): Promise<void> {
    this.set({ isBuying: true });
    const { userGiftCardId = null } = this.state().toObject();
    const answer = await ask('POST /optimization/trade/pickup-card-buy', { body: { goodsInfoIds, userGiftCardId } });
    this.set({ isBuying: false });
    if (succeeded(answer)) return openCheckout({ giftCardType: PICK_UP });
    if (answer.isTold) return;
    Confirm({
      title: '提示',
      text: answer.message ?? BUSY,
      okText: '刷新页面',
      okFn: this.#beginAnew,
      cancelText: '取消',
    });
  }
  /** Loads the card and its goods again, and drops the choice. */
  #beginAnew = (): void => {
    this.#whole = undefined;
    const { turn } = this.state().toObject();
    this.set({ turn: turn + 1, giftCardVO: undefined, goodsById: {}, ticked: [] });
    void this.#renewCard();
  };
}
