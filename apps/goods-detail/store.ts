import { ask } from '../../api/ask';
import type { Id } from '../../api/records/common';
import type { CouponInfoVO } from '../../api/records/coupons';
import type { GoodsEvaluateVO } from '../../api/records/evaluations';
import { serverNow } from '../../api/serverClock';
import { msg, tip } from '../../core/msg';
import { succeeded, tipFailure } from '../../core/request/answer';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { checkNavigate, isLoginOrNotOpen } from '../../tykit/biz/account/loggedIn';
import type { CountedSku } from '../../tykit/biz/choose/retail/model';
import { likeReview } from '../../tykit/biz/goods/likes';
import { getMarketingFull, MarketingTypeEnum } from '../../tykit/biz/price/marketing';
import { openService } from '../../tykit/biz/stores/service';
import { DetailBuyer } from './buying';
import { loadSkuQrCode } from './loaders/goods';
import { loadCoupons, loadExchange, loadGifts, loadReturnedCoupons, loadWaitingCoupons } from './loaders/offers';
import type { Part } from './loaders/part';
import { loadAppointment, loadPresale } from './loaders/sales';
import { isAppointed, isPresaleNow, openTypeOf } from './rules/openType';
import { isSameId } from './rules/page';
import type { DetailState, PageAddress } from './state';

const WHOLESALE = 0;
/** So soon after a tap another one is its second half. */
const DOUBLE_TAP = 400;

