import { ask } from '~/api/ask';
import { SaleType } from '~/api/records/goods';
import { tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import type { OfferedSku } from '~/tykit/biz/choose/spu/spuContext';
import type { PageAddress } from '~/tykit/biz/goods/page/state';
import { DetailBuyer, OFFLINE } from './buying';
import type { DetailState } from './state';

/** The state of an open goods page, and the actions of its controls. */
export class GoodsDetailStore extends DetailBuyer {
  // Choosers

  /** Opens the chooser that fits the goods. `ChooserState` explains `openType` and `isPay`. */
  openChooser = async (openType: '1' | '2', isPay = false): Promise<void> => {
    if (this.isSecondTap) return;
    if (!this.now.spuContext || !this.now.areSalesKnown) {
      this.set({ isOpening: true });
      const isOpen = await this.canChoose();
      this.set({ isOpening: false });
      if (!isOpen) return tip(OFFLINE);
    }
    const { goods, pointsGoodsId } = this.now;
    this.set({ openType, isPay });
    if (pointsGoodsId) this.changePointsExchangeVisible(true);
    else if (goods?.saleType === SaleType.WHOLESALE) this.changeWholesaleVisible(true);
    else this.changeRetailSaleVisible(true);
  };
  changePointsExchangeVisible = (pointsExchangeVisible: boolean): void => this.choose({ pointsExchangeVisible });
  changeNoStockVisible = (showNoStockVisible: boolean): void => this.set({ showNoStockVisible });

  /** The chooser has closed with this SKU. */
  override changeSpecVisibleAndRender = async (sku?: OfferedSku): Promise<void> => {
    this.choose({ showRetailSaleVisible: false, showNoStockVisible: false });
    if (!sku || isSameId(sku.goodsInfoId, this.now.skuId)) return;
    this.set({ switchFlag: true, showVideo: false, couponLabels: sku.couponLabels ?? [] });
    await this.fetchWithChangeSpec(sku.goodsInfoId).finally(() => this.set({ switchFlag: false }));
  };

  // Address

  /** Offers the buyer his other addresses when the goods aren't available at the present one. */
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

  /** Takes the coupons for newcomers. Also true if the customer has them already. */
  getNewMemberCouponPrice = async (): Promise<boolean> => {
    const answer = await ask('POST /newcomer/purchase/fetch');
    const hasThem = succeeded(answer) || answer.code === 'K080091';
    if (!hasThem) tipFailure(answer);
    return hasThem;
  };

  // Rules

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

  /** Remembers the recommendation that led to the goods. */
  changeBuriedPoints = (buriedPointParams: DetailState['buriedPointParams']): void => this.set({ buriedPointParams });
}
