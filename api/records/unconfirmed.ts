import type { Id, PageRequest, PageResult } from './common';
import type { CommunityActivityVO } from './community';
import type { CouponInfoVO } from './coupons';
import type { RegionRequest } from './customers';
import type { FullCouponLevel, GrouponDetail } from './promotions';
import { extra, list, record, value } from './request';

/**
 * What nobody has told us of the server, and we had to choose after its neighbours. This file can be handed to the server's
 * developers as it is: each request below is to be confirmed as a whole (path, verb, body, answer) unless it says that its
 * path is known; under "Names" stand fields and paths of requests that are known otherwise. What stands still without it
 * comes first.
 *
 * `record<Answer, Body>` says that the answer's `context` is this record, and what is sent as JSON; `list` that it holds a
 * list of them, `value` that it is a text or a number, or that nobody reads it. ":tid" stands for a value, "?req" for the time.
 */
export const unconfirmedRequests = {
  // 1. HOW MONEY MOVES. Without these nobody can order or pay.
  //
  // Every password (registration, new passwords, payments from the balance and from credit, withdrawals) is sent as a digest:
  // SHA-256 of a salt and the password, one after the other in UTF-8, as 64 hexadecimal digits in small letters. With the salt
  // "mall", "123456" becomes "ba49c3a6d8e42d0805881a6bbdca0e4c4643e3c5982d78b1bb570e1ea2cf3c55". POST /login alone sends both
  // the account and this digest once more in URL-safe Base64, with its "=": "YmE0OWMz…M2M1NQ==". Is this the server's way,
  // and what is its salt? (The app's build takes it as EXPO_PUBLIC_PASSWORD_SALT.)
  /**
   * Every online payment: of orders, of memberships, of credit. The answer's `context` goes to the app that pays: WeChat's
   * parameters, the order text of Alipay, the transaction number of UnionPay; for LAKALA_ALI the link in `respData.code`.
   */
  'POST /pay/integrationPay': value<unknown, IntegrationPayRequest>(),
  'POST /optimization/trade/suit-buy': value<unknown, { marketingId: Id }>(),
  'POST /optimization/trade/bargain-buy': value<unknown, { bargainId: Id }>(),
  /** The path is known. `num` comes with each delivery. */
  'POST /optimization/trade/cycle-buy': value<unknown, CycleWish & { num: number; marketingId?: Id }>(),

  // Names, and what happens where they are others:
  // - POST /optimization/trade/commit, /flashsale/flashSaleGoodsCommit: fudianCardCommitList (the chosen welfare points are
  //   not taken; also in /fudianactivitycustomer/checkUserFudianCard), pickupSettingId and deliverWay 0 "nothing is sent", 2
  //   "picked up" (the store doesn't learn that the buyer comes); consigneeId, consigneeAddress, longitude, latitude, points,
  //   giftCardTradeCommitVOList, orderSource, storeCommitInfoList, buriedPointParams and forceCommit are taken over from the
  //   payment of a deposit sale's rest. A flash sale's commit carries no number of the sale.
  // - GET /optimization/trade/purchase: orderTagVO.virtualFlag and .electronicCouponFlag say that nothing is sent;
  //   isPresale, isBookingSaleGoods, isAppointmentSaleGoods, storeBagsFlag, isBargain, giftCardType, pickUpCardName,
  //   totalPrice2.
  // - POST /fudianactivitycustomer/checkUserFudianCard: K080041, as for gift cards, when a card holds less by now.
  // - PUT /optimization/trade/confirm: a promotion without a marketingLevelId gets the level that the goods reach, one without
  //   giftSkuIds the gifts of its level, and one that is not reached yet may be named. POST
  //   /optimization/trade/immediate-buy takes a marketingId on each line.
  // - POST /trade/pageOptimize, GET /trade/:tid: parentId, tradePrice.earnestPrice (a purchase is found again after a lost
  //   answer); createTime stands in tradeState.
  // - POST /alioneClickLogin/getMobile: answers what POST /login does (nobody logs in with one tap).
  // - POST /draw/cash/page: where the page of withdrawals stands in the answer; drawCashSum and applyTime of its rows.
  // - POST /credit/repay/add: repayWay 0 "online", and the repayment's number in the answer.
  //
  // Questions:
  // - Does "buy at once" without a marketingId take the promotion that the line would have in the cart, with its gifts?
  // - Does a bundle ("3 pieces for 199 yuan") cost at most what its pieces do?
  // - Is the threshold of returned coupons measured before or after the buyer's own coupons?
  // - Does the commit refuse goods that are not sent to the address (K050053), and only those that are really to be sent?
  //   POST /trade/verifyPurchase is not told what the buyer fetches from a store.
  // - Does the ordinary commit refuse the purchase of a flash sale? Does /pointsTrade/exchange write the buyer's purchase?
  // - May /pay/default settle the free orders of a purchase while others are still to be paid?
  // - What do GET /pay/aliPay/check/:tid/:state and GET /pay/credit-repay/check/:repayOrderCode say of an unpaid bill? As
  //   long as they say nothing, a payment whose answer was lost can't be tried again.
  // - Times come and go without a zone: are they all Beijing's? Deadlines, and what is found of a lost answer, go by them.
  // - Which flowState does a return have that the buyer has cancelled? ("VOID" is taken for it.)

  // 2. WHAT A PAGE CAN'T DO WITHOUT
  /** A group's page, for who is invited: answered as GET /goods/groupon/goods-detail/spu/:skuId is. */
  'GET /goods/groupon/detail/:grouponNo': record<GrouponDetail>(),
  'GET /leader/communityActivity/:activityId': record<{ communityActivity?: CommunityActivityVO }>(),
  'GET /customer/communityActivity/:activityId': record<{ communityActivity?: CommunityActivityVO }>(),
  'POST /communityActivity/trade/page': extra(record<PageResult<CommunityMemberOrder>, MemberOrdersRequest>('reads')),
  'GET /communityLeader/statistics': record<CommunityLeaderStatisticsVO>(),
  'POST /leader/communityActivity/notifyPickup/:activityId': value(),
  'POST /community/trade/deliver/:tid': value(),
  /** The path is known. The days that follow from the first one. */
  'POST /buyCycle/create/plan': record<{ plans?: CycleDay[] }, CycleWish>('reads'),
  'GET /marketing/fullCoupon/:marketingId': record<FullCouponResponse>(),
  'DELETE /site/clearLoseGoods?req': value<unknown, RegionRequest>(),
  /** The path is known. */
  'POST /aliimage/barcode': record<SeenGoods, { barcode: string; format: string }>('reads'),

  // Names:
  // - Links that are chosen in the back office and the page builder, of banners, adverts, menus and search words: beside
  //   linkKey "miniLink" there are "goodsLink" (info.skuId), "categoryLink" (cateId, cateName), "storeLink" (storeId),
  //   "marketingLink" (mid), "pageLink" (pageType, pageCode) and "appLink" (routeName, a screen of the app). A tap on any
  //   other one leads nowhere.
  // - type of push messages and of the message centre's entries: 13 and 14 lead to the welfare-point cards, 15 to a mini
  //   program.
  // - GET /snapupbase/:id/isInProgress, /bookingsale/:id/isInProgress: the whole paths (the page doesn't learn that a sale is
  //   on); handSelPrice in a SKU's bookingSaleGoods (its deposit).
  // - POST /appointmentsale/rushToAppointmentSaleGoods: this path of two, and its body appointmentSaleId, skuId, addressId
  //   (nobody can reserve). POST /appointmentsale/appointmentSalePage: appointmentSaleInfo and goodsInfo in each record
  //   (or are they in appointmentSaleGoodsInfo, beside the page?).
  // - POST /flashsale/goodsList: activityDate, activityTime, cateId (every time of the day shows the same goods).
  // - POST /goods/…: storeCateIds of a store's category, goodsLabelId of a label (the choice has no effect); isShowTips and
  //   showTipsText of a SKU's record (who may not buy it hears so only at the checkout).
  // - POST /coupon-code/my-coupon: useStatus (all three tabs show the same coupons).
  // - POST /coupon-code/auto-select-coupons-discount-detail: checkGoodsInfos and checkPreferentialSku in the answer, and
  //   freeAmount of a freight rule of POST /site/cartInfo (the cart's freight is not the checkout's).
  // - POST /aliimage/seachimage: image, a JPEG in Base64; goodsIds in the answer.
  // - GET /community/trade/pickup/details/:code: the order's record, as GET /trade/:tid has it.
  // - POST /drawrecord/redeemPrize: deliveryAddress holds the region, too.
  // - POST /drawactivity/list: drawActivityVOList (no draw is found from the home page).
  // - GET /paymember/detail: levelState (2: it has ended), expirationDate and discountAmount of payingMemberCustomerRelVO. All
  //   prices for paid members hang on the first two: they end after that day or, where none is named, once the state is 2. Also
  //   priceNum, the months of a price.
  // - GET /trade/:tid: couponPrice and fudianCardPrice of tradePrice (¥119 becomes ¥59, and no line says why). Its
  //   tradeDelivers: itemName and itemNum of a parcel's goods, or else skuName and num.
  // - GET /customer/customerBase: customerName is the real name that an invoice may carry.
  // - The mobile site's /goods-detail/:skuId takes channel ("mall" or "shop") and inviteeId: they credit who shared the link.
  //
  // Questions:
  // - Which is the state of a return whose goods are collected at the buyer's door, once it is approved?
  // - Does GET /pay/aliPay/check/:tid/:state know WAIT_PAY_EARNEST, and answer "1" once the deposit is paid?
  // - Does POST /trade/commit/final take payType 1, and POST /trade/pay/offline a slip for the rest of a deposit sale?
  // - Are the points of a partial return rounded for each piece, or over all pieces returned so far?
  // - Can goods of a pick-up card be returned singly, and what are they worth then?
  // - Is there a limit to pageSize, and does a page then name its real `size`? Who comes back to a long list asks for all of its
  //   rows at once.
  // - Can uploaded pictures (a business licence is one) be read without a login by whoever knows the address?

  // 3. WHAT ONLY ADDS TO A PAGE. Without these it stands, and says nothing of it.
  'GET /goods/goodsProperty/:goodsId': extra(record<GoodsProperties>()),
  'POST /goods/freightInfo': extra(record<FreightInfo, FreightQuestion>('reads')),
  'GET /iep/setting': extra(record<EnterpriseSetting>()),
  /** When an outside source delivers to the address. */
  'POST /goods/vop/promise': extra(record<{ promiseTips?: string }, OutsideDelivery>('reads')),
  /** The page with the reviews of an outside source. */
  'POST /goods/vop/appraise': extra(value<string, { skuId: string; hiddenH5Nav: boolean }>('reads')),
  /** The rules of appointment sales, then those of presales, as HTML. */
  'GET /appointmentsale/rules': list<{ content?: string }>(),
  'GET /flashsale/isOriginalPrice': extra(record<AfterSale>()),
  'GET /snapup/isOriginalPrice': extra(record<AfterSale>()),
  /** The path is known. What is on its way to the buyer, for the top of his own page. */
  'GET /logisticsLog/list': record<{ logisticsList?: LogisticsLog[] }>(),
  'POST /communityAssistRecord/add': extra(value<unknown, { activityId: string }>()),

  // Names:
  // - GET /trade/todo/null: waitPay, waitDeliver, waitReceiving, waitEvaluate, refund (no counts at the kinds of orders).
  // - GET /trade/payOrder/:tid, /trade/payOrders/:parentTid: payOrderPrice and payOrderId (totalPrice stands in).
  // - POST /trade/pageOptimize: grouponFlag (all orders are asked for, and only those of groups are shown).
  // - GET /site/:id/calcMarketingByMarketingId: goods that count elsewhere come with buyCount 0.
  // - GET /newcomer/purchase/detail: totalCount, how many of a coupon there are.
  // - POST /trade/pageApplyInvoice: first, whether the page is the first one.
  // - viewTime of footprints, evaluateAnswerTime of reviews, goodsList of recommendations.
};

