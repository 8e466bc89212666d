import type { Id } from '~/api/records/common';
import type { CouponInfoVO } from '~/api/records/coupons';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { CouponLabelVO, GoodsBrandVO } from '~/api/records/discovery';
import type { GoodsEvaluateVO, TopEvaluations } from '~/api/records/evaluations';
import type {
  GoodsInfoSpecDetailRelVO,
  GoodsIntervalPriceVO,
  GoodsSpecVO,
  GoodsTemplateResponse,
  GoodsVO,
  MarketingPluginLabelVO,
  SkuDetail,
} from '~/api/records/goods';
import type { GiftsResponse, MarketingSuit, PreferentialResponse } from '~/api/records/promotions';
import type { StoreCustomerFollowVO } from '~/api/records/stores';
import type { HoverNavItem } from '~/api/records/system';
import type { FullCouponResponse, GoodsProperties } from '~/api/records/unconfirmed';
import type { ApiResponse } from '~/core/request/answer';
import { Actor } from '~/core/state/store';
import type { OfferedSku, SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import type { StoreService } from '~/tykit/biz/stores/service';
import { type EnterpriseNames, NO_ENTERPRISES } from '../enterpriseNames';

/** The delivery address that a page uses, with the names of its region. */
export type PageAddress = DeliveryAddressVO & { addressDetail?: string; addressInfo?: string };

export type GoodsState = {
  /** No data of the goods is loaded yet. */
  loadingStatus: boolean;
  /** The answer with which loading the goods failed. */
  failure?: ApiResponse;
  skuId: string;
  goods?: GoodsVO;
  /** The displayed SKU. */
  goodsInfo?: OfferedSku;
  goodsInfos: readonly OfferedSku[];
  goodsSpecs: readonly GoodsSpecVO[];
  goodsInfoSpecDetailRelList: readonly GoodsInfoSpecDetailRelVO[];
  goodsIntervalPrices: readonly GoodsIntervalPriceVO[];
  images: readonly string[];
  /** 1: the goods have a video and no pictures. */
  topBtnKey: 0 | 1;
  showVideo: boolean;
  /** The data for the choosers; absent until the specs of the goods are loaded. */
  spuContext?: SpuContext;
  /** An activity that has not begun yet. */
  preMarketing?: MarketingPluginLabelVO;
  marketingSuits: readonly MarketingSuit[];
  follow: boolean;
  purchaseCount: number;
  /** Null if the buyer has no address; absent until that is known. */
  defaultAddr?: PageAddress | null;
  /** The address is incomplete. */
  needComplete: boolean;
};

export type OfferState = {
  couponLabels: readonly CouponLabelVO[];
  couponInfos: readonly CouponInfoVO[];
  /** The number of coupons that can still be taken for the SKU. */
  waitGetLength: number;
  couponShow: boolean;
  /** The panel with the promotions is open. Its lists may still be loading. */
  show: boolean;
  levelList: NonNullable<GiftsResponse['levelList']>;
  giftList: NonNullable<GiftsResponse['giftList']>;
  preferentialLevelList: NonNullable<PreferentialResponse['preferentialLevelList']>;
  preferentialList: NonNullable<PreferentialResponse['goodsInfoVOList']>;
  fullCouponList: NonNullable<FullCouponResponse['returnList']>;
  fullCouponLevelList: NonNullable<FullCouponResponse['levelList']>;
};

export type StoryState = {
  /** The mall shows evaluations. */
  isShow: boolean;
  top3Evaluate: TopEvaluations;
  /** The pictures of the evaluations, and the position of the enlarged one. */
  bigImgList: readonly string[];
  findBigImage: boolean;
  bigImgIndex: number;
  /** The present records of evaluations that the buyer has liked on this page, or no longer likes. */
  zanGoodsEvaluateList: readonly GoodsEvaluateVO[];
  cancelZanGoodsEvaluateList: readonly GoodsEvaluateVO[];
  /** The address of the page with the reviews of an outside source. */
  vopAppaiseUrl: string;
  store: Partial<StoreCustomerFollowVO>;
  goodsBrand: Partial<GoodsBrandVO>;
  goodsProperty: GoodsProperties;
  goodsTemplate: NonNullable<GoodsTemplateResponse['goodsTemplateVO']>;
  /** Rich text; absent until it is loaded. */
  descDetail?: string;
  storeGoodsTabs: NonNullable<SkuDetail['storeGoodsTabs']>;
  storeGoodsTabContent: NonNullable<SkuDetail['goodsTabRelas']>;
  /** -1: the goods' own description. */
  tabKey: Id;
} & EnterpriseNames;

export type PanelState = StoreService & {
  showRetailSaleVisible: boolean;
  showWholeSaleVisible: boolean;

  isDistributor: boolean;
  /** Above 0 when distributors have shops. */
  shopOpenFlag: number;
  addSelfShop: boolean;
  showShare: boolean;
  shareModalVisible: boolean;
  showImgShare: boolean;
  skuQrCode: string;
  h5Url: string;
  logo: string;

  isMenuBoxFlag: boolean;
  menuList: readonly HoverNavItem[];

  showCustomerPanel: boolean;
  bossContactPhone: string;
  onlineFlag: string;
};

/** The state of every page of goods, for all ways of selling. */
export type GoodsPageState = GoodsState & OfferState & StoryState & PanelState;

/** The contents of the promotions before they are loaded. */
export const NO_OFFERS = {
  levelList: [],
  giftList: [],
  preferentialLevelList: [],
  preferentialList: [],
  fullCouponList: [],
  fullCouponLevelList: [],
} satisfies Partial<OfferState>;

class GoodsActor extends Actor<GoodsState> {
  defaultState(): GoodsState {
    return {
      loadingStatus: true,
      failure: undefined,
      skuId: '',
      goods: undefined,
      goodsInfo: undefined,
      goodsInfos: [],
      goodsSpecs: [],
      goodsInfoSpecDetailRelList: [],
      goodsIntervalPrices: [],
      images: [],
      topBtnKey: 0,
      showVideo: false,
      spuContext: undefined,
      preMarketing: undefined,
      marketingSuits: [],
      follow: false,
      purchaseCount: 0,
      defaultAddr: undefined,
      needComplete: false,
    };
  }
}

class OfferActor extends Actor<OfferState> {
  defaultState(): OfferState {
    return { couponLabels: [], couponInfos: [], waitGetLength: 0, couponShow: false, show: false, ...NO_OFFERS };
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
      ...NO_ENTERPRISES,
    };
  }
}

class PanelActor extends Actor<PanelState> {
  defaultState(): PanelState {
    return {
      showRetailSaleVisible: false,
      showWholeSaleVisible: false,
      isDistributor: false,
      shopOpenFlag: 0,
      addSelfShop: true,
      showShare: false,
      shareModalVisible: false,
      showImgShare: false,
      skuQrCode: '',
      h5Url: '',
      logo: '',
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

export const pageActors = () => [new GoodsActor(), new OfferActor(), new StoryActor(), new PanelActor()];
