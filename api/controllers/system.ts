import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';
import type { Id } from '../records/common';
import type { ChatRequest, PopupsRequest } from '../records/system';

/** The mall itself: its settings, navigation, uploads and links to other accounts. */
export const system = {
  systemController: {
    /** The address of the customer-service chat, which names the customer: never log it. */
    queryAliyun: (request?: ChatRequest) => contextOf(ask('POST /system/aliyun/detail', { body: request })),
    findBaseConfig: () => contextOf(ask('GET /system/baseConfig')),
    findConfig: () => contextOf(ask('GET /system/businessConfig')),
    /** The server's clock, in milliseconds. */
    queryServerTime: () => contextOf(ask('GET /system/queryServerTime')),
  },
  mobileConfigController: {
    goodsColumnShowForMobile: () => contextOf(ask('GET /mobile/config/audit/goods-column-show')),
    listConfigs: () => contextOf(ask('GET /mobile/config/audit/list')),
    queryGoodsSettingConfigs: () => contextOf(ask('GET /mobile/config/audit/list-goods-configs')),
    /** The address of the picture that is shown while the mall is busy. */
    querySentinelSettingConfig: () => contextOf(ask('GET /mobile/config/busyImage')),
  },
  mobileSettingController: {
    getAboutUs: () => contextOf(ask('GET /mobile-setting/get-about-us')),
    getAppShareSetting: () => contextOf(ask('GET /mobile-setting/get-app-share-setting')),
    getAppUpgrade: () => contextOf(ask('GET /mobile-setting/get-app-upgrade-setting')),
  },
  PopupAdministrationQueryController: {
    pageManagementAndPopupAdministrationList: (request: PopupsRequest) =>
      contextOf(ask('POST /popup_administration/page_management_popup_administration', { body: request })),
  },
  hoverNavMobileController: {
    getByMain: (usePageType: Id) => contextOf(ask('GET /hoverNavMobile/:usePageType', { usePageType })),
    getBottomNav: () => contextOf(ask('GET /hoverNavMobile/bottomNav')),
    get: (storeId: Id, usePageType: Id) =>
      contextOf(ask('GET /hoverNavMobile/:storeId/:usePageType', { storeId, usePageType })),
  },
  expressCompanyController: {
    findOne: (expressCompanyId: Id) => contextOf(ask('GET /expressCompany/:expressCompanyId', { expressCompanyId })),
  },
  expressCompanyListController: {
    allExpressCompanyList: () => contextOf(ask('GET /boss/expressCompany')),
    findCheckedExpressCompanies: (storeId: Id) => contextOf(ask('GET /store/expressCompany/:storeId', { storeId })),
  },
  uploadResourceController: {
    uploadFile: (cateId: Id, resourceType: Id, more?: object) =>
      contextOf(ask('POST /common/uploadResource', { body: { cateId, resourceType, ...more } })),
  },
  uploadImageController: {
    uploadFile: (cateId: Id, more?: object) =>
      contextOf(ask('POST /common/uploadImage', { body: { cateId, ...more } })),
  },
  wechatLoginController: {
    weChatQuickLogin: (request: BodyOf<'POST /third/login/wechat/auth'>) =>
      contextOf(ask('POST /third/login/wechat/auth', { body: request })),
    weChatBind: (request: BodyOf<'POST /third/login/wechat/auth/bind'>) =>
      contextOf(ask('POST /third/login/wechat/auth/bind', { body: request })),
    weChatBindUc: (request: BodyOf<'POST /third/login/wechat/bind'>) =>
      contextOf(ask('POST /third/login/wechat/bind', { body: request })),
    getDepositUerInfo: (request?: object) => contextOf(ask('POST /third/login/wechat/deposit/auth', { body: request })),
    getWeappLoinInfo: (customerId: Id) =>
      contextOf(ask('GET /third/login/wechat/logininfo/:customerId', { customerId })),
    getWechatLoginSetDetail: (channel: Id) =>
      contextOf(ask('GET /third/login/wechat/set/detail/:channel', { channel })),
    getWechatServerStatus: (channel: Id) => contextOf(ask('GET /third/login/wechat/status/:channel', { channel })),
    getWeappOpenId: (code: string) => contextOf(ask('GET /third/login/wechat/weapp/getSessionKey/:code', { code })),
  },
  wechatShareController: {
    getSign: (request?: object) => contextOf(ask('POST /third/share/weChat/getSign', { body: request })),
  },
  thirdLoginBindController: {
    sendCode: (id: Id, phone: string) => contextOf(ask('GET /third/login/bind/sendCode/:phone/:id', { phone, id })),
    queryLinkedAccountFlags: () => contextOf(ask('GET /third/login/linked-account-flags')),
    removeBind_: (loginType: Id) => contextOf(ask('DELETE /third/login/remove/bind/:loginType', { loginType })),
  },
};
