/** Endings of the names of kinds, states and switches: `marketingType`, `auditStatus`, `addedFlag`, `deliverWay`. */
const KIND = /(type|status|state|flag|way|mode|style)$/i;

/** Names of yes-or-no fields: `isOpen`. */
const QUESTION = /^is[A-Z]/;

/** Endings of the names of counts, points, remaining times and amounts of money. As texts, "98" is more than "100". */
const FIGURE = /(num|(^|[^c])count|countDown|stock|volume|points?|price|amount|sum|balance|commission)$/i;

const names = (text: string) => new Set(text.split(/\s+/));

/** Number fields that the patterns above don't cover. A test compares these lists with the records. */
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

/** Text fields whose names end like those of numbers. */
const TEXTS = names(
  `configType dateCycleEnum goodsInfoState houseNum invalidFlag mapType orderType payWay pointsOrderType repayType
    returnFlowState`,
);

/** Ids that the app holds as texts, since it compares them everywhere. Some of the server's services send numbers. */
const TEXT_IDS = names(
  `accountId addressId addrParentId appId appMessageId bizUid businessId cancellationReasonId changeRecordId
    commonCodeId communityActivityId consigneeId couponCodeId couponId couponIds customerAccountId customerEmailId
    customerFundsDetailId customerId deliverId deliveryAddressId distributionId enterpriseId errorData evaluateId
    footmarkIdList freightCouponCodeId giftSkuIds goodInfoId goodsEvaluateId goodsId goodsIdList goodsIds
    goodsInfoId goodsInfoIds grouponActivityId grouponCateId inviteeId invoiceAddressId invoiceProjectId miniAppId
    openid orderId orderIds originalId outOrderId parentId parentTid payOrderId payTypeId pointsGoodsId
    preferentialSkuIds productId projectId providerId providerSkuId recordId returnPreferentialIds rids scopeId
    shareUserId shoppingAddrId skuId skuIdList skuIds thirdPlatformOrderId thirdPlatformSkuId
    thirdPlatformSubOrderId tid tradeId tradeIds unreachedIds userId uuid`,
);

/** Booleans that some of the server's services send as 1 or 0. React would draw a 0 as text. */
const SWITCHES = names(
  `activityWillEnd audit bookingSaleFlag buyCycleFlag buyerHasModifiedConsignee buyerModifyConsigneeFlag cancelFlag
    canCheckFlag canfetchFlag canRefund canReturn canReturnFlag checked collectFlag configFlag couponStarted
    couponWillEnd crossBorderFlag directPaymentFlag disabled electronicCouponFlag empty evaluate fetchFlag first
    firstRegisterFlag flashStockFlag followFlag forceConfirm freightFreeFlag grouponFlag grouponFreeDelivery
    hasBalance hasCreditArrears hasFetched hasOpen hasWaitFetchedFlag hiddenH5Nav hideSelectedDistributionGoods
    isAppointmentSaleGoods isBargain isBookingSaleGoods isDeposit isFlashSaleGoods isFollowed isForgetPassword isGift
    isJDLogistics isPreferential isPresale isRegister isReturn isSamClub isSelf labelVisible last leader leftFlag
    loginFlag nearOverdue needComplete notShowProvideFlag oneLogin onlineFlag open openGroupon ordersFlag
    outOfStockShow paged paperInvoice payMemberActive pickupFlag restrictedAddressFlag returningFlag sellOutFlag
    sendCouponFlag serviceStatus signFlag singleSpecFlag skuChecked sorted specialInvoiceAddress splitOrderFlag
    sticky stoped storeBagsFlag subscriptionFlag suitMarketingFlag unpaged unsorted verifyStock virtualFlag waitRepay
    wxFlag`,
);
const isDigit = (value: unknown) => [0, 1, '0', '1'].includes(value as string);

/** Leaves out texts with leading zeros, as "007". */
const NUMBER = /^-?(0|[1-9]\d{0,8})(\.\d+)?$/;

/** In a field for a kind or a state, more than three digits are a code, and stay a text. */
const isNumber = (text: string, name: string) =>
  NUMBER.test(text) &&
  !TEXTS.has(name) &&
  (NUMBERS.has(name) || FIGURE.test(name) || (/^-?\d{1,3}$/.test(text) && (KIND.test(name) || QUESTION.test(name))));

const isOrder = (record: object) =>
  'tradeItems' in record || 'tradeState' in record || 'tradePrice' in record || 'tradeCouponItem' in record;

/**
 * Copies a value that came under `name`, with the types that the records declare: null is absent, and numbers, ids and
 * booleans have one form, whichever of the server's services has sent them.
 */
export function asExpected(value: unknown, name = ''): unknown {
  if (SWITCHES.has(name) && isDigit(value)) return Number(value) === 1;
  // As an id, 0 means "none" and has to stay falsy.
  if (typeof value === 'number') return value && TEXT_IDS.has(name) ? String(value) : value;
  if (typeof value === 'string') return isNumber(value, name) ? Number(value) : value;
  // Items go by the singular name: `thirdPlatformTypes` is a list of `thirdPlatformType`.
  if (Array.isArray(value)) {
    const one = NUMBERS.has(name) || TEXT_IDS.has(name) ? name : name.replace(/s$/, '');
    return value.filter((item) => item != null).map((item) => asExpected(item, one));
  }
  if (typeof value !== 'object' || value === null) return value ?? undefined;
  const copy: Record<string, unknown> = {};
  for (const [key, item] of Object.entries(value)) if (item != null) copy[key] = asExpected(item, key);
  // A page without rows may come without its list.
  if (copy.totalElements === 0) copy.content ??= [];
  // The server sometimes leaves out fields that every order has.
  return isOrder(value) ? { tradeItems: [], tradeState: {}, tradePrice: {}, ...copy } : copy;
}
