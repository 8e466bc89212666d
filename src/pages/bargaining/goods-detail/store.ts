import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CouponInfoVO } from '~/api/records/coupons';
import type { BargainGoodsVO } from '~/api/records/games';
import { tip } from '~/core/msg';
import type { ApiResponse } from '~/core/request/answer';
import { Actor } from '~/core/state/store';
import { dealNotLogin, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { pressOffer } from '~/tykit/biz/bargain/deal';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

/** State that only the page of bargain goods has. */
export type OfferState = { offer?: BargainGoodsVO };
type OfferRecord = PageRecord & OfferState;

class OfferActor extends Actor<OfferState> {
  defaultState(): OfferState {
    return { offer: undefined };
  }
}

const BARGAIN = 11;

/** The offer's record in the form that all goods pages read. */
function recordOf(offer: BargainGoodsVO): OfferRecord {
  const { goodsInfoVO: sku, images, marketingLabels = [] } = offer;
  if (!sku) return { offer };
  const { goodsId = '', cateId, brandId, saleType, companyInfoId } = sku;
  const couponLabels = marketingLabels
    .filter(({ marketingType }) => marketingType === MarketingTypeEnum.Coupon)
    .map(({ marketingId, marketingDesc, linkId }) => ({
      couponActivityId: String(marketingId),
      couponDesc: marketingDesc,
      couponInfoId: String(linkId),
    }));
  return {
    offer,
    goods: { ...offer.goods, goodsId, cateId, brandId, saleType, companyInfoId },
    goodsInfo: { ...sku, couponLabels },
    images,
  };
}

/** The store of a page of bargain goods. */
export class BargainGoodsDetailStore extends GoodsPageStore<OfferState> {
  #id: Id = '';
  protected override readonly qqType = 1;

  override bindActor() {
    return [...super.bindActor(), new OfferActor()];
  }

  protected override opened({ id = '' }: { skuId?: Id; id?: Id }): void {
    this.#id = id;
  }
  /** Links that only name the offer don't have its SKU id, so the record provides it. */
  protected override async load(skuId: string): Promise<void> {
    await super.load(skuId || ((await this.askRecord()).context?.goodsInfo?.goodsInfoId ?? ''));
  }
  /** The address already names the offer, which has only one SKU. So a chosen SKU needs no parameter. */
  protected override onRecordShown(): void {}

  protected override async askRecord(): Promise<ApiResponse<OfferRecord>> {
    const id = this.#id;
    const answer = await (isLoginOrNotOpen()
      ? ask('GET /bargaingoods/:id', { id })
      : ask('GET /bargaingoods/unlogin/:id', { id }));
    return {
      ...answer,
      context: answer.context && recordOf({ ...answer.context, bargainGoodsId: id }),
    } as ApiResponse<OfferRecord>;
  }
  protected override ownIn({ offer }: OfferRecord): Partial<OfferState> {
    return { offer };
  }

  protected override loadAround(record: PageRecord): void {
    super.loadAround(record);
    const { skuId, offer } = this.now;
    const marketingList = [{ marketingId: offer?.bargainGoodsId, marketingType: BARGAIN }];
    this.reportView('BargainGoodsDetail', [{ skuId, shopId: this.shopId, marketingList }]);
  }

  /** After his login, a visitor finds a coupon that ends soon in the coupon centre. */
  protected override loginFor({ activityWillEnd }: CouponInfoVO) {
    return activityWillEnd ? () => dealNotLogin('CouponCenter') : undefined;
  }
  protected override onCouponTaken(): void {
    tip('领取成功');
  }

  /** Does what the button at the foot says. */
  goOn = async (): Promise<void> => {
    const { offer } = this.now;
    if (offer) await pressOffer(offer, this.reload);
  };
}
