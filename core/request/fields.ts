// Written by "npm run format" from the records in api/records. Don't change it here.

/** The names of all fields in the server's answers, by type. */
export const fields = {
  boolean: `
    acceptFlag activityWillEnd applyStatus audit buyCycleFlag buyerHasModifiedConsignee buyerModifyConsigneeFlag
    canCheckFlag canRefund canReturn canReturnFlag cancelFlag canfetchFlag checked chosen collectFlag configFlag
    couponStarted couponWillEnd crossBorderFlag disabled electronicCouponFlag empty enable evaluate fetchFlag first
    firstRegisterFlag flashStockFlag followFlag freightFreeFlag grouponFreeDelivery growthFlag hasBalance
    hasCreditArrears hasFetched hasOpen hasWaitFetchedFlag hiddenH5Nav isAppointmentSaleGoods isBargain
    isBookingSaleGoods isFlashSaleGoods isFollowed isForgetPassword isFromMall isGift isJDLogistics isLoginFlag
    isMainModel isPreferential isPresale isRegister isReturn isSamClub isSelf isTold labelVisible last leader leftFlag
    loginFlag mapStatus nearOverdue needComplete newFlag oneLogin onlineFlag open openGroupon ordersFlag outOfStockShow
    paged paperInvoice payMemberActive pickupFlag pointFlag restrictedAddressFlag returnGift returningFlag sellOutFlag
    sendCouponFlag serviceStatus signFlag singleSpecFlag skuChecked sorted specialInvoiceAddress splitOrderFlag stoped
    storeBagsFlag storeTobe subscriptionFlag success suitMarketingFlag unpaged unsorted virtualFlag waitRepay wxFlag`,
  number: `
    accountAssets accountBalance accountBalanceTotal accountSecurity accountState activityAmount activityCountDown
    activityPrice activityStatus activityStock activityType activityValidity actualDiscount actualPoints
    actualReturnPoints actualReturnPrice addedFlag addrLevel afterBalance allowPriceSet alreadyDrawAmount
    alreadyGrouponNum amount appStatus applyFlag applyPoints applyPrice applyType appointmentType areaId assistFlag
    assistOrderNum assistOrderTotal auditState auditStatus backgroundType balance balanceTotal bargainAmount
    bargainPrice bargainStatus bargainTotalPrice bargainedAmount beforeBalance bindState blockedBalanceTotal
    bookingCount bookingType businessEmployeeNum businessIndustryType businessNatureType businessType buyCount
    buyCycleNum buyPoint canReturnNum cardBalance cardStatus cateId checkState checkStatus choiceCount cityId
    commission commissionReceivedAssist commissionReceivedPickup companyInfoId companyType conditionLack
    conditionLackTow consumePoints contactType count counts couponAvailableCount couponCount couponDiscountMode
    couponLayout couponMarketingType couponPrice couponStatus couponTotalPrice couponType creditAmount
    customerGrowthValue customerInvoiceId customerLevelDiscount customerOperateStatus cycleDeliveryState cycleReturnNum
    defaultCate delFlag deliverStatus deliverWay deliveryCycle deliveryCycleNum deliveryPrice deliveryType denomination
    discount discountAmount discountPrice discountsPrice discountsTotalPrice distance distribution
    distributionCommission distributionGoodsAudit distributorFlag drawCashChannel drawCashStatus drawCashSum
    drawTimesType drawType earnestPrice effectiveDays effectiveMobile enableStatus enabled enterpriseCheckState
    estimateCommission evaluateConut evaluateImgStatus evaluateScore evaluateStatus eventType exchangeCount expectPrice
    expirationType expireStatus expiredAmount expiredNum expressCompanyId fetchPercent fetchedDiscount
    fetchedFreightDiscount flag flashSaleGoodsNum flashStock followNum followSum forbiddenFlag forceUpdateFlag formType
    freeAmount freight freightCouponAvailableCount freightCouponTotalPrice freightFlag freightPlusNum freightPlusPrice
    freightStartNum freightStartPrice freightTemplateType fudianCardPrice fudianLimit fullAmount fullBuyPrice
    fullBuyType fullCount fundsType gender giftCardNum giftCardPrice giftCardType giftType goodNum goodsAuditFlag
    goodsCubage goodsEvaluateNum goodsFavorableCommentNum goodsInfoNum goodsInfoPrice goodsLayout goodsNum
    goodsNumTotal goodsPrice goodsSalesNum goodsShowType goodsStatus goodsSum goodsTotalPrice goodsType goodsWeight
    groupStatus grouponDetailOptStatus grouponNum grouponOrderStatus grouponPrice grouponStatus growthValue
    handSelPrice hasRepaidAmount imageShowType intervalMaxPrice intervalMinPrice intervalPriceId intervalPriceIds
    invalidNum invalidStatus inviteAvailableCount inviteCount inviteNum inviteOpenFlag invoiceAmount invoiceState
    invoiceStyle invoiceType isAnonymous isBuyCycle isBuyForOriginalPrice isChangeFlag isDefaltAddress isOpen isPraise
    isRead isShowTips itemNum joinDistributior joinNum labelSort lack latitude leaveStock ledgerAlreadyDrawAmount
    ledgerWithdrawAmount leftDrawCount lessDrawCount levelPrice levelState linePrice logOutStatus logisticsTypes
    longitude marketPrice marketingId marketingIds marketingLevelId marketingLevelIds marketingSubType marketingType
    matterType maxCount maxDeductionRate maxDiscountLimit maxNum messageType minCycleNum minNum missing
    mockSpecDetailIds myCustomerNum notActiveNum noticeNum num number numberOfElements offset openFlag orderNum
    orderOriginPrice orderPrice orderProgressRate orderStatus originalPrice overDueCount pageNo pageNum pageNumber
    pageSize parValue pauseFlag payAmount payErrorTime payMemberPrice payNum payOrderPoints payOrderPrice
    payOrderStatus payType pickupServiceOrderNum pickupServiceOrderTotal pickupSettingId pickupWareType planSendDay
    planSendTime platformFlag platformType pluginPrice pluginType point pointCount points pointsAvailable
    pointsExpireStatus pointsPrice pointsUsageFlag pointsWorth popupStatus postage praise preferentialAmount
    preferentialLevelId preferentialNum preferentialType price priceNum priceTotal priceType prizeType productNum
    propCharacter propType provinceId purchasePrice rangeDayType rangeMonth receiptPaymentAmount recommendNum
    redeemPrizeStatus reduction refund registerLimitType repayAmount repayStatus repayWay result
    returnOrderProgressRate returnPoints returnPrice rightsType ruleType saleAmount salePrice saleType salesVolume
    scopeGoodsNum scopeType sellPlatformType sequence serviceType shopOpenFlag signContinuousDays signPoint size
    skuBuyNum skuPoint skuUsePirce sort sortFlag splitPrice startSaleNum state status stock storeId storeResponseState
    storeState storeType subType suitsNoNeedPrice suitsPrice sumActualDiscount sumCompositeScore
    sumFreightActualDiscount sumGoodsScore sumLogisticsScoreScore sumServerScore supplierId supportInvoice swellPrice
    tabType tacticsType tailPrice targetJoinNum terminal thirdPlatformType thirdPlatformTypes total totalActualDiscount
    totalAmount totalBuyPoint totalCommission totalCount totalDiscount totalElements totalGoodsNum totalNum totalPages
    totalPoints totalPrice totalPrice2 totalRemain totalRepayAmount totalSaleAmount totalTax totalTaxPrice tradeBalance
    type unUseCount usableAmount useNum usePrice usedAmount usedCount usedNum usedStatus user_money user_money_old
    user_money_pn validInviteNum validNum valuationType vendibility waitAmount waitDeliver waitEvaluate
    waitFetchedDiscount waitFetchedFreightDiscount waitNum waitPay waitReceiving willExpirePoints withdrawAmountTotal
    writeOffStatus`,
  string: `
    accessCode account accountDay accountId accountName accountNm accountRejectReason acctNo activationTime
    activityContent activityDate activityName activityTime activityTimeBegin activityTimeEnd addrId addrName
    addrParentId address addressDetail addressId addressUrl adname advert advertisementImg agreement alias
    androidAddress androidUrl annex annexFileName appAddress appId appMessageId applyEnterTime applyNo applyNotes
    applyTime areaCode areaName articleContent articleTitle artworkUrl associationalWord auditReason auditRemark
    autoGoodsEvaluateDate autoStoreEvaluateDate backgroundDetail backgroundImage bank bankCardPic bankCardPicContent
    bankName bankNo barcode barginGoodsRandomWords beginTime birthDay bizUid bossContactPhone bottomNavBackgroundColor
    brandName brandPicList businessId businessLicence businessLicenseImg businessLicenseUrl buyRecruitEnterImg buyTime
    buyerRemark cancelReason cancelTime cancellationContent cancellationReason cancellationReasonId cardNumber
    cardPassword cardPromoCode cateName catePicList cause changeRecordId channel city cityName cityname code comment
    company companyAddress companyCode companyName companyPhone companyTypeDesc completeTime conditionUnit configKey
    configName configType consigneeName consigneeNumber contactEmail contactMobile contactName contactPerson
    contactPhone contacts content contractEndDate contractStartDate copyright couponActivityId couponCateName
    couponCodeId couponDesc couponEndTime couponId couponInfoId couponName couponStartTime createTime
    customCouponCodeIds customerAccount customerAccountId customerAccountName customerAccountNo customerAddress
    customerBankName customerEmailId customerFundsDetailId customerId customerLabelList customerLevelName customerName
    customerNameSign customerPassword customerPayPassword customerServiceAccount customerServiceName customize
    deliverId deliverTime deliveryAddress deliveryAddressId deliveryCycleDay deliveryDate deliveryEndDate deliveryNo
    deliveryTimeOfString desc description detailAddress detailName details disableReason distributionId
    distributorLevelDesc distributorLevelName downContent downloadImg downloadUrl drawCashAccountName drawCashNo
    drawCashRemark drawTime emailAddress employeeId encloses endTime enterpriseCheckReason enterpriseCustomerLogo
    enterpriseCustomerName enterpriseId enterpriseName enterprisePriceName errorData evaluateAnswer evaluateAnswerTime
    evaluateContent evaluateId evaluateTime exchangeCode expirationDate expirationTime expressCode expressName
    failReason firstOrderTime flowState footmarkIdList footmarkIdStr forbiddenReason format formatTime
    freightCouponCodeId freightDescribe fudianCode giftCardNo giftSkuIds goodInfoId goodsBuyTypes goodsDetail
    goodsEvaluateId goodsId goodsIdList goodsIds goodsImg goodsInfoGg goodsInfoId goodsInfoIds goodsInfoImg
    goodsInfoName goodsInfoNo goodsName goodsSpecDetail goodsSubtitle goodsUnit goodsVideo grouponActivityId
    grouponCateId grouponCateName grouponNo hasBackground hasColor hasContext headImg headimgurl houseNum icon iconPath
    idCardBackPic idCardBackPicContent idCardFrontPic idCardFrontPicContent idNumber identification image imageList
    imageName imageUrl images img imgJSON imgSrc imgUrl invalidFlag inviteCode inviteDesc inviteEnterImg inviteImg
    inviteRecruitEnterImg inviteRecruitImg inviteShareImg invitedNewCustomerAccount invitedNewCustomerHeadImg
    invitedNewCustomerName inviteeId invoiceAddressDetail invoiceAddressId invoiceAddressUpdateTime invoiceProjectId
    invoiceProjectName invoiceProjectUpdateTime invoiceTitle iosUrl itemName jumpPage key keyword keywords labelName
    larIdCard larName latestVersion launchFrequency leaderName levelName levelNickName link linkInfoPage linkSrc
    loadingUrl location logisticCompanyName logisticNo logisticStandardCode logisticsCode logisticsCompany logisticsNo
    logo longTailWord mainImage marketingDesc marketingName matter maxAwardTip merContactMobile message miniAppId
    mobileWebsite name nickName nickname no noReturnReason notAwardTip notHasBackground notHasColor notHasContent
    obsoleteReason ofdPath ofdUrl oldVerifyCode opTime openningBankName orderCode orderGoodsInfoName orderId orderNo
    orderTimeOut orderType organizationName originalId outOrderId pageLink parentId parentTid path payLockTime
    payMemberLabel payOrderId payPassword payTime payTypeId payWay pcBanner pcLogo pcMainBanner pdfPath pdfUrl
    performanceDesc phone phoneNo pic picList pickUpCardName pickupAddress platform pname pointsExpireDate
    pointsGoodsId pointsOrderType popularSearchKeyword popupUrl poster preferentialSkuIds presetSearchKeyword
    privacyPolicy privacyPolicyPop prizeName prizeUrl productId projectId projectName projectUpdateTime promiseTips
    propName propValueCountry propValueDate propValueProvince propValueText providerId providerSkuId provinceName
    rankBadgeImg ranking reason receivableNo receiveTime recentDate recentTime recommend recordId recruitBuyDesc
    recruitDesc recruitImg recruitShareImg redeemPrizeTime refundBillCode refundBillTime refuseReason refused
    registerContent registerTime rejectReason relatedLandingPage remark repayFile repayNotes repayOrderCode repayTime
    repayType returnFlowState returnPreferentialIds rids rightsDescription rightsLogo rightsName rightsRule routeParam
    rule ruleDetail scopeId scopeNames selectedIconPath sellerRemark sendTime serverTime serviceIcon serviceName
    serviceUrl shareImg shareUserId shippingAddress shippingCity shippingCounty shippingPerson shippingPhone
    shippingProvince shopName shopShareImg shoppingAddrId showTipsText signIn signRecord skuId skuIdList skuIds skuName
    smallProgramCode socialCreditCode specDetails specName specText spuName startTime storeClosedReason storeLogo
    storeName storeSign streetName supplierContactPhone supplierName surl tabDetail tabName tailEndTime
    tailNoticeMobile tailStartTime targetDate targetMonth taxpayerIdentificationImg taxpayerNumber text textColor
    thirdPlatformOrderId thirdPlatformSkuId thirdPlatformSubOrderId thirdSellerAgreeMsg tid time title token topContent
    tradeId tradeIds tradeNo tradeTime tradeTypeName trailUrl unit unreachedIds updateTime upgradeDesc urlList useDesc
    userId verificationCode verifyCode videoUrl viewTime wishGoodsBrand wishGoodsDetail wishGoodsName wishGoodsUrl
    wishIdNo writeOffCode xmlPath xmlUrl`,
};
