import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { AppState } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CouponInfoVO } from '~/api/records/coupons';
import type { GoodsEvaluateVO } from '~/api/records/evaluations';
import { readServerClock } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import type { OfferedSku } from '~/tykit/biz/choose/spu/spuContext';
import { takeCoupon } from '~/tykit/biz/coupon/take';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { openService } from '~/tykit/biz/stores/service';
import { onReturn } from '~/tykit/page/onReturn';
import { promotionsOf } from '../detail/promotions';
import { likeReview } from '../likes';
import { loadSkuQrCode } from './goods';
import { GoodsPageLoader } from './loading';
import { loadCoupons, loadExchange, loadGifts, loadReturnedCoupons, loadWaitingCoupons } from './offers';
import type { Part } from './part';
import { type GoodsPageState, NO_OFFERS } from './state';

/** A tap within so many milliseconds after another one is the second half of a double tap. */
const DOUBLE_TAP = 400;

/** The route parameters of every page of goods. Some pages need further ones to find their goods. */
interface RouteOfGoods {
  skuId?: Id;
}

/** The operations on a page of goods that every way of selling has. */
export abstract class GoodsPageStore<Own extends object = object> extends GoodsPageLoader<Own> {
  protected isInFront = false;
  /** The SKU in the page's address. */
  #named = '';

