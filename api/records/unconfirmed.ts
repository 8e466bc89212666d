import type { Id, PageRequest, PageResult } from './common';
import type { CommunityActivityVO } from './community';
import type { CouponInfoVO } from './coupons';
import type { RegionRequest } from './customers';
import type { FullCouponLevel, GrouponDetail } from './promotions';
import { extra, list, record, value } from './request';

/**
 * Requests, names and rules of the server that are not documented: the app assumes them after similar ones. This file can be
 * handed to the server's developers as it is. Each request below is to be confirmed as a whole (path, verb, body, answer),
 * unless it says that its path is known. "Names" lists fields and paths of requests that are known otherwise. Sections are
 * sorted by what stops working when an assumption is wrong.
 *
 * `record<Answer, Body>` gives the record in the answer's `context`, and the JSON that is sent; `list` a list of such records;
 * `value` a text or a number, or a context that the app doesn't read. ":tid" stands for a value, "?req" for the time.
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
  // - What do GET /pay/aliPay/check/:tid/:state and GET /pay/credit-repay/check/:repayOrderCode say of an unpaid bill, and of a
  //   void order? Anything but "1" counts as unpaid, a minute after the last try. Does the first one know memberships, too?
  // - POST /pay/integrationPay: is WeChat given the same order again when a bill is sent with WX_APP a second time, and Alipay
  //   with ALI_APP? A buyer who comes back from such an app without a result can open it again, and could pay two orders.
  // - GET /trade/show/:tid: is tradeState.payState always there? Without it the order counts as unpaid.
  // - Does the mall refuse to show an order at the cashier, and to take money for it, if it is another customer's (GET
  //   /trade/show/:tid, POST /pay/integrationPay)? A link on a page can open the cashier with any order's number.
  // - POST /paymember/commit: does it give the buyer's unpaid purchase again, or a new one each time? The app opens the one that
  //   was begun until it is paid.
  // - POST /pay/items/APP: what stands in channel and code? Where they say nothing the app goes by name.
  // - GET /ledgeraccount/checkGatewayOpen: what does a mall without split accounts answer? A failure counts as "closed".
  // - POST /pay/default: what becomes of an order whose payType is 1? Orders that cards and points pay wholly are sent with 0.
  // - Are SKU ids texts in every answer, also in checkGoodsInfos of POST /coupon-code/checkout-coupons? Those that come as
  //   numbers of more than 15 digits have lost their last digits before the app can read them.
  // - POST /trade/purchase/coupons/list: what do an empty selectedCouponCodeIds and one that holds an empty text stand for?
  // - GET /optimization/trade/purchase: does it list promotions of marketingType 7, and does a store ever come without its
  //   supplier? Can freightCouponTotalPrice be more than the freight?
  // - Does the rest of a deposit sale take points for the goods alone, or is the freight taken off first? If so, the payment is
  //   refused at the most points that the app offers.
  // - POST /site/cartInfo: which codes does subType of a promotion have, there and in the labels of goods? The app goes by the
  //   levels: with a fullAmount their thresholds are yuan, otherwise pieces. Does intervalPriceList of a line come sorted? Does
  //   maxCount 0 stand for "no limit" everywhere?
  // - Can one promotion with gifts hold for two stores? The gift stands in each store whose goods have reached it, and is ordered
  //   once.
  // - A line of the cart that gets another size is told its promotion afterwards (PUT /site/goodsMarketing). Which one does it
  //   have until then: always the first?
  // - GET /return/trade/:tid: by which names do a gift and goods of a mark-up purchase tell their promotion: marketingId, or
  //   marketingIds and marketingLevelIds? Does a level of preferentialLevelVOS carry preferentialLevelId?
  // - Does a gift pack cost its marketPrice for every customer, also for members with a price of their own?
  // - POST /giftCard/gift-card-goods: is a page ever shorter than asked for without being the last one, and is totalPages there?
  //   A pick-up card for all of its goods is exchanged for those of all pages.
  // - Times come and go without a zone: are they all Beijing's? Deadlines, and what is found of a lost answer, go by them.
  // - Which flowState does a return have that the buyer has cancelled? ("VOID" is taken for it.)

  // 2. WHAT A PAGE CAN'T DO WITHOUT.
  /** The page of a group, for invited buyers: answered as GET /goods/groupon/goods-detail/spu/:skuId is. */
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
  // - The mobile site's /goods-detail/:skuId takes channel ("mall" or "shop") and inviteeId: they credit the
  //   user who has shared the link.
  //
  // Questions:
  // - Which is the state of a return whose goods are collected at the buyer's door, once it is approved? Does it wait for POST
  //   /return/deliver/:rid, too? Until that is known the app offers "填写物流" there.
  // - Does GET /pay/aliPay/check/:tid/:state know WAIT_PAY_EARNEST, and answer "1" once the deposit is paid?
  // - Does POST /trade/commit/final take payType 1, and POST /trade/pay/offline a slip for the rest of a deposit sale?
  // - Are the points of a partial return rounded for each piece, or over all pieces returned so far?
  // - Can goods of a pick-up card be returned singly, and what are they worth then?
  // - Is there a limit to pageSize, and does a page then name its real `size`? When a buyer returns to a long list,
  //   the app requests all of its rows at once.
  // - Can uploaded pictures (a business licence is one) be read without a login by everybody who knows the address?
  // - What do GET /credit/query/queryApplyInfo, /credit/query/queryChangeInfo, /ledgeraccount, /customer/invoice and
  //   /customer/accountList answer if the customer has no such record yet: a success, or which error code? The app takes every
  //   refusal for "no record".
  // - Which answers leave tradePrice, tradeState or tradeItems out of an order?
  // - Do POST /goods/spuList and POST /cart/addToCart send a code beside success?
  // - POST /registerEnterprise, second step: does it answer with isLoginFlag, or with enterpriseCheckState? Without the first a
  //   company is logged in unless its state is 1 or 3.
  // - POST /perfect: does the mall refuse details that it has taken already? After a lost answer such a refusal leads to the login.
  // - Does the server answer visitors who ask for messages (POST /appMessage/page) and for unpaid orders? The home page asks for
  //   both; K000015 would open the login at every visitor's start.
  // - GET /customer/customerBase: is idNumber whole, or masked? If masked, does PUT /customer/customerBase without it leave it as
  //   it is? The app leaves out a number that holds "*".
  // - PUT /customer/invoice and PUT /customer/account get the record back without the fields that were null. Is that enough?
  // - Which list names a SKU's promotions: marketingLabels or marketingPluginLabels? The app takes the second where the first is
  //   empty. Which answers have neither (coupon goods, resold goods, a group's goods), and is salePrice the buyer's price there?
  // - Does each SKU of wholesale goods tell its own isShowTips, or only goodsInfo?
  // - Do rows of POST /coupon-info/coupon-goods and POST /giftCard/gift-card-goods have payMemberPrice and payMemberLabel, or the
  //   label of type 112?
  // - POST /flashsale/goodsList: do rows have startTime and endTime, or activityFullTime? With the last one alone a sale lasts two
  //   hours. Are flashSaleActivityVOList of GET /flashsale/sceneList in the order of time?
  // - GET /bargaingoods/:id: what does bargainVO hold besides bargainId and orderId?
  // - POST /store/storeInfoBySkuId: is storeResponseState always there? A store without it counts as open.
  // - Does a distributor get payment record, shipment record and invoice of orders that he has brought in? They are offered for his
  //   own purchases only.
  // - Can shops put scripts of their own into the pages that they build? Do links there come with `params: null`, or to StoreMain
  //   without wechat.pathname?

  // 3. WHAT ONLY ADDS TO A PAGE. Without these the page still works, and shows no error.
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
  // - POST /trade/pageApplyInvoice: first, whether the page is the first one, and totalPages.
  // - viewTime of footprints, evaluateAnswerTime of reviews, goodsList of recommendations.
  //
  // Questions:
  // - POST /customer/funds/page: which subType and fundsType does a commission have that is taken back? The sign goes by subType.
  // - POST /credit/order/used-list, /credit/order/has-repaid-order: does goodsNum count pieces, or kinds of goods?
  // - POST /ty.gif: is a screen counted each time it comes to the front (as now), or only when it is opened?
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

/** Whether a SKU may be sold to the address. The names of these fields are assumed. */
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
