/** How the names of kinds, states and switches end: `marketingType`, `auditStatus`, `addedFlag`, `deliverWay`. */
const KIND = /(type|status|state|flag|way|mode|style)$/i;

/** Yes or no: `isOpen`. */
const QUESTION = /^is[A-Z]/;

/** Counts, points, times that are left, and amounts of money: as texts, 98 would be more than 100. */
const FIGURE = /(num|(^|[^c])count|countDown|stock|volume|points?|price|amount|sum|balance|commission)$/i;

const names = (text: string) => new Set(text.split(/\s+/));

/** Numbers whose names don't show it. A test holds these lists against the records. */
const NUMBERS = names(
  `accountAssets accountBalanceTotal accountSecurity activityValidity addrLevel allowPriceSet assistOrderTotal
    balanceTotal blockedBalanceTotal channelItemId commissionReceivedAssist commissionReceivedPickup conditionLack
    conditionLackTow counts couponLayout customerGrowthValue customerInvoiceId defaultCate deliveryCycle
    denomination distance distribution distributionGoodsAudit drawCashChannel drawCashSource effectiveMobile enable
    enabled evaluateConut evaluateScore expressCompanyId fetchPercent freight fromPage fudianLimit gender
    goodsCubage goodsLayout goodsNumTotal goodsScore goodsWeight growthValue intervalPriceId intervalPriceIds
    joinDistributior labelSort lack lakalaChannelItem logisticsScore logisticsTypes marketingId marketingIds marketingLevelId marketingLevelIds
    maxDeductionRate maxDiscountLimit missing mockSpecDetailIds month number numberOfElements offset
    orderProgressRate pageIndex pageNumber pageSize parValue payErrorTime pickupServiceOrderTotal pickupSettingId
    place planSendDay planSendTime pointsAvailable pointsWorth postage praise priceTotal propCharacter putPerson
    rangeMonth reduction refund result returnOrderProgressRate sequence serverScore signContinuousDays size
    salePriceHigh salePriceLow skuUsePirce storeTobe sumCompositeScore sumGoodsScore sumLogisticsScoreScore sumServerScore supportInvoice
    terminal thirdPlatformTypes total totalElements totalPages totalPrice2 totalRemain totalTax user_money
    user_money_old user_money_pn vendibility waitDeliver waitEvaluate waitPay waitReceiving withdrawAmountTotal year`,
);

/** Texts whose names end like a number's. */
const TEXTS = names(
  `configType dateCycleEnum goodsInfoState houseNum invalidFlag mapType orderType payWay pointsOrderType repayType
    returnFlowState`,
);

/** Ids that are texts, also where one of the server's services sends them as numbers: lists of them are compared everywhere. */
const TEXT_IDS = names(
  `accountId addressId addrParentId appId appMessageId bizUid businessId cancellationReasonId changeRecordId
    commonCodeId communityActivityId consigneeId couponCodeId couponId couponIds customerAccountId customerEmailId
    customerFundsDetailId customerId deliverId deliveryAddressId distributionId enterpriseId evaluateId
    footmarkIdList freightCouponCodeId giftSkuIds goodInfoId goodsEvaluateId goodsId goodsIdList goodsIds
    goodsInfoId goodsInfoIds grouponActivityId grouponCateId inviteeId invoiceAddressId invoiceProjectId miniAppId
    openid orderId orderIds originalId outOrderId parentId parentTid payOrderId payTypeId pointsGoodsId
    preferentialSkuIds productId projectId providerId providerSkuId recordId returnPreferentialIds rids scopeId
    shareUserId shoppingAddrId skuId skuIdList skuIds thirdPlatformOrderId thirdPlatformSkuId
    thirdPlatformSubOrderId tid tradeId tradeIds unreachedIds userId uuid`,
);

/** Yes or no, which some of the server's services say as 1 or 0. Drawn as it comes, a 0 would stand on the screen. */
const SWITCHES = names(
  `activityWillEnd audit bookingSaleFlag buyCycleFlag buyerHasModifiedConsignee buyerModifyConsigneeFlag cancelFlag
    canCheckFlag canfetchFlag canRefund canReturn canReturnFlag checked collectFlag configFlag couponStarted
    couponWillEnd crossBorderFlag directPaymentFlag disabled electronicCouponFlag empty evaluate fetchFlag first
    firstRegisterFlag flashStockFlag followFlag forceConfirm freightFreeFlag grouponFlag grouponFreeDelivery
    hasBalance hasCreditArrears hasFetched hasOpen hasWaitFetchedFlag hiddenH5Nav hideSelectedDistributionGoods
    isAppointmentSaleGoods isBargain isBookingSaleGoods isDeposit isFlashSaleGoods isFollowed isForgetPassword
    isGift isJDLogistics isPreferential isPresale isRegister isReturn isSamClub isSelf last leader leftFlag
    loginFlag nearOverdue notShowProvideFlag oneLogin onlineFlag open openGroupon ordersFlag outOfStockShow paged
    paperInvoice payMemberActive pickupFlag restrictedAddressFlag returningFlag sellOutFlag sendCouponFlag
    serviceStatus signFlag singleSpecFlag skuChecked sorted specialInvoiceAddress splitOrderFlag sticky stoped
    storeBagsFlag subscriptionFlag suitMarketingFlag unpaged unsorted verifyStock virtualFlag waitRepay wxFlag`,
);
const isDigit = (value: unknown) => [0, 1, '0', '1'].includes(value as string);

/** "007" is a text. */
const NUMBER = /^-?(0|[1-9]\d{0,8})(\.\d+)?$/;

/** Under a kind's name a long one is a code. */
const isNumber = (text: string, name: string) =>
  NUMBER.test(text) &&
  !TEXTS.has(name) &&
  (NUMBERS.has(name) || FIGURE.test(name) || (/^-?\d{1,3}$/.test(text) && (KIND.test(name) || QUESTION.test(name))));

/** What every order has, also where the server leaves it out. */
const ORDER = { tradeItems: [], tradeState: {}, tradePrice: {} };
const isOrder = (record: object) =>
  'tradeItems' in record || 'tradeCouponItem' in record || ('tradeState' in record && 'tradePrice' in record);

/**
 * A copy of what has come under a name, as the records say it is: what is empty is absent, numbers are numbers, ids are
 * texts, and what says yes or no is a boolean, also where one of the server's services writes them in another way.
 */
export function asExpected(value: unknown, name = ''): unknown {
  if (SWITCHES.has(name) && isDigit(value)) return Number(value) === 1;
  if (typeof value === 'number') return TEXT_IDS.has(name) ? String(value) : value;
  if (typeof value === 'string') return isNumber(value, name) ? Number(value) : value;
  // `thirdPlatformTypes`
  if (Array.isArray(value)) {
    const one = NUMBERS.has(name) || TEXT_IDS.has(name) ? name : name.replace(/s$/, '');
    return value.filter((item) => item != null).map((item) => asExpected(item, one));
  }
  if (typeof value !== 'object' || value === null) return value ?? undefined;
  const copy: Record<string, unknown> = {};
  for (const [key, item] of Object.entries(value)) if (item != null) copy[key] = asExpected(item, key);
  return isOrder(value) ? { ...ORDER, ...copy } : copy;
}
