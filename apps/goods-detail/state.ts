import type { PointsGoodsVO } from '~/api/records/membership';
import type { AppointmentSaleVO, BookingSaleVO, FlashSaleGoodsVO } from '~/api/records/promotions';
import type { FreightInfo } from '~/api/records/unconfirmed';
import { Actor } from '~/core/state/store';
import type { GoodsPageState, PageAddress } from '~/tykit/biz/goods/page/state';

export type SaleState = {
  /** The server has told the activity of the SKU on show, if it has one. */
  areSalesKnown: boolean;
  flashSaleGoodsVOS: readonly FlashSaleGoodsVO[];
  flashsaleGoods?: FlashSaleGoodsVO;
  flashsaleGoodsFlag: boolean;
  /** What a flash sale has sold out can be bought at its usual price. */
  isFlashsaleGoodsOriginalPriceFlag: boolean;
  snapUpGoodsVOS: readonly FlashSaleGoodsVO[];
  snapUpGoods?: FlashSaleGoodsVO;
  snapUpGoodsFlag: boolean;
  isSnapUpGoodsOriginalPriceFlag: boolean;
  appointmentSaleVO?: AppointmentSaleVO;
  subscriptionFlag: boolean;
  bookingSaleVO?: BookingSaleVO;
  /** The SKU can't be bought: sold out, or off the shelves. */
  isItInvalid: boolean;
  /** Empty outside the points mall. */
  pointsGoodsId: string;
  pointsGoodsList: readonly PointsGoodsVO[];
  pointsGoods?: PointsGoodsVO;
};

export type DeliveryState = {
  addressList: readonly PageAddress[];
  /** 1: the SKU can't be had at the address. */
  isShowTips: number;
  /** Why not everybody may buy the SKU. */
  showTipsText: string;
  showTipsVisible: boolean;
  vopPromise: { promiseTips?: string };
  freightInfo?: FreightInfo;
  isFreightShow: boolean;
  showNoStockVisible: boolean;
  showNoStockAddressVisible: boolean;
};

export type ChooserState = {
  /** Who has opened the chooser: "1" the bar, "2" the row with the specs. */
  openType: '1' | '2';
  /** The chooser buys at once, instead of adding to the cart. */
  isPay: boolean;
  /** The specs for a chooser are on their way. */
  isOpening: boolean;
  pointsExchangeVisible: boolean;
  /** Another SKU is being put on show: nothing is bought meanwhile. */
  switchFlag: boolean;
  appointmentRuleVisible: boolean;
  preSaleRuleVisible: boolean;
  /** The rules of appointment sales, then those of presales. */
  ruleContent: readonly { content?: string }[];
  /** The recommendation that led here. */
  buriedPointParams: { goodsId?: string; type?: string | number; recommendType?: number };
};

/** What only the mall's ordinary goods have: sales, freight, and the points mall. */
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
