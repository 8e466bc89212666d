import { ask } from '~/api/ask';
import type { DetailedSku } from '~/api/records/goods';
import type { PointsGoodsVO } from '~/api/records/membership';
import { serverNow } from '~/api/serverClock';
import type { DetailQuestion } from '~/core/events/kit';
import { type ApiResponse, isDecided, partOf, soon, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import type { IsLate } from '~/core/util/runs';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { askSku } from '~/tykit/biz/goods/page/goods';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import type { GoodsPageState, PageAddress } from '~/tykit/biz/goods/page/state';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import type { loadProperties } from '~/tykit/biz/goods/page/story';
import { loadFreight, loadPromise } from './loaders/delivery';
import { loadAppointment, loadSales, salesInRecord } from './loaders/sales';
import { viewedItems } from './rules/pageViews';
import { isInvalid } from './rules/rush';
import { type OwnState, ownActors } from './state';

/** In the points mall the record holds the points price of each SKU. */
type DetailRecord = PageRecord & { pointsGoodsList?: PointsGoodsVO[] };

const tipsOf = ({ isShowTips = 0, showTipsText = '' }: Partial<DetailedSku> = {}) => ({ isShowTips, showTipsText });

/** Loads what only the page of ordinary goods has: their activities, freight, and the points mall. */
export abstract class DetailLoader extends GoodsPageStore<OwnState> {
  /** The request for the activity of the SKU on show. */
  #sales?: Promise<unknown>;

  override bindActor() {
    return [...super.bindActor(), ...ownActors()];
  }

  /** Loads the whole page, or loads it again. */
  initData = ({ skuId = '', pointsGoodsId }: DetailQuestion): Promise<void> => {
    this.set({ pointsGoodsId: pointsGoodsId ?? '' });
    return this.load(skuId);
  };

  protected override opened({ pointsGoodsId }: ScreenProps<'GoodsDetail'>['route']['params']): void {
    this.set({ pointsGoodsId: pointsGoodsId ?? '' });
  }
  /** Loads the page again after its goods have changed at the server, unless it shows another SKU by now. */
  backReload = ({ skuId }: DetailQuestion): void => {
    if (isSameId(skuId, this.now.skuId)) void this.reload();
  };

  protected override async askRecord(
    skuId: string,
    address: Promise<PageAddress | null | undefined>,
    first?: Promise<ApiResponse<PageRecord>>,
  ) {
    const { pointsGoodsId } = this.now;
    if (pointsGoodsId) return ask('GET /goods/points/spu/:pointsGoodsId', { pointsGoodsId });
    if (!isLoginOrNotOpen()) return askSku(skuId);
    const isLate = this.lateness();
    const askThere = async () => ask('POST /goods/new/sku/byAddress/:skuId', { skuId, body: { ...(await address) } });
    const there: Promise<ApiResponse<PageRecord>> = askThere();
    const answer = await soon(there);
    if (isDecided(answer)) return answer;
    void this.#takeTips(there, isLate);
    // Without an answer use the record without the address, which the checkout checks again.
    return first ?? askSku(skuId);
  }
  /** A record that comes too late for the page still tells whether the SKU can be had at the address. */
  async #takeTips(record: Promise<ApiResponse<PageRecord>>, isLate: IsLate): Promise<void> {
    const tips = await partOf(record, ({ goodsInfo }) => tipsOf(goodsInfo));
    await this.shown();
    if (tips && !isLate()) this.set(tips);
  }
  protected override askFirst(skuId: string) {
    return this.now.pointsGoodsId || !isLoginOrNotOpen() ? undefined : askSku(skuId);
  }
  /** In the points mall the record must hold all SKUs, since each has a price of its own. */
  protected override holdsAllSkus(): boolean {
    return Boolean(this.now.pointsGoodsId);
  }

  protected override ownIn(record: DetailRecord, page: Partial<GoodsPageState>, isOther: boolean): Partial<OwnState> {
    const { goodsInfo } = page;
    if (!goodsInfo) return {};
    const { pointsGoodsList = [] } = record;
    const { pointsGoodsId, flashSaleGoodsVOS, snapUpGoodsVOS } = this.now;
    const hasChoice = !page.spuContext || page.goodsInfoSpecDetailRelList?.length !== 0;
    return {
      pointsGoodsList,
      pointsGoods: pointsGoodsList.find((goods) => isSameId(goods.pointsGoodsId, pointsGoodsId)),
      ...tipsOf(goodsInfo),
      ...(isOther && {
        ...salesInRecord(goodsInfo),
        areSalesKnown: false,
        flashsaleGoodsFlag: false,
        flashsaleGoods: undefined,
        snapUpGoodsFlag: false,
        snapUpGoods: undefined,
      }),
      isItInvalid: isInvalid(goodsInfo, hasChoice, { flashSaleGoodsVOS, snapUpGoodsVOS }),
    };
  }

  protected override loadAround(record: PageRecord): void {
    super.loadAround(record);
    const { goods, goodsInfo } = this.now;
    if (!goods || !goodsInfo) return;
    void this.#askSales();
    const isLate = this.lateness();
    void this.showSuits().then(() => {
      if (isLate()) return;
      const items = viewedItems(record, goodsInfo.goodsInfoId, this.now.marketingSuits, serverNow());
      this.reportView('GoodsDetail', items);
    });
  }
  /** Properties of ordinary goods can also be texts, dates and places. */
  protected override async askProperties(...of: Parameters<typeof loadProperties>): ReturnType<typeof loadProperties> {
    const [{ goodsId }] = of;
    const { context } = await ask('GET /goods/goodsProperty/:goodsId', { goodsId });
    return context?.goodsPropertyVOList?.length ? { goodsProperty: context } : super.askProperties(...of);
  }
  protected override onAddressKnown(): void {
    void this.showUnlessLate(loadPromise(this.now));
    void this.calcFreight();
  }
  calcFreight = async (): Promise<void> => void (await this.showUnlessLate(loadFreight(this.now)));

  #askSales(): Promise<unknown> {
    const { goods, goodsInfo, goodsInfoSpecDetailRelList } = this.now;
    if (!goods || !goodsInfo) return Promise.resolve();
    this.#sales = this.showUnlessLate(loadSales(goodsInfo, goods.goodsId, goodsInfoSpecDetailRelList.length > 0));
    return this.#sales;
  }
  /** Waits until the activity of the SKU on show is known. A failed request is repeated once. */
  protected async salesKnown(): Promise<boolean> {
    if (!this.now.areSalesKnown) await this.#sales;
    if (!this.now.areSalesKnown) await this.#askSales();
    return this.now.areSalesKnown;
  }
  /** Waits until the specs and the activity are known. Specs that failed to load are asked for again. */
  protected async canChoose(): Promise<boolean> {
    if (!this.now.spuContext) await this.shown();
    if (!this.now.spuContext) await this.refresh_location();
    return (await this.salesKnown()) && Boolean(this.now.spuContext);
  }

  /** Shows the SKU that was picked in the chooser. If the mall refuses it, `fallbackSkuId` is shown. */
  fetchWithChangeSpec = async (skuId: string, fallbackSkuId?: string): Promise<void> => {
    const failure = await this.show(skuId);
    if (!failure) return;
    tipFailure(failure);
    // Without a connection the page keeps its present SKU.
    if (!isDecided(failure)) return;
    this.set({ showRetailSaleVisible: false });
    if (fallbackSkuId && fallbackSkuId !== skuId) await this.show(fallbackSkuId);
  };

  queryPreBuyTime = (skuId: string): Promise<boolean> => this.showWhenLoaded(loadAppointment(skuId));
}
