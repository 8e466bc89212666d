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
import { isSameId } from './record';
import { type GoodsPageState, NO_OFFERS } from './state';

/** So soon after a tap another one is its second half. */
const DOUBLE_TAP = 400;

/** Every page of goods names its SKU; some need more to find it. */
interface RouteOfGoods {
  skuId?: Id;
}

/** The operations on a page of goods that every way of selling has. */
export abstract class GoodsPageStore<Own extends object = object> extends GoodsPageLoader<Own> {
  protected isInFront = false;
  /** The SKU that the page's address names. */
  #named = '';

  /**
   * Follows the buyer: he comes to the page, or back to it, or logs in over it, and it is loaded again where it stands.
   * `paramsOf` reads the route. Gives the function that ends that.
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
  /** Takes up what else the route says, before the goods are asked for. */
  protected opened(_params: RouteOfGoods): void {}

  /** Makes an answer to an event of what only the page in front does: who comes back to it finds everything new anyway. */
  inFront =
    <Payload>(run: (payload: Payload) => unknown) =>
    (payload: Payload): void => {
      if (this.isInFront) run(payload);
    };

  /** The address names the SKU on show, so that a reload finds the one that the buyer has chosen. */
  protected override taken(): void {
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
  /** A chooser's button lies over those of the bar: a double tap on it would open the chooser again, over the checkout. */
  protected get isSecondTap(): boolean {
    return Date.now() - this.#closedAt < DOUBLE_TAP;
  }
  changeRetailSaleVisible = (showRetailSaleVisible: boolean): void =>
    this.choose({ showRetailSaleVisible } as Partial<GoodsPageState & Own>);
  changeWholesaleVisible = (showWholeSaleVisible: boolean): void =>
    this.choose({ showWholeSaleVisible } as Partial<GoodsPageState & Own>);

  /** The chooser has closed on this SKU, whose record the page holds already. */
  changeSpecVisibleAndRender = async (sku?: OfferedSku): Promise<void> => {
    const { images, spuContext, goodsInfos } = this.now;
    if (!sku || isSameId(sku.goodsInfoId, this.now.skuId)) return;
    const { goodsInfoId: skuId, goodsInfoImg, couponLabels = [] } = sku;
    this.keep({
      skuId,
      goodsInfo: sku,
      images: [...new Set([...(goodsInfoImg ? [goodsInfoImg] : []), ...images])],
      couponLabels,
      follow: Boolean(goodsInfos.find((one) => isSameId(one.goodsInfoId, skuId))?.followFlag),
      spuContext: spuContext && { ...spuContext, skuId, goodsInfo: sku },
    });
    msg.emit('swiper:closeVideo', false);
    this.taken();
  };

  // Promotions and coupons

  /** Opens the panel with the promotions, which fills while the buyer looks at it; or closes it. */
  showModal = (): void => {
    const show = !this.now.show;
    // Those of another SKU may have been shown before.
    this.keep(show ? { show, ...NO_OFFERS } : { show });
    if (!show) return;
    const promotions = promotionsOf(this.now.goodsInfo);
    const idsOf = (type: number) =>
      promotions.flatMap(({ marketingType, marketingId }) => (marketingType === type ? (marketingId ?? []) : []));
    const [gifts] = idsOf(MarketingTypeEnum.FullGift);
    const [exchange] = idsOf(MarketingTypeEnum.Preferential);
    const coupons = idsOf(MarketingTypeEnum.FullCoupon);
    if (gifts) void this.#takeOffer(loadGifts(gifts));
    if (exchange) void this.#takeOffer(loadExchange(exchange));
    if (coupons.length) void this.#takeOffer(loadReturnedCoupons(coupons));
  };
  closeModal = (): void => this.keep({ show: false });
  /** What a promotion of the SKU on show gives, unless another one is on show by then. */
  #takeOffer(part: Part): Promise<boolean> {
    const { skuId } = this.now;
    return this.take(part.then((values) => (isSameId(skuId, this.now.skuId) ? values : undefined)));
  }

