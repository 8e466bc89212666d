import type { SpuSpec } from '../../api/records/goods';
import { readServerClock, serverNow } from '../../api/serverClock';
import type { DetailQuestion } from '../../core/events/kit';
import { msg } from '../../core/msg';
import { type ApiResponse, isAnswered, succeeded, tipFailure } from '../../core/request/answer';
import { Store } from '../../core/state/store';
import { isDistributor } from '../../tykit/biz/account/loggedIn';
import { askSpecs } from '../../tykit/biz/choose/spu/spuContext';
import { readEnterpriseNames } from '../../tykit/biz/goods/enterpriseNames';
import { myPvUvStatis } from '../../tykit/biz/statistics/pageViews';
import { loadService } from '../../tykit/biz/stores/service';
import { TYkit } from '../../tykit/biz/TYkit';
import { findAddress, loadAddressCheck, loadAddressNames, loadFreight, loadPromise } from './loaders/delivery';
import { askRecord, askSku, loadBaseConfig, loadFollow, loadMenu, loadPurchaseCount, loadStore } from './loaders/goods';
import { loadWaitingCoupons } from './loaders/offers';
import type { Part } from './loaders/part';
import { loadEnterpriseCheck, loadSales, loadShopSetting, loadSuits, salesInRecord } from './loaders/sales';
import {
  loadBrand,
  loadDescription,
  loadOutsideReviews,
  loadProperties,
  loadReviews,
  loadTemplate,
} from './loaders/story';
import { isSameId, type PageRecord, pageOf } from './rules/page';
import { viewedItems } from './rules/pageViews';
import { isInvalid } from './rules/rush';
import { actors, type DetailState, type PageAddress } from './state';

const WHOLESALE = 0;

/**
 * How the page gets its goods. What is seen first comes first: the SKU by itself, beside the buyer's address and all that
 * only needs the SKU's id; then the same SKU at that address.
 */
export class DetailLoader extends Store<DetailState> {
  /** Counts the loads: what comes for an earlier one is dropped. */
  #load = 0;
  /** The load under way, or the last one; and the question for the SKU's activity. */
  #loading?: Promise<ApiResponse | undefined>;
  #sales?: Promise<void>;
  /** The specs are those of all SKUs: they are asked for once. */
  #specs?: { goodsId: string; found: Promise<SpuSpec | undefined> };

  override bindActor() {
    return actors();
  }

  protected get now(): DetailState {
    return this.state().toObject();
  }

  /** Loads the whole page, or loads it again while the buyer looks at it. */
  initData = async ({ skuId = '', pointsGoodsId, initFirst }: DetailQuestion): Promise<void> => {
    const loading = this.#put({ skuId, pointsGoodsId, initFirst });
    this.#loadAbout(skuId);
    void this.#takeStore(skuId);
    void this.#take(loadBaseConfig());
    void this.#take(loadMenu());
    void this.#take(loadPurchaseCount());
    void this.#take(loadEnterpriseCheck());
    const failure = await loading;
    if (failure) return this.#fail(failure);
    void readServerClock();
    void this.#take(readEnterpriseNames());
    void this.#take(loadShopSetting(isDistributor()));
    TYkit.customerGoodsfootmarkRecordFn(skuId);
  };

  /** Takes a part of the state as soon as it is there; of an earlier load's SKU, never. */
  async #take(part: Part, load?: number): Promise<void> {
    const values = await part;
    if (values && (load === undefined || load === this.#load)) this.set(values);
  }

  async #takeStore(skuId: string): Promise<void> {
    await this.#take(loadStore(skuId));
    const { storeId } = this.now.store;
    if (storeId) await this.#take(loadService(storeId));
  }

  /** Puts a SKU on the page. False when it can't be had; one that isn't wanted any more is no failure. */
  init = async (question: DetailQuestion): Promise<boolean> => !(await this.#put(question));

  #put(question: DetailQuestion): Promise<ApiResponse | undefined> {
    this.#loading = this.#ask(question);
    return this.#loading;
  }

  /** Gives the answer that holds no goods. */
  async #ask({ skuId = '', pointsGoodsId, initFirst }: DetailQuestion): Promise<ApiResponse | undefined> {
    this.#load += 1;
    const load = this.#load;
    const question = { skuId, pointsGoodsId, now: serverNow() };
    this.set({ isDistributor: isDistributor(), isFailed: false });

