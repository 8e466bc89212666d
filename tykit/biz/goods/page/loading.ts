import { SaleType, type SpuSpec } from '~/api/records/goods';
import { readServerClock, serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { type ApiResponse, isRefused, succeeded } from '~/core/request/answer';
import { type Actor, Store } from '~/core/state/store';
import { type IsLate, Runs } from '~/core/util/runs';
import { isSameId } from '~/core/util/sameId';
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
import { type PageRecord, pageOf, specsIn } from './record';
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
 * Loads the data of a page of goods. Visible data comes first: the SKU, together with the buyer's address and all that
 * needs only the SKU's id; then the sections around it. `Own` is the additional state of one way of selling.
 */
export abstract class GoodsPageLoader<Own extends object = object> extends Store<GoodsPageState & Own> {
  readonly #loads = new Runs();
  #asked = '';
  #reported = '';
  /** The current load, or the last one. */
  #loading?: Promise<ApiResponse | undefined>;
  /** The specs cover all SKUs of the goods, so they are requested only once. */
  #specs?: { goodsId: string; request: Promise<SpuSpec | undefined> };

  override bindActor(): Actor<object>[] {
    return pageActors();
  }

  protected get now(): GoodsPageState & Own {
    return this.state().toObject();
  }
  /** The SKU that the favourite button marks. For wholesale goods the first SKU represents all. */
  protected get followed(): string | undefined {
    const { goods, goodsInfo, goodsInfos } = this.now;
    return ((goods?.saleType === SaleType.WHOLESALE && goodsInfos[0]) || goodsInfo)?.goodsInfoId;
  }
  /** The kind of QQ customer service that the page requests. */
  protected readonly qqType: 1 | 2 = 2;
  /** Raised when the buyer taps the favourite button, and when the server answers that tap. */
  protected heartTurns = 0;
  /** Loads whether the SKU is a favourite. Dropped if the buyer taps the favourite button, or a tap is answered. */
  async #askFollow(skuId: string): Part {
    const turns = this.heartTurns;
    const follow = await loadFollow(skuId);
    return turns === this.heartTurns ? follow : undefined;
  }
  /** Sets values of the state that all pages of goods have in common. */
  protected setCommon(values: Partial<GoodsPageState>): void {
    this.setNew(values as Partial<GoodsPageState & Own>);
  }

  /** Loads the SKU with its goods, for this way of selling. Only subclasses that need the buyer's address await it. */
  protected abstract askRecord(
    skuId: string,
    address: Promise<PageAddress | null | undefined>,
    first?: Promise<ApiResponse<PageRecord>>,
  ): Promise<ApiResponse<PageRecord>>;
  /** Loads the SKU alone, if that is quicker, while the page is still empty. `askRecord` may use its answer. */
  protected askFirst(_skuId: string): Promise<ApiResponse<PageRecord>> | undefined {
    return undefined;
  }
  /** Whether the records hold every SKU with specs and price, so that nothing has to be added. */
  protected holdsAllSkus(): boolean {
    return false;
  }
  /** The additional state from the record, which overrides `page`. `isOther`: another SKU was displayed before. */
  protected ownIn(
    _record: PageRecord,
    _page: Partial<GoodsPageState>,
    _isOther: boolean,
  ): Partial<GoodsPageState & Own> {
    return {} as Partial<GoodsPageState & Own>;
  }

  /** Asks the server whether the goods may be shown. Absent if this way of selling needs no such check. */
  protected askMayShow(_skuId: string): Promise<ApiResponse> | undefined {
    return undefined;
  }
  /** Called when the goods may not be shown: tells the buyer why. */
  protected mayNotShow(): void {}

  /** Loads the data that needs only the SKU's id. */
  protected loadAbout(skuId: string): void {
    void this.showUnlessLate(loadReviews(skuId));
    void this.showUnlessLate(loadWaitingCoupons(skuId));
  }
  /** Loads the sections around the goods, once the goods are displayed. No section waits for another. */
  protected loadAround(_record: PageRecord): void {
    const { goods, goodsInfo } = this.now;
    if (!goods || !goodsInfo) return;
    const { goodsInfoId, thirdPlatformType } = goodsInfo;
    if (isLoginOrNotOpen() && this.followed) void this.showUnlessLate(this.#askFollow(this.followed));
    const description = askDescription(goodsInfoId);
    void this.showUnlessLate(loadDescription(goodsInfoId, description, goods));
    void this.showUnlessLate(this.askProperties(goods, description));
    void this.showUnlessLate(loadBrand(goods));
    void this.showUnlessLate(loadTemplate(goods));
    void this.showUnlessLate(loadOutsideReviews(goodsInfoId, thirdPlatformType));
  }
  protected askProperties(...of: Parameters<typeof loadProperties>): Part {
    return loadProperties(...of);
  }
  /** Loads data of the mall and the buyer, which doesn't depend on the goods. */
  protected loadMall(): void {
    void this.showWhenLoaded(loadBaseConfig());
    void this.showWhenLoaded(loadMenu());
    void this.showWhenLoaded(loadPurchaseCount());
  }

  /** The store's company, as reports of views name it. */
  protected get shopId(): number | undefined {
    const { companyInfoId } = this.now.goods ?? {};
    return companyInfoId === undefined ? undefined : Number(companyInfoId);
  }
  /** Reports a view of the displayed SKU: only once, however often it is loaded again. */
  protected reportView(page: string, items: PageItem[]): void {
    if (this.#reported === this.now.skuId) return;
    this.#reported = this.now.skuId;
    myPvUvStatis(page, items);
  }

  /** Puts a part of the state on the page as soon as it is loaded. */
  protected async showWhenLoaded(part: Part | Part<Own>): Promise<boolean> {
    const values = await part;
    if (values) this.setNew(values as Partial<GoodsPageState & Own>);
    return Boolean(values);
  }
  /** The same for data of the present SKU: dropped if another SKU has begun to load by then. */
  protected showUnlessLate(part: Part | Part<Own>): Promise<boolean> {
    const isLate = this.lateness();
    return this.showWhenLoaded((part as Part).then((values) => (isLate() ? undefined : values)));
  }
  /** Returns a function that tells whether another load has begun since. */
  protected lateness(): IsLate {
    return this.#loads.join();
  }
  /** Loads the packages that include the SKU. */
  protected showSuits(): Promise<boolean> {
    const { goodsInfoId = '', storeId } = this.now.goodsInfo ?? {};
    return this.showUnlessLate(loadSuits(goodsInfoId, storeId));
  }
  async #showStore(askedSkuId: string, loading: Promise<unknown>): Promise<void> {
    // If the SKU is gone, another one of the same goods is displayed, whose store is needed then.
    if (this.holdsAllSkus()) await loading;
    const skuId = this.holdsAllSkus() ? this.now.skuId : askedSkuId;
    if (!skuId) return;
    await this.showWhenLoaded(loadStore(skuId, Boolean(this.now.store.storeId)));
    const { storeId } = this.now.store;
    if (storeId) await this.showWhenLoaded(loadService(storeId, this.qqType));
  }

  /** Loads the whole page, or reloads it while it is displayed. */
  protected async load(skuId: string): Promise<void> {
    this.#asked = skuId;
    const check = this.askMayShow(skuId);
    const answer = check && (await check);
    if (answer && !succeeded(answer)) return this.#fail(answer, () => this.mayNotShow());
    const loading = this.#loadSku(skuId);
    this.loadAbout(skuId);
    void this.#showStore(skuId, loading);
    this.loadMall();
    const failure = await loading;
    if (failure) return this.#fail(failure);
    void readServerClock();
    void this.showWhenLoaded(readEnterpriseNames());
    void this.showWhenLoaded(loadShopSetting(isDistributor()));
    TYkit.customerGoodsfootmarkRecordFn(skuId);
  }
  /** Loads the displayed goods again, or those that failed to load. */
  reload = (): Promise<void> => {
    // Draws the page again at once, as a sale may have begun or ended and the answers may take long.
    this.set({ goodsInfo: this.now.goodsInfo } as Partial<GoodsPageState & Own>);
    return this.load(this.now.skuId || this.#asked);
  };

  /** Displays a SKU. Returns the failed answer if that is impossible, nothing if another SKU was requested since. */
  protected show(skuId: string): Promise<ApiResponse | undefined> {
    const loading = this.#loadSku(skuId);
    this.loadAbout(skuId);
    return loading;
  }
  /** Resolves when the SKU that is loading is displayed. */
  protected async shown(): Promise<void> {
    await this.#loading;
  }

  #loadSku(skuId: string): Promise<ApiResponse | undefined> {
    this.#loads.begin();
    this.#asked = skuId;
    this.#loading = this.#askAndShow(skuId);
    return this.#loading;
  }

  async #askAndShow(skuId: string): Promise<ApiResponse | undefined> {
    const isLate = this.lateness();
    this.setCommon({ isDistributor: isDistributor(), failure: undefined });

    const address = findAddress();
    const isAddressShown = address.then((found) => this.#showAddress(found, isLate));
    const first = this.now.loadingStatus ? this.askFirst(skuId) : undefined;
    void first?.then((answer) => {
      if (isLate() || !succeeded(answer) || !this.now.loadingStatus) return;
      this.#showRecord(answer.context, skuId);
      void this.#specsOf(answer.context);
    });

    const answer = await this.askRecord(skuId, address, first);
    if (isLate()) return undefined;
    if (!succeeded(answer)) return answer;
    const record = answer.context;
    if (this.now.loadingStatus) this.#showRecord(record, skuId);
    const specs = await this.#specsOf(record);
    if (isLate()) return undefined;
    if (!this.#showRecord(record, skuId, specs)) return { code: 'gone', message: '该商品已失效' };

    this.loadAround(record);
    void isAddressShown.then(() => isLate() || this.onAddressKnown());
    return undefined;
  }

  /** Called when the SKU is displayed and its address is known. */
  protected onAddressKnown(): void {}

  /** As in `useLoaded`, displayed goods stay. Goods that are no longer available lead to the page that says so. */
  #fail(failure: ApiResponse, refused = () => msg.emit('router: replace', { routeName: 'GoodsEmpty' })): void {
    if (this.now.goodsInfo) return;
    this.setCommon({ failure, loadingStatus: false });
    if (isRefused(failure)) refused();
  }

  async #specsOf(record: PageRecord): Promise<SpuSpec | undefined> {
    if (this.holdsAllSkus() && record.goodsSpecs) return specsIn(record);
    const goodsId = record.goods?.goodsId ?? '';
    if (this.#specs?.goodsId !== goodsId) {
      const request = askSpecs(goodsId).then((answer) => {
        if (succeeded(answer)) return answer.context;
        // The next call requests the specs again.
        this.#specs = undefined;
        return undefined;
      });
      this.#specs = { goodsId, request };
    }
    return this.#specs.request;
  }

  #showRecord(record: PageRecord, skuId: string, specs?: SpuSpec): boolean {
    const page = pageOf(record, { skuId, now: serverNow(), holdsAllSkus: this.holdsAllSkus() }, specs);
    if (!page?.goodsInfo) return false;
    const isOther = !isSameId(page.skuId, this.now.skuId);
    this.setNew({
      ...page,
      ...(isOther && { follow: Boolean(page.goodsInfo.followFlag), skuQrCode: '' }),
      ...this.ownIn(record, page, isOther),
      loadingStatus: false,
    } as Partial<GoodsPageState & Own>);
    this.onRecordShown();
    return true;
  }
  /** Called when a SKU has been displayed. */
  protected onRecordShown(): void {}

  /** Puts an address on the page, and resolves when its region's names are known. A failed request changes nothing. */
  async #showAddress(address: PageAddress | null | undefined, isLate: IsLate): Promise<void> {
    if (isLate() || address === undefined) return;
    const isSame = isSameId(address?.deliveryAddressId, this.now.defaultAddr?.deliveryAddressId);
    if (!isSame || !address) this.setCommon({ defaultAddr: address, needComplete: false });
    if (!address) return;
    void this.showUnlessLate(loadAddressCheck(address));
    await this.showUnlessLate(loadAddressNames(address));
  }

  /** Called when another address was chosen for the goods, as they may not be available there. */
  refresh_location = async (): Promise<void> => {
    await this.#loadSku(this.now.skuId);
  };

  /** Called when an address was edited: reloads the page if it uses that address. */
  update_location = async (): Promise<void> => {
    const address = await findAddress();
    const { defaultAddr } = this.now;
    const isOwn = !defaultAddr || isSameId(address?.deliveryAddressId, defaultAddr.deliveryAddressId);
    if (isOwn) await this.refresh_location();
    else this.onAddressKnown();
  };

  updatePurchaseCount = (): void => void this.showWhenLoaded(loadPurchaseCount());
}
