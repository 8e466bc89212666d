import type { Id } from '../../api/records/common';
import type { CouponInfoVO } from '../../api/records/coupons';
import type { DeliveryAddressVO } from '../../api/records/customers';
import type { CouponLabelVO, GoodsBrandVO } from '../../api/records/discovery';
import type { GoodsEvaluateVO, TopEvaluations } from '../../api/records/evaluations';
import type {
  FreightInfo,
  GoodsInfoSpecDetailRelVO,
  GoodsIntervalPriceVO,
  GoodsProperties,
  GoodsSpecVO,
  GoodsTemplateResponse,
  GoodsVO,
  MarketingPluginLabelVO,
  SkuDetail,
} from '../../api/records/goods';
import type { PointsGoodsVO } from '../../api/records/membership';
import type {
  AppointmentSaleVO,
  BookingSaleVO,
  FlashSaleGoodsVO,
  FullCouponResponse,
  GiftsResponse,
  MarketingSuit,
  PreferentialResponse,
} from '../../api/records/promotions';
import type { StoreCustomerFollowVO } from '../../api/records/stores';
import type { HoverNavItem } from '../../api/records/system';
import { Actor } from '../../core/state/store';
import type { PointsContext } from '../../tykit/biz/choose/points/model';
import type { OfferedSku } from '../../tykit/biz/choose/spu/spuContext';
import { type EnterpriseNames, NO_ENTERPRISES } from '../../tykit/biz/goods/enterpriseNames';
import type { StoreService } from '../../tykit/biz/stores/service';

/** The delivery address that the page reckons with, with the names of its region. */
export type PageAddress = DeliveryAddressVO & { addressDetail?: string; addressInfo?: string };

export type GoodsState = {
  /** Nothing of the goods is here yet. */
  loadingStatus: boolean;
  /** There was no answer to the question for them. */
  isFailed: boolean;
  skuId: string;
  /** Empty outside the points mall. */
  pointsGoodsId: string;
  goods?: GoodsVO;
  /** The SKU on show. */
  goodsInfo?: OfferedSku;
  goodsInfos: readonly OfferedSku[];
  goodsSpecs: readonly GoodsSpecVO[];
  goodsInfoSpecDetailRelList: readonly GoodsInfoSpecDetailRelVO[];
  goodsIntervalPrices: readonly GoodsIntervalPriceVO[];
  images: readonly string[];
  /** 1: the goods have a film and no pictures. */
  topBtnKey: 0 | 1;
  showVideo: boolean;
  pointsGoodsList: readonly PointsGoodsVO[];
  pointsGoods?: PointsGoodsVO;
  /** What the choosers stand on; absent until the specs of the goods are here. */
  spuContext?: PointsContext;
  /** The SKU can't be bought: sold out, or off the shelves. */
  isItInvalid: boolean;
  follow: boolean;
  purchaseCount: number;
  /** The recommendation that led here. */
  buriedPointParams: { goodsId?: string; type?: string | number; recommendType?: number };
};

export type SaleState = {
  /** The activity of the SKU on show has been asked for. */
  areSalesKnown: boolean;
  /** An activity that is still to begin. */
  preMarketing?: MarketingPluginLabelVO;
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
  /** "0": the chooser is open to make an appointment. */
  currentPreBuyStatus: '' | '0';
  bookingSaleVO?: BookingSaleVO;
  marketingSuits: readonly MarketingSuit[];
  isEnterpriseCustomer: boolean;
} & EnterpriseNames;

export type OfferState = {
  couponLabels: readonly CouponLabelVO[];
  couponInfos: readonly CouponInfoVO[];
  /** Coupons that can still be taken for the SKU. */
  waitGetLength: number;
  couponShow: boolean;
  /** The panel with the promotions is open; its lists are filled meanwhile. */
  show: boolean;
  levelList: NonNullable<GiftsResponse['levelList']>;
  giftList: NonNullable<GiftsResponse['giftList']>;
  preferentialLevelList: NonNullable<PreferentialResponse['preferentialLevelList']>;
  preferentialList: NonNullable<PreferentialResponse['goodsInfoVOList']>;
  fullCouponList: NonNullable<FullCouponResponse['returnList']>;
  fullCouponLevelList: NonNullable<FullCouponResponse['levelList']>;
};

