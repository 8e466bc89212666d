import { SaleType, type SpuSpec } from '~/api/records/goods';
import { readServerClock, serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { type ApiResponse, isRefused, succeeded } from '~/core/request/answer';
import { type Actor, Store } from '~/core/state/store';
import { type IsLate, Runs } from '~/core/util/runs';
import { isDistributor, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { askSpecs } from '~/tykit/biz/choose/spu/spuContext';
import { myPvUvStatis, type PageItem } from '~/tykit/biz/statistics/pageViews';
import { loadService } from '~/tykit/biz/stores/service';
import { TYkit } from '~/tykit/biz/TYkit';
import { readEnterpriseNames } from '../enterpriseNames';
import { findAddress, loadAddressCheck, loadAddressNames } from './address';
import { loadFollow, loadStore, loadSuits } from './goods';
import { loadBaseConfig, loadMenu, loadPurchaseCount, loadShopSetting } from './mall';
import { loadWaitingCoupons } from './offers';
import type { Part } from './part';
import { isSameId, type PageRecord, pageOf, specsIn } from './record';
import { type GoodsPageState, type PageAddress, pageActors } from './state';
import {
  askDescription,
  loadBrand,
  loadDescription,
  loadOutsideReviews,
  loadProperties,
  loadReviews,
  loadTemplate,
} from './story';

/**
 * How a page of goods gets what it shows. What is seen first comes first: the SKU, beside the buyer's address and all that
 * only needs the SKU's id; then what stands around it. `Own` is what one way of selling keeps besides.
 */
export abstract class GoodsPageLoader<Own extends object = object> extends Store<GoodsPageState & Own> {
  readonly #loads = new Runs();
  #asked = '';
  #reported = '';
  /** The load under way, or the last one. */
  #loading?: Promise<ApiResponse | undefined>;
  /** The specs are those of all SKUs: they are asked for once. */
  #specs?: { goodsId: string; found: Promise<SpuSpec | undefined> };

  override bindActor(): Actor<object>[] {
    return pageActors();
  }

  protected get now(): GoodsPageState & Own {
    return this.state().toObject();
  }
  /** The SKU that the heart is about: of goods that are sold by the batch the first one stands for all. */
  protected get followed(): string | undefined {
    const { goods, goodsInfo, goodsInfos } = this.now;
    return ((goods?.saleType === SaleType.WHOLESALE && goodsInfos[0]) || goodsInfo)?.goodsInfoId;
  }
  /** Which kind of QQ's customer service the page asks for. */
  protected readonly qqType: 1 | 2 = 2;
  /** Counts what the buyer does to the heart, and what the mall says to that. */
  protected heartTurns = 0;
  /** What was asked before the buyer has turned the heart, or while the mall has not heard of it, knows nothing of that. */
  async #askFollow(skuId: string): Part {
    const turns = this.heartTurns;
    const found = await loadFollow(skuId);
    return turns === this.heartTurns ? found : undefined;
  }
  /** Sets what all pages of goods have. */
  protected keep(values: Partial<GoodsPageState>): void {
    this.setNew(values as Partial<GoodsPageState & Own>);
  }

  /** The SKU with its goods, as this way of selling has them. Only who needs the buyer's address waits for it. */
  protected abstract askRecord(
    skuId: string,
    address: Promise<PageAddress | null | undefined>,
    first?: Promise<ApiResponse<PageRecord>>,
  ): Promise<ApiResponse<PageRecord>>;
  /** The SKU by itself, where that is quicker and nothing can be seen yet. `askRecord` may fall back on it. */
  protected askFirst(_skuId: string): Promise<ApiResponse<PageRecord>> | undefined {
    return undefined;
  }
  /** The records hold every SKU with its specs and its price, and need nothing added. */
  protected holdsAllSkus(): boolean {
    return false;
  }
  /** What the record tells of this way of selling; it stands above `page`. `isOther`: another SKU was on show before. */
  protected ownIn(
    _record: PageRecord,
    _page: Partial<GoodsPageState>,
    _isOther: boolean,
  ): Partial<GoodsPageState & Own> {
    return {} as Partial<GoodsPageState & Own>;
  }

  /** Asks whether the goods may be shown at all, where that is asked. */
  protected askMayShow(_skuId: string): Promise<ApiResponse> | undefined {
    return undefined;
  }
  /** They may not: tells the buyer why. */
  protected mayNotShow(): void {}

  /** What needs no more than the SKU's id. */
  protected loadAbout(skuId: string): void {
    void this.takeHere(loadReviews(skuId));
    void this.takeHere(loadWaitingCoupons(skuId));
  }
  /** What stands around the goods, once they are on show. Nothing here holds up anything else. */
  protected loadAround(_record: PageRecord): void {
    const { goods, goodsInfo } = this.now;
    if (!goods || !goodsInfo) return;
    const { goodsInfoId, thirdPlatformType } = goodsInfo;
    if (isLoginOrNotOpen() && this.followed) void this.takeHere(this.#askFollow(this.followed));
    const description = askDescription(goodsInfoId);
    void this.takeHere(loadDescription(goodsInfoId, description, goods));
    void this.takeHere(this.askProperties(goods, description));
    void this.takeHere(loadBrand(goods));
    void this.takeHere(loadTemplate(goods));
    void this.takeHere(loadOutsideReviews(goodsInfoId, thirdPlatformType));
  }
  protected askProperties(...of: Parameters<typeof loadProperties>): Part {
    return loadProperties(...of);
  }
  /** What is the mall's and the buyer's, whatever goods are on show. */
  protected loadMall(): void {
    void this.take(loadBaseConfig());
    void this.take(loadMenu());
    void this.take(loadPurchaseCount());
  }

  /** Reports the SKU on show: once, however often it is loaded again. */
  protected reportView(page: string, items: PageItem[]): void {
    if (this.#reported === this.now.skuId) return;
    this.#reported = this.now.skuId;
    myPvUvStatis(page, items);
  }

  /** Takes a part of the state as soon as it is there. */
  protected async take(part: Part | Part<Own>): Promise<boolean> {
    const values = await part;
    if (values) this.setNew(values as Partial<GoodsPageState & Own>);
    return Boolean(values);
  }
  /** The same for what belongs to the SKU that is being loaded or on show: it comes too late when that is another one. */
  protected takeHere(part: Part | Part<Own>): Promise<boolean> {
    const isLate = this.lateness();
    return this.take((part as Part).then((values) => (isLate() ? undefined : values)));
  }
  /** Tells later whether another load has begun since. */
  protected lateness(): IsLate {
    return this.#loads.join();
  }
  /** The packages that the SKU is part of. */
  protected takeSuits(): Promise<boolean> {
    const { goodsInfoId = '', storeId } = this.now.goodsInfo ?? {};
    return this.takeHere(loadSuits(goodsInfoId, storeId));
  }
  async #takeStore(asked: string, loading: Promise<unknown>): Promise<void> {
    // Where a SKU is gone another one of its goods is shown.
    if (this.holdsAllSkus()) await loading;
    const skuId = this.holdsAllSkus() ? this.now.skuId : asked;
    if (!skuId) return;
    await this.take(loadStore(skuId, Boolean(this.now.store.storeId)));
    const { storeId } = this.now.store;
    if (storeId) await this.take(loadService(storeId, this.qqType));
  }

  /** Loads the whole page, or loads it again while the buyer looks at it. */
  protected async load(skuId: string): Promise<void> {
    this.#asked = skuId;
    const asked = this.askMayShow(skuId);
    const may = asked && (await asked);
    if (may && !succeeded(may)) return this.#fail(may, () => this.mayNotShow());
    const loading = this.#put(skuId);
    this.loadAbout(skuId);
    void this.#takeStore(skuId, loading);
    this.loadMall();
    const failure = await loading;
    if (failure) return this.#fail(failure);
    void readServerClock();
    void this.take(readEnterpriseNames());
    void this.take(loadShopSetting(isDistributor()));
    TYkit.customerGoodsfootmarkRecordFn(skuId);
  }
  /** Loads the goods on show again, or those that did not come. */
  reload = (): Promise<void> => {
    // A sale may have begun or ended since the page was drawn. That shows at once, however long the answers take.
    this.set({ goodsInfo: this.now.goodsInfo } as Partial<GoodsPageState & Own>);
    return this.load(this.now.skuId || this.#asked);
  };

  /** Puts a SKU on the page. Gives the answer that holds none; one that isn't wanted any more is no failure. */
  protected show(skuId: string): Promise<ApiResponse | undefined> {
    const loading = this.#put(skuId);
    this.loadAbout(skuId);
    return loading;
  }
  /** Ends when the SKU that is being loaded is on show. */
  protected async shown(): Promise<void> {
    await this.#loading;
  }

  #put(skuId: string): Promise<ApiResponse | undefined> {
    this.#loads.begin();
    this.#asked = skuId;
    this.#loading = this.#ask(skuId);
    return this.#loading;
  }

  async #ask(skuId: string): Promise<ApiResponse | undefined> {
    const isLate = this.lateness();
    this.keep({ isDistributor: isDistributor(), failure: undefined });

    const address = findAddress();
    const isAddressTaken = address.then((found) => this.#takeAddress(found, isLate));
    const first = this.now.loadingStatus ? this.askFirst(skuId) : undefined;
    void first?.then((answer) => {
      if (isLate() || !succeeded(answer) || !this.now.loadingStatus) return;
      this.#take(answer.context, skuId);
      void this.#specsOf(answer.context);
    });

    const answer = await this.askRecord(skuId, address, first);
    if (isLate()) return undefined;
    if (!succeeded(answer)) return answer;
    const record = answer.context;
    if (this.now.loadingStatus) this.#take(record, skuId);
    const specs = await this.#specsOf(record);
    if (isLate()) return undefined;
    if (!this.#take(record, skuId, specs)) return { code: 'gone', message: '该商品已失效' };

    this.loadAround(record);
    void isAddressTaken.then(() => isLate() || this.addressTaken());
    return undefined;
  }

  /** The SKU is on show, and its address known. */
  protected addressTaken(): void {}

  /** As `useLoaded` has it: what is on show stays. Goods that are gone lead to the page that says so. */
  #fail(failure: ApiResponse, refused = () => msg.emit('router: replace', { routeName: 'GoodsEmpty' })): void {
    if (this.now.goodsInfo) return;
    this.keep({ failure, loadingStatus: false });
    if (isRefused(failure)) refused();
  }

  async #specsOf(record: PageRecord): Promise<SpuSpec | undefined> {
    if (this.holdsAllSkus() && record.goodsSpecs) return specsIn(record);
    const goodsId = record.goods?.goodsId ?? '';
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

  #take(record: PageRecord, skuId: string, specs?: SpuSpec): boolean {
    const page = pageOf(record, { skuId, now: serverNow(), holdsAllSkus: this.holdsAllSkus() }, specs);
    if (!page?.goodsInfo) return false;
    const isOther = !isSameId(page.skuId, this.now.skuId);
    this.setNew({
      ...page,
      ...(isOther && { follow: Boolean(page.goodsInfo.followFlag), skuQrCode: '' }),
      ...this.ownIn(record, page, isOther),
      loadingStatus: false,
    } as Partial<GoodsPageState & Own>);
    this.taken();
    return true;
  }
  /** A SKU has been put on show. */
  protected taken(): void {}

  /**
   * Takes up an address, ends when the names of its region are known too. One that could not be asked for leaves the page as
   * it is.
   */
  async #takeAddress(address: PageAddress | null | undefined, isLate: IsLate): Promise<void> {
    if (isLate() || address === undefined) return;
    const isSame = isSameId(address?.deliveryAddressId, this.now.defaultAddr?.deliveryAddressId);
    if (!isSame || !address) this.keep({ defaultAddr: address, needComplete: false });
    if (!address) return;
    void this.takeHere(loadAddressCheck(address));
    await this.takeHere(loadAddressNames(address));
  }

  /** Another address has been chosen for the goods: what can be had there may differ. */
  refresh_location = async (): Promise<void> => {
    await this.#put(this.now.skuId);
  };

  /** An address has been written: the page follows when it is its own. */
  update_location = async (): Promise<void> => {
    const address = await findAddress();
    const { defaultAddr } = this.now;
    const isOwn = !defaultAddr || isSameId(address?.deliveryAddressId, defaultAddr.deliveryAddressId);
    if (isOwn) await this.refresh_location();
    else this.addressTaken();
  };

  updatePurchaseCount = (): void => void this.take(loadPurchaseCount());
}