/** The state of an open goods detail, and what its controls do. */
export class GoodsDetailStore extends DetailBuyer {
  async #takeNow(part: Part): Promise<boolean> {
    const values = await part;
    if (values) this.set(values);
    return Boolean(values);
  }

  // Choosers

  #closedAt = 0;
  /** Opens or closes a chooser. */
  #choose(change: Partial<DetailState>): void {
    if (!Object.values(change).includes(true)) this.#closedAt = Date.now();
    this.set(change);
  }

  /** Opens the chooser that fits the goods: for the bar to add or to buy, or for the row with the specs. */
  openChooser = async (usual: '1' | '2', isPay = false): Promise<void> => {
    // The chooser's button lies over those of the bar: a double tap on it would open the chooser again, over the checkout.
    if (Date.now() - this.#closedAt < DOUBLE_TAP) return;
    if (!this.now.spuContext || !this.now.areSalesKnown) {
      this.set({ isOpening: true });
      const isOpen = await this.canChoose();
      this.set({ isOpening: false });
      if (!isOpen) return tip('网络不给力，请稍后再试');
    }
    const { goods, pointsGoodsId } = this.now;
    const now = serverNow();
    this.set({
      openType: openTypeOf(this.now, usual),
      currentPreBuyStatus: isAppointed(this.now, now) ? '0' : '',
      isPay: isPay || isPresaleNow(this.now, now),
    });
    if (pointsGoodsId) this.changePointsExchangeVisible(true);
    else if (goods?.saleType === WHOLESALE) this.changeWholesaleVisible(true);
    else this.changeRetailSaleVisible(true);
  };
  changeRetailSaleVisible = (showRetailSaleVisible: boolean): void => this.#choose({ showRetailSaleVisible });
  changeWholesaleVisible = (showWholeSaleVisible: boolean): void => this.#choose({ showWholeSaleVisible });
  changePointsExchangeVisible = (pointsExchangeVisible: boolean): void => this.#choose({ pointsExchangeVisible });
  changeNoStockVisible = (showNoStockVisible: boolean): void => this.set({ showNoStockVisible });

  /** The chooser has closed on this SKU. */
  changeSpecVisibleAndRender = async (sku?: CountedSku): Promise<void> => {
    this.#choose({ showRetailSaleVisible: false, showNoStockVisible: false });
    if (!sku || isSameId(sku.goodsInfoId, this.now.skuId)) return;
    this.set({ switchFlag: true, showVideo: false, couponLabels: sku.couponLabels ?? [] });
    try {
      await this.fetchWithChangeSpec(sku.goodsInfoId);
      await storage.set('changeSpecInfoFlag', '1');
    } finally {
      this.set({ switchFlag: false });
    }
  };

  queryPreBuyTime = (skuId: string): Promise<boolean> => this.#takeNow(loadAppointment(skuId));
  queryPresaleisInProgress = (skuId: string): Promise<boolean> => this.#takeNow(loadPresale(skuId));

  // Address

  /** The goods can't be had at the address: the buyer is offered his others. */
  changeNoStockAddressVisible = async (showNoStockAddressVisible: boolean): Promise<void> => {
    this.set({ showNoStockAddressVisible });
    if (!showNoStockAddressVisible || !isLoginOrNotOpen()) return;
    const answer = await ask('GET /customer/addressList?req');
    if (succeeded(answer)) this.set({ addressList: answer.context });
  };
  chooseAddress = async (address: PageAddress): Promise<void> => {
    await storage.setJson(cache.GOODS_DETAIL_ADDRESS, address);
    this.set({ showNoStockAddressVisible: false });
    await this.refresh_location();
  };
  changeFreight = (isFreightShow: boolean): void => this.set({ isFreightShow });
  changeShowTipsVisible = (showTipsVisible: boolean): void => this.set({ showTipsVisible });

  // Promotions and coupons

  /** Opens the panel with the promotions, which fills while the buyer looks at it; or closes it. */
  showModal = async (): Promise<void> => {
    const show = !this.now.show;
    this.set({ show });
    if (!show) return;
    const promotions = getMarketingFull(this.now.goodsInfo?.marketingPluginLabels);
    const idsOf = (type: number) =>
      promotions.flatMap(({ marketingType, marketingId }) => (marketingType === type ? (marketingId ?? []) : []));
    await this.fullCouponDetail(idsOf(MarketingTypeEnum.FullCoupon));
    await this.preferentialDetail(idsOf(MarketingTypeEnum.Preferential)[0]);
    await this.marketingDetail(idsOf(MarketingTypeEnum.FullGift)[0]);
  };
  closeModal = (): void => this.set({ show: false });
  marketingDetail = async (marketingId?: Id): Promise<void> => {
    if (marketingId) await this.#takeNow(loadGifts(marketingId));
  };
  preferentialDetail = async (marketingId?: Id): Promise<void> => {
    if (marketingId) await this.#takeNow(loadExchange(marketingId));
  };
  fullCouponDetail = async (marketingIds: readonly Id[] = []): Promise<void> => {
    if (marketingIds.length) await this.#takeNow(loadReturnedCoupons(marketingIds));
  };

  /** The coupons open once they are here. */
  changeCoupon = async (): Promise<void> => {
    if (this.now.couponShow) this.set({ couponShow: false });
    else if (await this.#takeNow(loadCoupons(this.now))) this.set({ couponShow: true });
  };
  receiveCoupon = async ({ couponId = '', activityId = '' }: CouponInfoVO): Promise<void> => {
    if (!isLoginOrNotOpen()) {
      return msg.emit('loginModal:toggleVisible', { callBack: () => msg.emit('router: refresh') });
    }
    const answer = await ask('POST /coupon-code/fetch-coupon', {
      body: { couponInfoId: couponId, couponActivityId: activityId },
    });
    if (!succeeded(answer)) tipFailure(answer);
    await Promise.all([this.#takeNow(loadCoupons(this.now)), this.#takeNow(loadWaitingCoupons(this.now.skuId))]);
  };
  /** Takes the coupons for newcomers. True when the customer has them now. */
  getNewMemberCouponPrice = async (): Promise<boolean> => {
    const answer = await ask('POST /newcomer/purchase/fetch');
    const hasThem = succeeded(answer) || answer.code === 'K080091';
    if (!hasThem) tipFailure(answer);
    return hasThem;
  };

  // Favourites, likes and sharing

  /** Marks the goods as a favourite, or no longer. A visitor logs in first, and sees then whether they are one. */
  collect = async (): Promise<void> => {
    if (!isLoginOrNotOpen()) return checkNavigate(() => void this.reload());
    const { goods, goodsInfo, goodsInfos, follow } = this.now;
    const sku = goods?.saleType === WHOLESALE ? (goodsInfos[0] ?? goodsInfo) : goodsInfo;
    if (sku) await this.changeFollow(!follow, sku.goodsInfoId);
  };
  changeFollow = async (follow: boolean, goodsInfoId: string): Promise<void> => {
    const answer = await (follow
      ? ask('POST /goods/goodsFollow', { body: { goodsInfoId } })
      : ask('DELETE /goods/goodsFollow', { body: { goodsInfoIds: [goodsInfoId] } }));
    if (succeeded(answer)) this.set({ follow });
    else tipFailure(answer);
  };
  giveLike = async (review: GoodsEvaluateVO): Promise<void> => {
    const likes = await likeReview(review, this.now);
    if (likes) this.set(likes);
  };

  changeShareModal = (): void => {
    const { showShare, skuId, skuQrCode } = this.now;
    this.set({ showShare: !showShare });
    // Whoever shares may want the poster with its code.
    if (!showShare && !skuQrCode) void this.#takeNow(loadSkuQrCode(skuId));
  };
  changeImgShareModal = (): void => this.set({ showShare: false, showImgShare: !this.now.showImgShare });
  toggleShareModal = (): void => this.set({ showShare: false, shareModalVisible: !this.now.shareModalVisible });
  changeAddSelfShop = (addSelfShop: boolean): void => this.set({ addSelfShop });

  // Panels

  changeAppointmentRuleVisible = (): void => {
    this.set({ appointmentRuleVisible: !this.now.appointmentRuleVisible });
    void this.#loadRules();
  };
  changePreSaleRuleVisible = (): void => {
    this.set({ preSaleRuleVisible: !this.now.preSaleRuleVisible });
    void this.#loadRules();
  };
  async #loadRules(): Promise<void> {
    if (this.now.ruleContent.length) return;
    const answer = await ask('GET /appointmentsale/rules');
    if (succeeded(answer)) this.set({ ruleContent: answer.context });
  }
  /** The store's online service, where it has one; otherwise the panel tells how somebody can be reached. */
  openCustomerService = async (): Promise<void> => {
    const { serviceFlag, wechatInfo, store, skuId } = this.now;
    if (!serviceFlag) return this.changeShowCustomerPanel(true);
    await openService({ skuId, storeId: store.storeId }, { serviceFlag, wechatInfo });
  };
  changeShowCustomerPanel = (showCustomerPanel: boolean): void => this.set({ showCustomerPanel });
  handClick = (isMenuBoxFlag: boolean): void => this.set({ isMenuBoxFlag });
  /** The recommendation that led to the goods. */
  changeBuriedPoints = (buriedPointParams: DetailState['buriedPointParams']): void => this.set({ buriedPointParams });
  showBigPicture = (picture: string): void =>
    this.set({ findBigImage: true, bigImgIndex: Math.max(0, this.now.bigImgList.lastIndexOf(picture)) });
  closeBigPicture = (): void => this.set({ findBigImage: false });
}
