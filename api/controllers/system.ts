import { path } from '../../core/request/path';
import { context, copy, deleteF, get, post } from '../operation';
import type { Id } from '../records/common';
import type { LinkedAccountFlagsQueryResponse } from '../records/customers';
import type {
  AppShareSettingGetResponse,
  AppUpgradeGetResponse,
  BaseConfigRopResponse,
  BottomNavMobileResponse,
  ChatRequest,
  ConfigVO,
  ExpressCompanyRopResponse,
  ExpressCompanyVO,
  GoodsColumnShowResponse,
  HoverNavMobileResponse,
  PopupsRequest,
  PopupsResponse,
} from '../records/system';

/** The mall itself: its settings, navigation, uploads and links to other accounts. */
export const system = {
  systemController: {
    /** The address of the customer-service chat, which names the customer: never log it. */
    queryAliyun: post('/system/aliyun/detail', copy<ChatRequest>, context<string>),
    findBaseConfig: get('/system/baseConfig', context<BaseConfigRopResponse>),
    findConfig: get('/system/businessConfig', context<unknown>),
    /** The server's clock, in milliseconds. */
    queryServerTime: get('/system/queryServerTime', context<number>),
  },
  mobileConfigController: {
    goodsColumnShowForMobile: get('/mobile/config/audit/goods-column-show', context<GoodsColumnShowResponse>),
    listConfigs: get('/mobile/config/audit/list', context<ConfigVO[]>),
    queryGoodsSettingConfigs: get('/mobile/config/audit/list-goods-configs', context<ConfigVO[]>),
    /** The address of the picture that is shown while the mall is busy. */
    querySentinelSettingConfig: get('/mobile/config/busyImage', context<string>),
  },
  mobileSettingController: {
    getAboutUs: get('/mobile-setting/get-about-us', context<unknown>),
    getAppShareSetting: get('/mobile-setting/get-app-share-setting', context<AppShareSettingGetResponse>),
    getAppUpgrade: get('/mobile-setting/get-app-upgrade-setting', context<AppUpgradeGetResponse>),
  },
  PopupAdministrationQueryController: {
    pageManagementAndPopupAdministrationList: post(
      '/popup_administration/page_management_popup_administration',
      copy<PopupsRequest>,
      context<PopupsResponse>,
    ),
  },
  hoverNavMobileController: {
    getByMain: get((usePageType: Id) => path`/hoverNavMobile/${usePageType}`, context<HoverNavMobileResponse>),
    getBottomNav: get('/hoverNavMobile/bottomNav', context<BottomNavMobileResponse>),
    get: get(
      (storeId: Id, usePageType: Id) => path`/hoverNavMobile/${storeId}/${usePageType}`,
      context<HoverNavMobileResponse>,
    ),
  },
  expressCompanyController: {
    findOne: get((expressCompanyId: Id) => path`/expressCompany/${expressCompanyId}`, context<ExpressCompanyVO>),
  },
  expressCompanyListController: {
    allExpressCompanyList: get('/boss/expressCompany', context<ExpressCompanyVO[]>),
    findCheckedExpressCompanies: get(
      (storeId: Id) => path`/store/expressCompany/${storeId}`,
      context<ExpressCompanyRopResponse>,
    ),
  },
  uploadResourceController: {
    uploadFile: post(
      '/common/uploadResource',
      (cateId: Id, resourceType: Id, more?: object) => ({ cateId, resourceType, ...more }),
      context<unknown>,
    ),
  },
  uploadImageController: {
    uploadFile: post('/common/uploadImage', (cateId: Id, more?: object) => ({ cateId, ...more }), context<unknown>),
  },
  wechatLoginController: {
    weChatQuickLogin: post('/third/login/wechat/auth', copy<object>, context<unknown>),
    weChatBind: post('/third/login/wechat/auth/bind', copy<object>, context<unknown>),
    weChatBindUc: post('/third/login/wechat/bind', copy<object>, context<unknown>),
    getDepositUerInfo: post('/third/login/wechat/deposit/auth', copy<object>, context<unknown>),
    getWeappLoinInfo: get((customerId: Id) => path`/third/login/wechat/logininfo/${customerId}`, context<unknown>),
    getWechatLoginSetDetail: get((channel: Id) => path`/third/login/wechat/set/detail/${channel}`, context<unknown>),
    getWechatServerStatus: get((channel: Id) => path`/third/login/wechat/status/${channel}`, context<unknown>),
    getWeappOpenId: get((code: string) => path`/third/login/wechat/weapp/getSessionKey/${code}`, context<unknown>),
  },
  wechatShareController: {
    getSign: post('/third/share/weChat/getSign', copy<object>, context<unknown>),
  },
  thirdLoginBindController: {
    sendCode: get((id: Id, phone: string) => path`/third/login/bind/sendCode/${phone}/${id}`, context<unknown>),
    queryLinkedAccountFlags: get('/third/login/linked-account-flags', context<LinkedAccountFlagsQueryResponse>),
    removeBind_: deleteF((loginType: Id) => path`/third/login/remove/bind/${loginType}`, {}, context<unknown>),
  },
};