  /** The coupons open once they are here. */
  changeCoupon = async (): Promise<void> => {
    if (this.now.couponShow) this.keep({ couponShow: false });
    else if (await this.take(loadCoupons(this.now))) this.keep({ couponShow: true });
  };
  receiveCoupon = async (coupon: CouponInfoVO): Promise<void> => {
    if (!(await takeCoupon(coupon))) return;
    await Promise.all([this.take(loadCoupons(this.now)), this.takeHere(loadWaitingCoupons(this.now.skuId))]);
    this.couponTaken();
  };
  /** The panel shows by now that a coupon has been taken. */
  protected couponTaken(): void {}
  #taking?: { skuId: string; done: Promise<void> };
  /** Takes the coupons for the SKU along. A second call while they are being taken waits for the first one. */
  getCouponIfNeed = async (skuId: string): Promise<void> => {
    if (!this.now.waitGetLength || !isLoginOrNotOpen()) return;
    if (this.#taking?.skuId !== skuId) this.#taking = { skuId, done: this.#takeCoupons(skuId) };
    await this.#taking.done;
    this.#taking = undefined;
  };
  async #takeCoupons(skuId: string): Promise<void> {
    const answer = await ask('POST /coupon-code/auto-fetch-coupons', { body: { goodsInfoIds: [skuId] } });
    if (succeeded(answer) && isSameId(skuId, this.now.skuId)) this.keep({ waitGetLength: 0 });
  }

  // Favourites, likes and sharing

  /** Marks the goods as a favourite, or no longer. A visitor logs in first, and sees then whether they are one. */
  collect = async (): Promise<void> => {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
    if (this.followed) await this.changeFollow(!this.now.follow, this.followed);
  };
  /** The heart answers at once; it goes back when the mall doesn't agree. */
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
  /** Each SKU has a heart of its own: another one may be on show by the time the mall answers, or be chosen later. */
  #markFollowed(skuId: string, follow: boolean): void {
    const goodsInfos = this.now.goodsInfos.map((sku) =>
      isSameId(sku.goodsInfoId, skuId) ? { ...sku, followFlag: follow } : sku,
    );
    this.keep({ goodsInfos, ...(isSameId(this.followed, skuId) && { follow }) });
  }
  giveLike = async (review: GoodsEvaluateVO): Promise<void> => {
    const likes = await likeReview(review, () => this.now);
    if (likes) this.keep(likes);
  };
  showBigPicture = (picture: string): void =>
    this.keep({ findBigImage: true, bigImgIndex: Math.max(0, this.now.bigImgList.lastIndexOf(picture)) });
  closeBigPicture = (): void => this.keep({ findBigImage: false });

  changeShareModal = (): void => {
    const { showShare, skuId, skuQrCode } = this.now;
    this.keep({ showShare: !showShare });
    // Whoever shares may want the poster with its code.
    if (!showShare && !skuQrCode) void this.takeHere(loadSkuQrCode(skuId));
  };
  changeImgShareModal = (): void => this.keep({ showShare: false, showImgShare: !this.now.showImgShare });
  toggleShareModal = (): void => this.keep({ showShare: false, shareModalVisible: !this.now.shareModalVisible });
  changeAddSelfShop = (addSelfShop: boolean): void => this.keep({ addSelfShop });

  // Customer service, the menu, the texts

  /** The store's online service, where it has one; otherwise the panel tells how somebody can be reached. */
  openCustomerService = async (): Promise<void> => {
    const { serviceFlag, wechatInfo, store, skuId } = this.now;
    if (!serviceFlag) return this.changeShowCustomerPanel(true);
    await openService({ skuId, storeId: store.storeId }, { serviceFlag, wechatInfo });
  };
  changeShowCustomerPanel = (showCustomerPanel: boolean): void => this.keep({ showCustomerPanel });
  handClick = (isMenuBoxFlag: boolean): void => this.keep({ isMenuBoxFlag });
  changeTabKey = (tabKey: Id): void => this.keep({ tabKey });
  changeVideo = (showVideo: boolean): void => this.keep({ showVideo });
}
