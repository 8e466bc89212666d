import type { CardUse, FudianActivityCustomerVO } from './checkout';
import type { Id, MicroServicePage } from './common';
import type { GoodsBrandVO, GoodsCateVO, ListedSpu } from './discovery';
import { record, value } from './request';

/** A gift card that the buyer holds. */
export interface UserGiftCardInfoVO {
  userGiftCardId: Id;
  /** The issued card, which many buyers hold. */
  giftCardId?: Id;
  giftCardNo?: string;
  name?: string;
  /** 0: a cash card, which holds money; 1: a pick-up card, which is exchanged for goods. */
  giftCardType?: number;
  parValue?: number;
  balance?: number;
  /** The number of kinds of goods that a pick-up card can be exchanged for. */
  totalGoodsNum?: number;
  /** The kind of `backgroundDetail`: 0 colours, joined by ","; 1 the address of a picture. */
  backgroundType?: number;
  backgroundDetail?: string;
  /** 0: for ever; 2: until `expirationTime`; otherwise `rangeMonth` months from its activation. */
  expirationType?: number;
  expirationTime?: string;
  rangeMonth?: number;
  activationTime?: string;
  /** 0: to be activated, 1: usable. */
  cardStatus?: number;
  /** Why it can't be used: 0 used up, 1 expired, 2 cancelled. Absent while it can. */
  invalidStatus?: number;
  /** 0: for all goods, 4: for certain goods, otherwise for a part of them. */
  scopeType?: number;
  contactPhone?: string;
  /** 2: `contactPhone` is a WeChat id. */
  contactType?: number;
  /** HTML. */
  useDesc?: string;
  /** At the checkout: those of the order's goods that this card may pay for. */
  skuIdList?: string[];
}

/** A movement of a gift card. */
export interface GiftCardBillVO {
  giftCardBillId: Id;
  /** 0 paid an order, 1 refund, 2 and 3 activation, 4 cancelled, 5 order called off. */
  businessType?: number;
  /** The order; for a refund the return. */
  businessId?: string;
  tradeBalance?: number;
  tradeTime?: string;
  afterBalance?: number;
}

/** A gift card that is to pay a part of an order. */
export interface GiftCardCheckVO {
  userGiftCardId: Id;
  usePrice: number;
  balance: number;
  skuIdList: readonly string[];
}

interface GiftCardKey {
  giftCardNo: string;
  exchangeCode: string;
}

/** A movement of a welfare-point card. */
export interface FudianConsumeRecordVO {
  /** 0 paid an order, 1 order called off, otherwise returned goods. */
  businessType?: number;
  /** The order; for returned goods the return. */
  businessId?: string;
  beforeBalance?: number;
  afterBalance?: number;
  tradeBalance?: number;
  tradeTime?: string;
}

/** The goods that a gift card buys, and the filter options for them. */
export interface GiftCardGoods {
  esGoodsInfoResponse?: {
    esGoodsInfoPage?: MicroServicePage<Pick<ListedSpu, 'goodsInfo' | 'goodsSubtitle'> & { id: string }>;
    cateList?: GoodsCateVO[];
    brands?: GoodsBrandVO[];
  };
  /** `scopeGoodsNum`: how many kinds a pick-up card gives; -1 any one, -99 all of them. */
  giftCardVO?: { giftCardType?: number; scopeGoodsNum?: number };
}

interface FudianScopeRequest {
  activityCustomerId: Id;
  ruleId: Id;
  cateAggFlag: true;
  isGoods: false;
  pointsUsageFlag: false;
}

export const cardsRequests = {
  'POST /cart/addToCart': value<unknown, { goodsInfoId: string; goodsNum: number }>(),
  'POST /userGiftCard/getUserGiftCardPage': record<
    {
      userGiftCardInfoVOS?: MicroServicePage<UserGiftCardInfoVO>;
      useNum?: number;
      notActiveNum?: number;
      invalidNum?: number;
      cardBalance?: number;
    },
    object
  >('reads'),
  'POST /userGiftCard/getUserGiftCardDetail': record<
    { userGiftCardInfoVO?: UserGiftCardInfoVO },
    { userGiftCardId: Id }
  >('reads'),
  'POST /giftCardBill/getGiftCardBillPage': record<
    { giftCardBillVOPage?: MicroServicePage<GiftCardBillVO> },
    { userGiftCardId: Id; pageNum?: number; pageSize?: number }
  >('reads'),
  'POST /userGiftCard/activateGiftCard': value<unknown, { giftCardNo: string }>(),
  'POST /userGiftCard/checkExchangeGiftCard': record<{ userGiftCardInfoVO?: UserGiftCardInfoVO }, GiftCardKey>('reads'),
  'POST /userGiftCard/exchangeGiftCard': record<{ userGiftCardInfoVO?: UserGiftCardInfoVO }, GiftCardKey>(),
  'POST /userGiftCard/getTradeUserGiftCard': record<
    {
      validNum?: number;
      validGiftCardInfoVO?: UserGiftCardInfoVO[];
      invalidNum?: number;
      invalidGiftCardInfoVO?: UserGiftCardInfoVO[];
    },
    { skuIdList: readonly string[] }
  >('reads'),
  'POST /userGiftCard/checkUserGiftCard': value<unknown, { checkVOList: readonly GiftCardCheckVO[] }>('reads'),
  'POST /giftCard/gift-card-goods': record<GiftCardGoods, object>('reads'),
  /** Makes the chosen goods of a pick-up card the purchase that the server holds for the buyer. */
  'POST /optimization/trade/pickup-card-buy': value<
    unknown,
    { goodsInfoIds: readonly string[]; userGiftCardId: Id | null }
  >(),
  'POST /fudianconsumerecord/page': record<
    { fudianConsumeRecordVOPage?: MicroServicePage<FudianConsumeRecordVO> },
    { activityCustomerId: Id; pageNum?: number; pageSize?: number }
  >('reads'),
  'POST /fudianactivitycustomer/checkUserFudianCard': value<
    unknown,
    { fudianCardCommitList: readonly { activityCustomerId: Id; fudianCardItemCommitList: readonly CardUse[] }[] }
  >('reads'),
  'POST /fudianactivitycustomer/fudian-card-goods': record<
    { fudianCardVO?: FudianActivityCustomerVO },
    /** `activity` is the activity's id. */
    { activity: Id; activityCustomerId: Id; keywords: string; pageNum: number; pageSize: number }
  >('reads'),
  /** The categories of the goods that a welfare-point card buys, as JSON of a tree. */
  'POST /goods/selectOptionsByFudianScope': value<string, FudianScopeRequest>('reads'),
};
