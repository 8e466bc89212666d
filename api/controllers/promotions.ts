import { path } from '../../core/request/path';
import { context, copy, get, post } from '../operation';
import type { Id } from '../records/common';
import type {
  FlashSaleCateListResponse,
  FlashSaleGoodsPageResponse,
  FlashSaleInfoRequest,
  FlashSaleInfoResponse,
  FlashSaleInProgressResponse,
  FlashSaleSceneListResponse,
  FlashSaleSettingResponse,
  GiftsResponse,
  GoodsInfoIdRequest,
  GrouponActivityRequest,
  GrouponActivityVO,
  GrouponCateListResponse,
  GrouponCenterListResponse,
  GrouponCenterRequest,
  GrouponInstanceByActivityIdResponse,
  GrouponInstancePageWithCustomerInfoResponse,
  GrouponInstanceVO,
  GrouponInstanceWithCustomerInfoVO,
  GrouponOrderStatusGetByOrderIdResponse,
  GrouponSettingPageResponse,
  MarketingVO,
  PromotionGoodsRequest,
  SuitsResponse,
} from '../records/promotions';

export const getMarketingById = get((marketingId: Id) => path`/marketing/${marketingId}`, context<MarketingVO>);

/** Goods on special terms: packages, gifts, flash sales, groups, appointments. */
export const promotions = {
  marketingController: {
    getGoodsInfoShowSuitGoodsDetail: post('/marketing/getGoodsInfoShowSuitGoodsDetail', copy<object>, context<unknown>),
    getMoreSuitsInfo: post('/marketing/getMoreSuitsInfo', copy<GoodsInfoIdRequest>, context<SuitsResponse>),
    getMarketingById,
    getMoreSuitsInfoForLogin: post(
      '/marketing/login/getMoreSuitsInfo',
      copy<GoodsInfoIdRequest>,
      context<SuitsResponse>,
    ),
  },
  giftController: {
    getGiftByMarketingIdWithOutLogin: get(
      (marketingId: Id) => path`/gift/unLogin/${marketingId}`,
      context<GiftsResponse>,
    ),
    getGiftByMarketingId: get((marketingId: Id) => path`/gift/${marketingId}`, context<GiftsResponse>),
  },
  flashSaleController: {
    cateList: get('/flashsale/cateList', context<FlashSaleCateListResponse>),
    getSetting: get('/flashsale/get-setting', context<FlashSaleSettingResponse>),
    getPromotionSetting: get('/flashsale/get-promotion-setting', context<FlashSaleSettingResponse>),
    getPromotionGoodsList: post(
      '/flashsale/promotion/goodsList',
      copy<PromotionGoodsRequest>,
      context<FlashSaleGoodsPageResponse>,
    ),
    delFlashSaleGoodsQualifications: post('/flashsale/delFlashSaleGoodsQualifications', copy<object>, context<unknown>),
    getFlashSaleGoodsQualifications: post('/flashsale/getFlashSaleGoodsQualifications', copy<object>, context<unknown>),
    getFlashSaleInfo: post('/flashsale/getFlashSaleInfo', copy<FlashSaleInfoRequest>, context<FlashSaleInfoResponse>),
    goodsList: post('/flashsale/goodsList', copy<object>, context<FlashSaleGoodsPageResponse>),
    rushToBuyFlashSaleGoods: post('/flashsale/rushToBuyFlashSaleGoods', copy<object>, context<unknown>),
    sceneList: get('/flashsale/sceneList', context<FlashSaleSceneListResponse>),
    updateFlashSaleGoodsOrderNum: post('/flashsale/updateFlashSaleGoodsOrderNum', copy<object>, context<unknown>),
  },
  flashSaleBaseController: {
    isInProgress: get(
      (goodsId: Id) => path`/flashsalebase/${goodsId}/isInProgress`,
      context<FlashSaleInProgressResponse>,
    ),
  },
  grouponSettingController: {
    findOne: get('/groupon/setting/info', context<GrouponSettingPageResponse>),
  },
  grouponOrderController: {
    getGrouponOrderStatusByOrderId: post(
      (orderId: Id) => path`/groupon/order/check/${orderId}`,
      {},
      context<GrouponOrderStatusGetByOrderIdResponse>,
    ),
    getGrouponActivityByGrouponNo: post(
      (grouponNo: Id) => path`/groupon/order/query/activity/${grouponNo}`,
      {},
      context<GrouponActivityVO>,
    ),
  },
  grouponInstanceController: {
    getGrouponInstanceInfo: get(
      (grouponNo: Id) => path`/groupon/grouponInstanceInfo/${grouponNo}`,
      context<GrouponInstanceWithCustomerInfoVO>,
    ),
    page: post(
      '/groupon/instance/page',
      copy<GrouponActivityRequest>,
      context<GrouponInstancePageWithCustomerInfoResponse>,
    ),
    inviteAddGroup: get((grouponNo: Id) => path`/groupon/invite/add/group/${grouponNo}`, context<unknown>),
    getGrouponLatestInstanceByActivityId: post(
      '/groupon/latest/instance',
      copy<GrouponActivityRequest>,
      context<GrouponInstanceByActivityIdResponse>,
    ),
    vaildateGrouponStatusForOpenOrJoin: post(
      '/groupon/vaildateGrouponStatusForOpenOrJoin',
      copy<object>,
      context<unknown>,
    ),
  },
  grouponCenterController: {
    list: post('/groupon/center/list', copy<GrouponCenterRequest>, context<GrouponCenterListResponse>),
  },
  grouponCateBaseController: {
    findGrouponCateList: get('/groupon/cate/list', context<GrouponCateListResponse>),
  },
  grouponTestController: {
    getGrouponInstanceInfo: get(
      (grouponNo: Id) => path`/test/grouponInstanceInfo/${grouponNo}`,
      context<GrouponInstanceVO>,
    ),
    getGrouponInstanceInfoByMQ: get(
      (grouponNo: Id) => path`/testmq/grouponInstanceInfo/${grouponNo}`,
      context<GrouponInstanceVO>,
    ),
  },
  appointmentSaleController: {
    appointmentSalePage: post('/appointmentsale/appointmentSalePage', copy<object>, context<unknown>),
    getAppointmentSaleGoodsQualifications: post(
      '/appointmentsale/getAppointmentSaleGoodsQualifications',
      copy<object>,
      context<unknown>,
    ),
    getAppointmentSaleInfo: post('/appointmentsale/getAppointmentSaleInfo', copy<object>, context<unknown>),
    rushToAppointmentGoods: post('/appointmentsale/rushToAppointmentGoods', copy<object>, context<unknown>),
    rushToAppointmentSaleGoods: post('/appointmentsale/rushToAppointmentSaleGoods', copy<object>, context<unknown>),
    isInProgress: get((skuId: Id) => path`/appointmentsale/${skuId}/isInProgress`, context<unknown>),
    isSubscriptionFlag: get((skuId: Id) => path`/appointmentsale/${skuId}/isSubscriptionFlag`, context<unknown>),
  },
};
