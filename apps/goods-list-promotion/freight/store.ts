import { ask } from '~/api/ask';
import type { ListedSku } from '~/api/records/discovery';
import type { FreightCollectInfo, FreightCollectRequest } from '~/api/records/promotions';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { Runs } from '~/core/util/runs';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { openCheckout, type PurchaseProgram, readCheckout } from '~/tykit/biz/checkout/carryOver';
import { sortFlagOf } from '~/tykit/biz/goods/sort';
import { questionQL } from '~/tykit/biz/listing/filtered/question';
import { PromotionListingStore } from '~/tykit/biz/listing/promotion/store';
import { countsIn, sentTo, withCount } from './program';

type Params = Partial<RouteParams['GoodsListPromotion']>;

type State = {
  /** The store's rule for free delivery. */
  freightPrograms?: Params;
  /** The buyer's progress towards free delivery. */
  collected?: FreightCollectInfo;
  /** The SKUs that count towards it. */
  goodsInfoIds: readonly string[];
  /** The purchase that the buyer was about to confirm. If there is one, the counters change it instead of the cart. */
  tradeConfirmProgram?: PurchaseProgram;
};

class FreightActor extends Actor<State> {
  defaultState(): State {
    return { freightPrograms: undefined, collected: undefined, goodsInfoIds: [], tradeConfirmProgram: undefined };
  }
}

const BY_STORE = 0;

export const freightGoodsQL = questionQL<State>(({ freightPrograms: rule, sortType }) => {
  if (!rule) return undefined;
  const { providerStoreId } = rule;
  return {
    list: 'skuList',
    params: {
      isBuyCycle: 0,
      goodsType: 0,
      sortFlag: sortFlagOf(sortType),
      storeId: rule.storeId,
      notShowProvideFlag: !providerStoreId,
      ...(providerStoreId && { providerStoreId }),
      ...(rule.freightTemplateType !== BY_STORE && { freightTemplateId: rule.mid }),
    },
  };
});

/** Goods of a store that help to reach free delivery. */
export class FreightStore extends PromotionListingStore<State> {
  readonly #questions = new Runs();

  override bindActor() {
    return [...super.bindActor(), new FreightActor()];
  }

  /** Runs at each return, too. Changes of the purchase that haven't been sent yet are kept. */
  init = async (freightPrograms: Params): Promise<void> => {
    this.set({ freightPrograms });
    void this.enter();
    const isPurchase = freightPrograms.tradeType === 'orderConfirm';
    if (isPurchase && !this.state().get('tradeConfirmProgram')) {
      const program = await storage.getJson<PurchaseProgram>(cache.TRADE_CONFIRM_PROGRAM);
      if (program?.tradeType) this.#setProgram(program);
    }
    if (!this.state().get('tradeConfirmProgram')) await this.loadCounts();
    await this.initFreightPurchaseInfo();
    await this.collect();
  };
  #setProgram(tradeConfirmProgram: PurchaseProgram): void {
    this.set({ tradeConfirmProgram, counts: countsIn(tradeConfirmProgram) });
  }

  #rule(): FreightCollectRequest {
    const rule: Params = this.state().get('freightPrograms') ?? {};
    const { mid = '', freightTemplateType = '', providerStoreId = '', freeId = '', storeId = '' } = rule;
    return {
      freightTemplateId: mid,
      freightTemplateType,
      providerStoreId,
      freeId,
      notShowProvideFlag: !providerStoreId,
      storeId,
      goodsType: 0,
    };
  }

  /** Finds the SKUs that count. For a cart the server names them, for a purchase the route does. */
  initFreightPurchaseInfo = async (): Promise<void> => {
    const { freightPrograms, tradeConfirmProgram, goodsInfoIds: known } = this.state().toObject();
    const goodsInfoIds = freightPrograms?.goodsInfoIds ?? [];
    const answer = tradeConfirmProgram
      ? undefined
      : await ask('POST /freight/purchaseInfo', { body: { ...this.#rule(), goodsInfoIds } });
    const counted = answer?.context?.skuIdList ?? goodsInfoIds;
    this.set({ goodsInfoIds: [...new Set([...known, ...counted])] });
  };

  /** Asks for the progress. The server knows a customer's cart, but neither a visitor's nor a changed purchase. */
  collect = async (): Promise<void> => {
    const isLate = this.#questions.begin();
    const { goodsInfoIds, counts, tradeConfirmProgram } = this.state().toObject();
    const isTold = Boolean(tradeConfirmProgram) || !isLoginOrNotOpen();
    const freightGoodsInfoVOList = goodsInfoIds
      .map((goodsInfoId) => ({ goodsInfoId, num: counts?.[goodsInfoId] ?? 0 }))
      .filter(({ num }) => num > 0);
    const body = { ...this.#rule(), ...(isTold ? { freightGoodsInfoVOList } : { goodsInfoIds }) };
    const answer = await ask('POST /freight/collectPageInfo', { body });
    if (succeeded(answer) && answer.context.freightFlag !== undefined && !isLate())
      this.set({ collected: answer.context });
  };

  #add(skuId: string): void {
    this.set({ goodsInfoIds: [...new Set([...this.state().get('goodsInfoIds'), skuId])] });
  }
  override changeGoodsNum = (goodsInfoId: string, count: number): Promise<void> => {
    this.count(goodsInfoId, count);
    this.#add(goodsInfoId);
    return this.collect();
  };
  /** Sets the number of pieces of a SKU in the purchase. */
  onChangeTradeConfirmProgram = (sku: ListedSku, count: number): Promise<void> => {
    const program = this.state().get('tradeConfirmProgram');
    if (program) this.#setProgram(withCount(program, sku, count));
    this.#add(sku.goodsInfoId);
    return this.collect();
  };

  /** Returns to the checkout with the changed purchase, and with the address that was chosen there. */
  orderConfirm = async (): Promise<void> => {
    const { tradeConfirmProgram } = this.state().toObject();
    if (!tradeConfirmProgram) return;
    const { defaultAddr } = await readCheckout();
    const program = sentTo(tradeConfirmProgram, defaultAddr);
    const { tradeType, ...request } = program;
    const answer =
      program.tradeType === 'confirm'
        ? await ask('PUT /optimization/trade/confirm', {
            body: { ...(request as typeof program), forceConfirm: true },
          })
        : await ask('POST /optimization/trade/immediate-buy', {
            body: { ...(request as typeof program), forceConfirm: true },
          });
    if (!succeeded(answer)) return tipFailure(answer);
    if (defaultAddr) await storage.setJson('confirmAddr', defaultAddr);
    await openCheckout({}, { program: { ...program, forceConfirm: true } });
  };
}