  /**
   * Loads the page when the buyer comes to it, returns to it, or logs in over it. On a return the displayed SKU stays.
   * `paramsOf` reads the route. Returns the function that stops this.
   */
  followRoute(navigation: ContextType<typeof NavigationContext>, paramsOf: () => RouteOfGoods): () => void {
    const enter = () => {
      this.isInFront = true;
      const params = paramsOf();
      const named = String(params.skuId ?? '');
      const shown = isSameId(named, this.#named) && this.now.skuId;
      this.#named = named;
      this.opened(params);
      void this.load(shown || named);
    };
    const leave = () => {
      this.isInFront = false;
    };
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') msg.emit('swiper:closeVideo', false);
      if (state === 'active') void readServerClock();
    });
    const offs = [
      () => app.remove(),
      onReturn(navigation, enter),
      navigation?.addListener('blur', leave),
      msg.on('goods_addr: refresh', this.inFront(this.refresh_location)),
      msg.on('goods_addr: update', this.inFront(this.update_location)),
      msg.on('purchaseNum:refresh', this.inFront(this.updatePurchaseCount)),
    ];
    enter();
    return () => {
      for (const off of offs) off?.();
      leave();
    };
  }
  /** Reads the other parameters of the route, before the goods are requested. */
  protected opened(_params: RouteOfGoods): void {}

  /** Makes an event handler that runs only while the page is in front: a page is loaded again on each return anyway. */
  inFront =
    <Payload>(run: (payload: Payload) => unknown) =>
    (payload: Payload): void => {
      if (this.isInFront) run(payload);
    };

  /** Writes the displayed SKU into the address, so that a reload of the page keeps the choice of the buyer. */
  protected override onRecordShown(): void {
    const { skuId } = this.now;
    if (!this.isInFront || isSameId(skuId, this.#named)) return;
    this.#named = skuId;
    msg.emit('router: setParams', { skuId });
  }

  // Choosers

  #closedAt = 0;
  /** Opens or closes a chooser. */
  protected choose(change: Partial<GoodsPageState & Own>): void {
    if (!Object.values(change).includes(true)) this.#closedAt = Date.now();
    this.set(change);
  }
  /** A chooser's button lies over the bar's: a double tap on it would open the chooser again, over the checkout. */
  protected get isSecondTap(): boolean {
    const since = Date.now() - this.#closedAt;
    // Below 0 the phone's clock has been set back.
    return since >= 0 && since < DOUBLE_TAP;
  }
  changeRetailSaleVisible = (showRetailSaleVisible: boolean): void =>
    this.choose({ showRetailSaleVisible } as Partial<GoodsPageState & Own>);
  changeWholesaleVisible = (showWholeSaleVisible: boolean): void =>
    this.choose({ showWholeSaleVisible } as Partial<GoodsPageState & Own>);

  /** Called when the chooser has closed with this SKU. The page already has its record. */
  changeSpecVisibleAndRender = async (sku?: OfferedSku): Promise<void> => {
    const { images, spuContext, goodsInfos } = this.now;
    if (!sku || isSameId(sku.goodsInfoId, this.now.skuId)) return;
    const { goodsInfoId: skuId, goodsInfoImg, couponLabels = [] } = sku;
    this.setCommon({
      skuId,
      goodsInfo: sku,
      images: [...new Set([...(goodsInfoImg ? [goodsInfoImg] : []), ...images])],
      couponLabels,
      follow: Boolean(goodsInfos.find((one) => isSameId(one.goodsInfoId, skuId))?.followFlag),
      spuContext: spuContext && { ...spuContext, skuId, goodsInfo: sku },
    });
    msg.emit('swiper:closeVideo', false);
    this.onRecordShown();
  };

  // Promotions and coupons

  /** Opens the panel with the promotions, whose contents are loaded while it is open; or closes it. */
  showModal = (): void => {
    const show = !this.now.show;
    // The lists may still hold the promotions of another SKU.
    this.setCommon(show ? { show, ...NO_OFFERS } : { show });
    if (!show) return;
    const promotions = promotionsOf(this.now.goodsInfo);
    const idsOf = (type: number) =>
      promotions.flatMap(({ marketingType, marketingId }) => (marketingType === type ? (marketingId ?? []) : []));
    const [gifts] = idsOf(MarketingTypeEnum.FullGift);
    const [exchange] = idsOf(MarketingTypeEnum.Preferential);
    const coupons = idsOf(MarketingTypeEnum.FullCoupon);
    if (gifts) void this.#showOffer(loadGifts(gifts));
    if (exchange) void this.#showOffer(loadExchange(exchange));
    if (coupons.length) void this.#showOffer(loadReturnedCoupons(coupons));
  };
  closeModal = (): void => this.setCommon({ show: false });
  /** Adds the contents of a promotion, unless another SKU is displayed by then. */
  #showOffer(part: Part): Promise<boolean> {
    const { skuId } = this.now;
    return this.showWhenLoaded(part.then((values) => (isSameId(skuId, this.now.skuId) ? values : undefined)));
  }

  /** Opens the coupons once they are loaded, or closes them. */
  changeCoupon = async (): Promise<void> => {
    if (this.now.couponShow) this.setCommon({ couponShow: false });
    else if (await this.showWhenLoaded(loadCoupons(this.now))) this.setCommon({ couponShow: true });
  };
  receiveCoupon = async (coupon: CouponInfoVO): Promise<void> => {
    const answer = await takeCoupon(coupon, { askForLogin: this.loginFor(coupon) });
    if (!answer) return;
    await Promise.all([
      this.showWhenLoaded(loadCoupons(this.now)),
      this.showUnlessLate(loadWaitingCoupons(this.now.skuId)),
    ]);
    if (succeeded(answer)) this.onCouponTaken();
  };
  /** Asks a visitor to log in for this coupon. Absent: the login opens over the page, which then shows his coupons. */
  protected loginFor(_coupon: CouponInfoVO): (() => void) | undefined {
    return undefined;
  }
  /** Called when a coupon has been taken and the panel shows it. */
  protected onCouponTaken(): void {}
  #taking?: { skuId: string; done: Promise<void> };
  /** Takes all coupons for the SKU. A second call in the meantime waits for the first one. */
  getCouponIfNeed = async (skuId: string): Promise<void> => {
    if (!this.now.waitGetLength || !isLoginOrNotOpen()) return;
    if (this.#taking?.skuId !== skuId) this.#taking = { skuId, done: this.#takeCoupons(skuId) };
    await this.#taking.done;
    this.#taking = undefined;
  };
  async #takeCoupons(skuId: string): Promise<void> {
    const answer = await ask('POST /coupon-code/auto-fetch-coupons', { body: { goodsInfoIds: [skuId] } });
    if (succeeded(answer) && isSameId(skuId, this.now.skuId)) this.setCommon({ waitGetLength: 0 });
  }

  // Favourites, likes and sharing

  /** Marks the goods as a favourite, or removes the mark. A visitor logs in first, and then sees the present mark. */
  collect = async (): Promise<void> => {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
    if (this.followed) await this.changeFollow(!this.now.follow, this.followed);
  };
  /** The favourite button changes at once, and changes back if the server refuses. */
  changeFollow = async (follow: boolean, goodsInfoId: string): Promise<void> => {
    this.heartTurns += 1;
    this.#markFollowed(goodsInfoId, follow);
    const answer = await (follow
      ? ask('POST /goods/goodsFollow', { body: { goodsInfoId } })
      : ask('DELETE /goods/goodsFollow', { body: { goodsInfoIds: [goodsInfoId] } }));
    this.heartTurns += 1;
    if (succeeded(answer)) return;
    this.#markFollowed(goodsInfoId, !follow);
    tipFailure(answer);
  };
  /** Each SKU is a favourite by itself. By the time of the server's answer, another SKU may be displayed. */
  #markFollowed(skuId: string, follow: boolean): void {
    const goodsInfos = this.now.goodsInfos.map((sku) =>
      isSameId(sku.goodsInfoId, skuId) ? { ...sku, followFlag: follow } : sku,
    );
    this.setCommon({ goodsInfos, ...(isSameId(this.followed, skuId) && { follow }) });
  }
  giveLike = async (review: GoodsEvaluateVO): Promise<void> => {
    const likes = await likeReview(review, () => this.now);
    if (likes) this.setCommon(likes);
  };
  showBigPicture = (picture: string): void =>
    this.setCommon({ findBigImage: true, bigImgIndex: Math.max(0, this.now.bigImgList.lastIndexOf(picture)) });
  closeBigPicture = (): void => this.setCommon({ findBigImage: false });

  changeShareModal = (): void => {
    const { showShare, skuId, skuQrCode } = this.now;
    this.setCommon({ showShare: !showShare });
    // The user may open the poster next, which shows the QR code.
    if (!showShare && !skuQrCode) void this.showUnlessLate(loadSkuQrCode(skuId));
  };
  changeImgShareModal = (): void => this.setCommon({ showShare: false, showImgShare: !this.now.showImgShare });
  toggleShareModal = (): void => this.setCommon({ showShare: false, shareModalVisible: !this.now.shareModalVisible });
  changeAddSelfShop = (addSelfShop: boolean): void => this.setCommon({ addSelfShop });

  // Customer service, the menu, the texts

  /** Opens the store's online service. If there is none, the panel shows the other ways to get help. */
  openCustomerService = async (): Promise<void> => {
    const { serviceFlag, wechatInfo, store, skuId } = this.now;
    if (!serviceFlag) return this.changeShowCustomerPanel(true);
    await openService({ skuId, storeId: store.storeId }, { serviceFlag, wechatInfo });
  };
  changeShowCustomerPanel = (showCustomerPanel: boolean): void => this.setCommon({ showCustomerPanel });
  handClick = (isMenuBoxFlag: boolean): void => this.setCommon({ isMenuBoxFlag });
  changeTabKey = (tabKey: Id): void => this.setCommon({ tabKey });
  changeVideo = (showVideo: boolean): void => this.setCommon({ showVideo });
}
