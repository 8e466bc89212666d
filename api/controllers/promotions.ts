import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';
import type { Id } from '../records/common';
import type {
  FlashSaleInfoRequest,
  FlashSaleRush,
  GoodsInfoIdRequest,
  GrouponActivityRequest,
  GrouponBuyRequest,
  GrouponCenterRequest,
  PromotionGoodsRequest,
} from '../records/promotions';

export const getMarketingById = (marketingId: Id) => contextOf(ask('GET /marketing/:marketingId', { marketingId }));

/** Goods on special terms: packages, gifts, flash sales, groups, appointments. */
export const promotions = {
  marketingController: {
    getGoodsInfoShowSuitGoodsDetail: (request?: object) =>
      contextOf(ask('POST /marketing/getGoodsInfoShowSuitGoodsDetail', { body: request })),
    getMoreSuitsInfo: (request: GoodsInfoIdRequest) =>
      contextOf(ask('POST /marketing/getMoreSuitsInfo', { body: request })),
    getMarketingById,
    getMoreSuitsInfoForLogin: (request: GoodsInfoIdRequest) =>
      contextOf(ask('POST /marketing/login/getMoreSuitsInfo', { body: request })),
  },
  giftController: {
    getGiftByMarketingIdWithOutLogin: (marketingId: Id) =>
      contextOf(ask('GET /gift/unLogin/:marketingId', { marketingId })),
    getGiftByMarketingId: (marketingId: Id) => contextOf(ask('GET /gift/:marketingId', { marketingId })),
  },
  flashSaleController: {
    cateList: () => contextOf(ask('GET /flashsale/cateList')),
    getSetting: () => contextOf(ask('GET /flashsale/get-setting')),
    getPromotionSetting: () => contextOf(ask('GET /flashsale/get-promotion-setting')),
    getPromotionGoodsList: (request?: PromotionGoodsRequest) =>
      contextOf(ask('POST /flashsale/promotion/goodsList', { body: request })),
    delFlashSaleGoodsQualifications: (request: FlashSaleRush) =>
      contextOf(ask('POST /flashsale/delFlashSaleGoodsQualifications', { body: request })),
    getFlashSaleGoodsQualifications: (request: FlashSaleRush) =>
      contextOf(ask('POST /flashsale/getFlashSaleGoodsQualifications', { body: request })),
    getFlashSaleInfo: (request: FlashSaleInfoRequest) =>
      contextOf(ask('POST /flashsale/getFlashSaleInfo', { body: request })),
    goodsList: (request?: object) => contextOf(ask('POST /flashsale/goodsList', { body: request })),
    rushToBuyFlashSaleGoods: (request: { flashSaleGoodsId: Id; flashSaleGoodsNum: number }) =>
      contextOf(ask('POST /flashsale/rushToBuyFlashSaleGoods', { body: request })),
    sceneList: () => contextOf(ask('GET /flashsale/sceneList')),
    updateFlashSaleGoodsOrderNum: (request?: object) =>
      contextOf(ask('POST /flashsale/updateFlashSaleGoodsOrderNum', { body: request })),
  },
  flashSaleBaseController: {
    isInProgress: (goodsId: Id) => contextOf(ask('GET /flashsalebase/:goodsId/isInProgress', { goodsId })),
  },
  grouponSettingController: {
    findOne: () => contextOf(ask('GET /groupon/setting/info')),
  },
  grouponOrderController: {
    getGrouponOrderStatusByOrderId: (orderId: Id) => contextOf(ask('POST /groupon/order/check/:orderId', { orderId })),
    getGrouponActivityByGrouponNo: (grouponNo: Id) =>
      contextOf(ask('POST /groupon/order/query/activity/:grouponNo', { grouponNo })),
  },
  grouponInstanceController: {
    getGrouponInstanceInfo: (grouponNo: Id) =>
      contextOf(ask('GET /groupon/grouponInstanceInfo/:grouponNo', { grouponNo })),
    page: (request?: GrouponActivityRequest) => contextOf(ask('POST /groupon/instance/page', { body: request })),
    inviteAddGroup: (grouponNo: Id) => contextOf(ask('GET /groupon/invite/add/group/:grouponNo', { grouponNo })),
    getGrouponLatestInstanceByActivityId: (request?: GrouponActivityRequest) =>
      contextOf(ask('POST /groupon/latest/instance', { body: request })),
    vaildateGrouponStatusForOpenOrJoin: (request: GrouponBuyRequest) =>
      contextOf(ask('POST /groupon/vaildateGrouponStatusForOpenOrJoin', { body: request })),
  },
  grouponCenterController: {
    list: (request?: GrouponCenterRequest) => contextOf(ask('POST /groupon/center/list', { body: request })),
  },
  grouponCateBaseController: {
    findGrouponCateList: () => contextOf(ask('GET /groupon/cate/list')),
  },
  grouponTestController: {
    getGrouponInstanceInfo: (grouponNo: Id) =>
      contextOf(ask('GET /test/grouponInstanceInfo/:grouponNo', { grouponNo })),
    getGrouponInstanceInfoByMQ: (grouponNo: Id) =>
      contextOf(ask('GET /testmq/grouponInstanceInfo/:grouponNo', { grouponNo })),
  },
  appointmentSaleController: {
    appointmentSalePage: (request?: object) =>
      contextOf(ask('POST /appointmentsale/appointmentSalePage', { body: request })),
    getAppointmentSaleGoodsQualifications: (request?: object) =>
      contextOf(ask('POST /appointmentsale/getAppointmentSaleGoodsQualifications', { body: request })),
    getAppointmentSaleInfo: (request?: object) =>
      contextOf(ask('POST /appointmentsale/getAppointmentSaleInfo', { body: request })),
    rushToAppointmentGoods: (request?: object) =>
      contextOf(ask('POST /appointmentsale/rushToAppointmentGoods', { body: request })),
    rushToAppointmentSaleGoods: (request: BodyOf<'POST /appointmentsale/rushToAppointmentSaleGoods'>) =>
      contextOf(ask('POST /appointmentsale/rushToAppointmentSaleGoods', { body: request })),
    isInProgress: (skuId: Id) => contextOf(ask('GET /appointmentsale/:skuId/isInProgress', { skuId })),
    isSubscriptionFlag: (skuId: Id) => contextOf(ask('GET /appointmentsale/:skuId/isSubscriptionFlag', { skuId })),
  },
};