export type DeliveryState = {
  /** Null when the buyer has none; absent until that is known. */
  defaultAddr?: PageAddress | null;
  addressList: readonly PageAddress[];
  /** The address lacks something. */
  needComplete: boolean;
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

export type StoryState = {
  /** The mall shows evaluations. */
  isShow: boolean;
  top3Evaluate: TopEvaluations;
  /** Pictures of the evaluations, and the place of the one that is shown large. */
  bigImgList: readonly string[];
  findBigImage: boolean;
  bigImgIndex: number;
  /** Evaluations that the buyer has liked here, or likes no more, as they have been since. */
  zanGoodsEvaluateList: readonly GoodsEvaluateVO[];
  cancelZanGoodsEvaluateList: readonly GoodsEvaluateVO[];
  /** The reviews of an outside source. */
  vopAppaiseUrl: string;
  store: Partial<StoreCustomerFollowVO>;
  goodsBrand: Partial<GoodsBrandVO>;
  goodsProperty: GoodsProperties;
  goodsTemplate: NonNullable<GoodsTemplateResponse['goodsTemplateVO']>;
  /** Rich text; absent until it is here. */
  descDetail?: string;
  storeGoodsTabs: NonNullable<SkuDetail['storeGoodsTabs']>;
  storeGoodsTabContent: NonNullable<SkuDetail['goodsTabRelas']>;
  /** -1: the goods' own description. */
  tabKey: Id;
};

export type PanelState = StoreService & {
  /** Who opens a chooser: "1" the bar, "2" the row with the specs, "5" an appointment, "6" a presale. */
  openType: '1' | '2' | '5' | '6';
  /** The chooser buys at once, instead of adding to the cart. */
  isPay: boolean;
  /** The specs for a chooser are on their way. */
  isOpening: boolean;
  showRetailSaleVisible: boolean;
  showWholeSaleVisible: boolean;
  pointsExchangeVisible: boolean;
  /** Another SKU is being put on show: nothing is bought meanwhile. */
  switchFlag: boolean;

  isDistributor: boolean;
  /** Above 0: distributors have shops. */
  shopOpenFlag: number;
  addSelfShop: boolean;
  showShare: boolean;
  shareModalVisible: boolean;
  showImgShare: boolean;
  skuQrCode: string;
  h5Url: string;
  logo: string;

  appointmentRuleVisible: boolean;
  preSaleRuleVisible: boolean;
  /** The rules of appointment sales, then those of presales. */
  ruleContent: readonly { content?: string }[];
  isMenuBoxFlag: boolean;
  menuList: readonly HoverNavItem[];

  showCustomerPanel: boolean;
  bossContactPhone: string;
  onlineFlag: string;
};

export type DetailState = GoodsState & SaleState & OfferState & DeliveryState & StoryState & PanelState;

class GoodsActor extends Actor<GoodsState> {
  defaultState(): GoodsState {
    return {
      loadingStatus: true,
      isFailed: false,
      skuId: '',
      pointsGoodsId: '',
      goods: undefined,
      goodsInfo: undefined,
      goodsInfos: [],
      goodsSpecs: [],
      goodsInfoSpecDetailRelList: [],
      goodsIntervalPrices: [],
      images: [],
      topBtnKey: 0,
      showVideo: false,
      pointsGoodsList: [],
      pointsGoods: undefined,
      spuContext: undefined,
      isItInvalid: false,
      follow: false,
      purchaseCount: 0,
      buriedPointParams: {},
    };
  }
}

class SaleActor extends Actor<SaleState> {
  defaultState(): SaleState {
    return {
      areSalesKnown: false,
      preMarketing: undefined,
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
      currentPreBuyStatus: '',
      bookingSaleVO: undefined,
      marketingSuits: [],
      isEnterpriseCustomer: false,
      ...NO_ENTERPRISES,
    };
  }
}

class OfferActor extends Actor<OfferState> {
  defaultState(): OfferState {
    return {
      couponLabels: [],
      couponInfos: [],
      waitGetLength: 0,
      couponShow: false,
      show: false,
      levelList: [],
      giftList: [],
      preferentialLevelList: [],
      preferentialList: [],
      fullCouponList: [],
      fullCouponLevelList: [],
    };
  }
}

class DeliveryActor extends Actor<DeliveryState> {
  defaultState(): DeliveryState {
    return {
      defaultAddr: undefined,
      addressList: [],
      needComplete: false,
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

class StoryActor extends Actor<StoryState> {
  defaultState(): StoryState {
    return {
      isShow: false,
      top3Evaluate: {},
      bigImgList: [],
      findBigImage: false,
      bigImgIndex: 0,
      zanGoodsEvaluateList: [],
      cancelZanGoodsEvaluateList: [],
      vopAppaiseUrl: '',
      store: {},
      goodsBrand: {},
      goodsProperty: {},
      goodsTemplate: {},
      descDetail: undefined,
      storeGoodsTabs: [],
      storeGoodsTabContent: [],
      tabKey: -1,
    };
  }
}

class PanelActor extends Actor<PanelState> {
  defaultState(): PanelState {
    return {
      openType: '1',
      isPay: false,
      isOpening: false,
      showRetailSaleVisible: false,
      showWholeSaleVisible: false,
      pointsExchangeVisible: false,
      switchFlag: false,
      isDistributor: false,
      shopOpenFlag: 0,
      addSelfShop: true,
      showShare: false,
      shareModalVisible: false,
      showImgShare: false,
      skuQrCode: '',
      h5Url: '',
      logo: '',
      appointmentRuleVisible: false,
      preSaleRuleVisible: false,
      ruleContent: [],
      isMenuBoxFlag: false,
      menuList: [],
      showCustomerPanel: false,
      bossContactPhone: '',
      onlineFlag: '',
      serviceFlag: false,
      wechatInfo: {},
    };
  }
}

export const actors = () => [
  new GoodsActor(),
  new SaleActor(),
  new OfferActor(),
  new DeliveryActor(),
  new StoryActor(),
  new PanelActor(),
];