// THE RECORDS that are sent and answered above. Those that are only imported are the server's own: RegionRequest is
// { provinceId, cityId, areaId, streetId }, PageRequest { pageNum (from 0), pageSize }, PageResult { content, totalPages,
// totalElements, size }.

/** What the app pays with. */
type PayChannel = 'WX_APP' | 'ALI_APP' | 'LAKALA_ALI' | 'UNION_CLOUD_APP' | 'BALANCE' | 'CREDIT';
export interface IntegrationPayRequest {
  /** The number of an order, or the common one of all orders of a purchase; or of a membership, or of a repayment of credit. */
  id: string;
  payChannelType: PayChannel;
  /** The `id` of the chosen row of POST /pay/items/APP. */
  channelItemId?: number;
  /** 2: a phone's app. */
  terminal?: number;
  /** Empty, with UNION_CLOUD_APP alone. */
  openid?: string;
  /** 2, with LAKALA_ALI alone. */
  lakalaChannelItem?: number;
  /** The digest of the pay password, with BALANCE and CREDIT. */
  payPassword?: string;
}

/** Whether a SKU may be sold to the address: fields of its record whose names nobody has told us. */
export interface RestrictedSale {
  /** 1: it can't be had there. */
  isShowTips?: number;
  /** Why not everybody may buy it. */
  showTipsText?: string;
}

