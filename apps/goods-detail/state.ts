import type { PointsGoodsVO } from '~/api/records/membership';
import type { AppointmentSaleVO, BookingSaleVO, FlashSaleGoodsVO } from '~/api/records/promotions';
import type { FreightInfo } from '~/api/records/unconfirmed';
import { Actor } from '~/core/state/store';
import type { GoodsPageState, PageAddress } from '~/tykit/biz/goods/page/state';

export type SaleState = {
  /** The server has answered which activity the SKU on show is sold in. */
  areSalesKnown: boolean;
  flashSaleGoodsVOS: readonly FlashSaleGoodsVO[];
  flashsaleGoods?: FlashSaleGoodsVO;
  flashsaleGoodsFlag: boolean;
  /** Goods that are sold out in the flash sale can be bought at their usual price. */
  isFlashsaleGoodsOriginalPriceFlag: boolean;
  snapUpGoodsVOS: readonly FlashSaleGoodsVO[];
  snapUpGoods?: FlashSaleGoodsVO;
  snapUpGoodsFlag: boolean;
  isSnapUpGoodsOriginalPriceFlag: boolean;
  appointmentSaleVO?: AppointmentSaleVO;
  subscriptionFlag: boolean;
  bookingSaleVO?: BookingSaleVO;
  /** The SKU is sold out or off the shelves. */
  isItInvalid: boolean;
  /** Empty outside the points mall. */
  pointsGoodsId: string;
  pointsGoodsList: readonly PointsGoodsVO[];
  pointsGoods?: PointsGoodsVO;
};

export type DeliveryState = {
  addressList: readonly PageAddress[];
  /** 1: the SKU isn't available at the address. */
  isShowTips: number;
  /** Explains the restriction on who may buy the SKU. */
  showTipsText: string;
  showTipsVisible: boolean;
  vopPromise: { promiseTips?: string };
  freightInfo?: FreightInfo;
  isFreightShow: boolean;
  showNoStockVisible: boolean;
  showNoStockAddressVisible: boolean;
};

export type ChooserState = {
  /** What has opened the chooser: "1" the bar, "2" the row with the specs. */
  openType: '1' | '2';
  /** The chooser leads to the checkout, instead of adding to the cart. */
  isPay: boolean;
  /** The specs for the chooser are being loaded. */
  isOpening: boolean;
  pointsExchangeVisible: boolean;
  /** Another SKU is being loaded, so buying has to wait. */
  switchFlag: boolean;
  appointmentRuleVisible: boolean;
  preSaleRuleVisible: boolean;
  /** The rules of appointment sales, then those of presales. */
  ruleContent: readonly { content?: string }[];
  /** The recommendation that led to this page. */
  buriedPointParams: { goodsId?: string; type?: string | number; recommendType?: number };
};

/** State that only the page of ordinary goods has: sales, freight, and the points mall. */
export type OwnState = SaleState & DeliveryState & ChooserState;
export type DetailState = GoodsPageState & OwnState;

class SaleActor extends Actor<SaleState> {
  defaultState(): SaleState {
    return {
      areSalesKnown: false,
      flashSaleGoodsVOS: [],
      flashsaleGoods: undefined,
      flashsaleGoodsFlag: false,
      isFlashsaleGoodsOriginalPriceFlag: true,
      snapUpGoodsVOS: [],
      snapUpGoods: undefined,
      snapUpGoodsFlag: false,
      isSnapUpGoodsOriginalPriceFlag: true,
      appointmentSaleVO: undefined,
      subscriptionFlag: false,
      bookingSaleVO: undefined,
      isItInvalid: false,
      pointsGoodsId: '',
      pointsGoodsList: [],
      pointsGoods: undefined,
    };
  }
}

class DeliveryActor extends Actor<DeliveryState> {
  defaultState(): DeliveryState {
    return {
      addressList: [],
      isShowTips: 0,
      showTipsText: '',
      showTipsVisible: false,
      vopPromise: {},
      freightInfo: undefined,
      isFreightShow: false,
      showNoStockVisible: false,
      showNoStockAddressVisible: false,
    };
  }
}

class ChooserActor extends Actor<ChooserState> {
  defaultState(): ChooserState {
    return {
      openType: '1',
      isPay: false,
      isOpening: false,
      pointsExchangeVisible: false,
      switchFlag: false,
      appointmentRuleVisible: false,
      preSaleRuleVisible: false,
      ruleContent: [],
      buriedPointParams: {},
    };
  }
}

export const ownActors = () => [new SaleActor(), new DeliveryActor(), new ChooserActor()];