    const address = findAddress();
    const isAddressTaken = address.then((found) => this.#takeAddress(found, load));
    if (initFirst && this.now.loadingStatus && !pointsGoodsId && TYkit.isLoginOrNotOpen()) {
      void askSku(skuId).then((answer) => {
        if (load !== this.#load || !succeeded(answer) || !this.now.loadingStatus) return;
        this.#show(answer.context, question);
        void this.#specsOf(answer.context.goods?.goodsId);
      });
    }

    const answer = await askRecord(skuId, pointsGoodsId, await address);
    if (load !== this.#load) return undefined;
    if (!succeeded(answer)) return answer;
    const record = answer.context;
    if (this.now.loadingStatus) this.#show(record, question);
    const specs = await this.#specsOf(record.goods?.goodsId);
    if (load !== this.#load) return undefined;
    if (!this.#show(record, question, specs)) return { ...answer, message: '该商品已失效' };

    this.#loadAround(record, load);
    void isAddressTaken.then(() => {
      if (load !== this.#load) return;
      void this.#take(loadPromise(this.now), load);
      void this.calcFreight();
    });
    return undefined;
  }

  /** Goods that are gone lead to the page that says so; without an answer the buyer can try again. */
  #fail(answer: ApiResponse): void {
    if (this.now.goodsInfo) return;
    if (isAnswered(answer)) msg.emit('router: replace', { routeName: 'GoodsEmpty' });
    else this.set({ isFailed: true, loadingStatus: false });
  }

  async #specsOf(goodsId = ''): Promise<SpuSpec | undefined> {
    if (this.#specs?.goodsId !== goodsId) {
      const found = askSpecs(goodsId).then((answer) => {
        if (succeeded(answer)) return answer.context;
        // The next one who needs them asks again.
        this.#specs = undefined;
        return undefined;
      });
      this.#specs = { goodsId, found };
    }
    return this.#specs.found;
  }

  /** Whether there is something to choose from, once that is known. Specs that didn't come are asked for again. */
  protected async canChoose(): Promise<boolean> {
    if (!this.now.spuContext) await this.#loading;
    if (!this.now.spuContext) await this.refresh_location();
    if (!this.now.areSalesKnown) await this.#sales;
    return Boolean(this.now.spuContext);
  }

  #show(record: PageRecord, question: Parameters<typeof pageOf>[1], specs?: SpuSpec): boolean {
    const page = pageOf(record, question, specs);
    if (!page?.goodsInfo) return false;
    const isOther = !isSameId(page.skuId, this.now.skuId);
    const hasChoice = !specs || page.goodsInfoSpecDetailRelList?.length !== 0;
    const { flashSaleGoodsVOS, snapUpGoodsVOS } = this.now;
    this.set({
      ...page,
      ...(isOther && {
        ...salesInRecord(page.goodsInfo),
        areSalesKnown: false,
        flashsaleGoodsFlag: false,
        flashsaleGoods: undefined,
        snapUpGoodsFlag: false,
        snapUpGoods: undefined,
        follow: Boolean(page.goodsInfo.followFlag),
        skuQrCode: '',
      }),
      isItInvalid: isInvalid(page.goodsInfo, hasChoice, { flashSaleGoodsVOS, snapUpGoodsVOS }),
      loadingStatus: false,
    });
    return true;
  }

  /** What needs no more than the SKU's id. */
  #loadAbout(skuId: string): void {
    void this.#take(loadReviews(skuId), this.#load);
    void this.#take(loadWaitingCoupons(skuId), this.#load);
  }

  /** What stands around the goods. Nothing here holds up anything else. */
  #loadAround(record: PageRecord, load: number): void {
    const { goods, goodsInfo, goodsInfos, goodsInfoSpecDetailRelList } = this.now;
    if (!goods || !goodsInfo) return;
    const { goodsInfoId, thirdPlatformType, storeId } = goodsInfo;
    const followed = goods.saleType === WHOLESALE ? goodsInfos[0]?.goodsInfoId : goodsInfoId;
    const sales = loadSales(goodsInfo, goods.goodsId, goodsInfoSpecDetailRelList.length > 0);
    this.#sales = this.#take(sales, load);
    if (TYkit.isLoginOrNotOpen()) void this.#take(loadFollow(followed ?? goodsInfoId), load);
    void this.#take(loadSuits(goodsInfoId, storeId), load).then(() => {
      if (load !== this.#load) return;
      myPvUvStatis('GoodsDetail', viewedItems(record, goodsInfoId, this.now.marketingSuits, serverNow()));
    });
    void this.#take(loadDescription(goodsInfoId), load);
    void this.#take(loadBrand(goods), load);
    void this.#take(loadProperties(goods), load);
    void this.#take(loadTemplate(goods), load);
    void this.#take(loadOutsideReviews(goodsInfoId, thirdPlatformType), load);
  }

  /** Takes up an address, ends when the names of its region are known too. */
  async #takeAddress(address: PageAddress | undefined, load: number): Promise<void> {
    if (load !== this.#load) return;
    const isSame = isSameId(address?.deliveryAddressId, this.now.defaultAddr?.deliveryAddressId);
    if (!isSame || !address) this.set({ defaultAddr: address ?? null, needComplete: false });
    if (!address) return;
    void this.#take(loadAddressCheck(address), load);
    await this.#take(loadAddressNames(address), load);
  }

  /** Another address has been chosen for the goods: what can be had there may differ. */
  refresh_location = async (): Promise<void> => {
    const { skuId, pointsGoodsId } = this.now;
    await this.init({ skuId, pointsGoodsId, initFirst: false });
  };

  /** An address has been written: the page follows when it is its own. */
  update_location = async (): Promise<void> => {
    const address = await findAddress();
    const { defaultAddr } = this.now;
    if (!defaultAddr || isSameId(address?.deliveryAddressId, defaultAddr.deliveryAddressId)) {
      await this.refresh_location();
    } else await this.calcFreight();
  };

  calcFreight = (): Promise<void> => this.#take(loadFreight(this.now), this.#load);

  updatePurchaseCount = (): void => void this.#take(loadPurchaseCount());

  /** Shows the SKU that was chosen in the chooser; one that can't be had gives way to the second. */
  fetchWithChangeSpec = async (skuId: string, fallbackSkuId?: string): Promise<void> => {
    const loading = this.#put({ skuId, initFirst: false });
    this.#loadAbout(skuId);
    const failure = await loading;
    if (!failure) return;
    tipFailure(failure);
    // Without a connection the buyer goes on with the SKU that he has.
    if (!isAnswered(failure)) return;
    this.set({ showRetailSaleVisible: false });
    if (fallbackSkuId && fallbackSkuId !== skuId) await this.init({ skuId: fallbackSkuId, initFirst: false });
  };

  /** Loads the goods on show again. */
  reload = (): Promise<void> => {
    const { skuId, pointsGoodsId } = this.now;
    return this.initData({ skuId, pointsGoodsId, initFirst: false });
  };
}