/** What sending a SKU to an address costs, in words. */
export interface FreightInfo {
  freightDescribe?: string;
  /** With more goods the delivery would be free. */
  collectFlag?: boolean;
  freightTemplateId?: Id;
  freightTemplateType?: number;
  providerStoreId?: Id;
  freeId?: Id;
}
interface OutsideDelivery extends RegionRequest {
  goodsInfoId: string;
  num: number;
  flashSaleGoodsId?: Id;
}
interface FreightQuestion extends RegionRequest {
  goodsInfoId: string;
  num: number;
  price: number;
  cityName: string;
}
/** How the mall calls its price for enterprises, and their logo as JSON of a list of pictures. */
interface EnterpriseSetting {
  iepSettingVO?: { enterpriseCustomerName?: string; enterpriseCustomerLogo?: string; enterprisePriceName?: string };
}
/** When goods that are bought periodically come: how often, and for the first time. */
interface CycleWish {
  skuId: string;
  deliveryCycleNum: number;
  deliveryDate: string;
}
/** One delivery of them. */
interface CycleDay {
  deliveryDate?: string;
}
/** `status` 1: what a sale has left over can be bought at its usual price. */
interface AfterSale {
  status?: number;
}

/** What can be said of goods, in words or by choice. */
export interface GoodsProperties {
  goodsPropertyVOList?: { propId: Id; propName?: string; propType?: number; propCharacter?: number }[];
  /** The chosen ones of given values. */
  goodsPropertyDetailVOList?: { propId: Id; detailName?: string }[];
  /** Other values, by the property's type. Several provinces or countries are joined by commas. */
  goodsPropertyDetailRelVOList?: {
    propId: Id;
    propValueText?: string;
    propValueDate?: string;
    propValueProvince?: string;
    propValueCountry?: string;
  }[];
  provinceVOList?: { addrId: Id; addrName?: string }[];
  countryVOList?: { id: Id; name?: string }[];
}
/** The coupons that a promotion returns, by level: `fullReturnLevelList` of promotions has the same levels. */
export interface FullCouponResponse {
  levelList?: FullCouponLevel[];
  returnList?: CouponInfoVO[];
}
/** The latest news of a parcel. */
export interface LogisticsLog {
  id: string;
  /** The order. */
  tradeId?: string;
  deliverId?: string;
  goodsImg?: string;
  /** 0 on its way, 3 received, and so on. */
  state?: number | string;
  /** In words, for the buyer. */
  context?: string;
  /** "2024-03-05 14:08:09", or milliseconds. */
  time?: string | number;
}

/** What a leader has done for his neighbours: counts, and amounts in yuan. */
export interface CommunityLeaderStatisticsVO {
  assistOrderNum?: number;
  assistOrderTotal?: number;
  commissionReceivedPickup?: number;
  commissionReceivedAssist?: number;
  pickupServiceOrderNum?: number;
  pickupServiceOrderTotal?: number;
}
/** What a neighbour has ordered in a leader's activity. */
export interface CommunityMemberOrder {
  id?: string;
  tradeId?: string;
  /** Its number within the activity. */
  communityOrderNo?: Id;
  customerName?: string;
  tradeItems?: { skuName?: string; spuName?: string; specDetails?: string; num?: number }[];
}
interface MemberOrdersRequest extends PageRequest {
  activityId: string;
  activityType: string;
}

/** Goods that a picture or a barcode has led to. */
export interface SeenGoods {
  goodsIds?: string[];
}
