import type { AppUpgrade } from '~/core/types';
import type { LoginRecord } from './account';
import type { LinkedAccountFlagsQueryResponse } from './customers';
import { extra, list, record, value } from './request';

export type AppUpgradeGetResponse = AppUpgrade;

export interface AppShareSettingGetResponse {
  enabled?: boolean | number;
  title?: string;
  desc?: string;
  icon?: string;
  shareImg?: string;
  downloadImg?: string;
  downloadUrl?: string;
  androidUrl?: string;
  iosUrl?: string;
}

/** A setting of the mall. */
export interface ConfigVO {
  id?: number;
  configKey?: string;
  configName?: string;
  configType?: string;
  context?: string;
  status?: number;
  remark?: string;
  delFlag?: number;
  createTime?: string;
  updateTime?: string;
}

export interface GoodsColumnShowResponse {
  /** Columns of goods by `configType`; those with `status` 1 are shown. */
  goodsColumnShowVOList?: Pick<ConfigVO, 'configType' | 'status'>[];
}

export interface BaseConfigRopResponse {
  copyright?: string;
  bossContactPhone?: string;
  onlineFlag?: boolean;
  /** The address of the mall's mobile web site. */
  mobileWebsite?: string;
  /** The registration agreement, as HTML. */
  registerContent?: string;
  /** The terms for closing an account, as HTML. */
  cancellationContent?: string;
  /** JSON of a list of pictures, each with its `url`; so is `pcMainBanner`. */
  pcLogo?: string;
  pcBanner?: string;
  pcMainBanner?: string;
}

export interface ChatRequest {
  customerId?: string;
  customerName?: string;
}

/** A pop-up advertisement of a page. */
export interface PopupAdministrationVO {
  popupId: string | number;
  /** 1: active. */
  popupStatus?: number;
  launchFrequency?: string;
  popupUrl?: string;
  /** The pop-up's link, as JSON. */
  jumpPage?: string | null;
}
export interface PopupsRequest {
  applicationPageName: string;
}
export interface PopupsResponse {
  popupAdministrationVOS?: PopupAdministrationVO[];
}

export interface NavItem {
  title?: string;
  /** The address that it opens. */
  link?: string;
  iconPath?: string;
  selectedIconPath?: string;
}
/** A shortcut on a screen, as the operator has set it up. */
export interface HoverNavItem {
  imgSrc?: string;
  title?: string;
  /** A link record in JSON, in which flags may be written "True" and "False"; empty leads nowhere. */
  linkInfoPage?: string;
}
export interface HoverNavMobileResponse {
  hoverNavMobileVO?: { navItems?: HoverNavItem[] };
}
export interface BottomNavMobileResponse {
  bottomNavMobileVO?: { bottomNavBackgroundColor?: string; bottomNavItems?: (NavItem & { link: string })[] };
}

export interface ExpressCompanyVO {
  expressCompanyId?: number;
  expressName?: string;
  expressCode?: string;
}
export interface ExpressCompanyRopResponse {
  expressCompanyList?: ExpressCompanyVO[];
  checkedExpressCompanyList?: ExpressCompanyVO[];
}

/** WeChat's answer when a user agrees. */
export interface WeChatCode {
  code: string;
  appId?: string;
}
/** A WeChat user whom the mall knows is logged in. A new one must bind a phone number first. */
export interface WeChatLogin {
  loginFlag?: boolean;
  login?: LoginRecord;
  info?: { id: string };
}
export interface WeChatBinding {
  id: string;
  phone: string;
  verifyCode: string;
  inviteCode: string;
  channel: 'APP';
}

/** Another company's mini program. */
export interface ExternalPageResponse {
  appExternalConfigVO?: { originalId: string };
  appExternalLinkVO?: { pageLink: string };
}

export interface ThemeColorResponse {
  /** The colours as JSON. */
  config?: { context?: string };
}
/** The mall's rules for visitors. */
export interface VisitorRuleResponse {
  /** Visitors must log in. */
  audit?: boolean;
  /** One-click login is offered. */
  oneLogin?: boolean;
}

/** A paid service that the platform adds to a mall. */
export interface AddedService {
  serviceName: string;
  serviceStatus: boolean;
}

export const systemRequests = {
  'GET /app/external/link/:pageId': record<ExternalPageResponse>(),
  'GET /theme-color/get': record<ThemeColorResponse>(),
  /** The address in a list, as JSON: the operator's upload gives it so. */
  'GET /system/loadingUrl': record<{ loadingUrl?: string }>(),
  'GET /recommend/config': extra(value()),
  'POST /userSetting/isVisitWithLogin': record<VisitorRuleResponse>('reads'),
  'GET /vas/setting/list': extra(record<{ services?: AddedService[] }>()),
  'POST /common/uploadResource?resourceType': list<string, FormData>(),
  /** The speech service's token. */
  'POST /alibaba/api/getToken': record<{ token?: string }>('reads'),
  'POST /system/aliyun/detail': value<string, ChatRequest>('reads'),
  'GET /system/baseConfig': record<BaseConfigRopResponse>(),
  'GET /system/businessConfig': value(),
  'GET /system/queryServerTime': extra(value<number>()),
  'GET /mobile/config/audit/goods-column-show': extra(record<GoodsColumnShowResponse>()),
  'GET /mobile/config/audit/list': list<ConfigVO>(),
  'GET /mobile/config/audit/list-goods-configs': list<ConfigVO>(),
  'GET /mobile/config/busyImage': value<string>(),
  /** The page about the mall, as HTML. */
  'GET /mobile-setting/get-about-us': value<string>(),
  'GET /mobile-setting/get-app-share-setting': record<AppShareSettingGetResponse>(),
  'GET /mobile-setting/get-app-upgrade-setting': record<AppUpgradeGetResponse>(),
  'POST /popup_administration/page_management_popup_administration': record<PopupsResponse, PopupsRequest>('reads'),
  'GET /hoverNavMobile/:usePageType': extra(record<HoverNavMobileResponse>()),
  'GET /hoverNavMobile/bottomNav': record<BottomNavMobileResponse>(),
  'GET /hoverNavMobile/:storeId/:usePageType': record<HoverNavMobileResponse>(),
  'GET /expressCompany/:expressCompanyId': record<ExpressCompanyVO>(),
  'GET /boss/expressCompany': list<ExpressCompanyVO>(),
  'GET /store/expressCompany/:storeId': record<ExpressCompanyRopResponse>(),
  'POST /common/uploadResource': value<unknown, object>(),
  'POST /common/uploadImage': value<unknown, object>(),
  'POST /third/login/wechat/auth': record<WeChatLogin, WeChatCode & { channel: 'app' }>(),
  'POST /third/login/wechat/auth/bind': record<LoginRecord, WeChatBinding>(),
  'POST /third/login/wechat/bind': value<unknown, WeChatCode & { type: 'app' }>(),
  'POST /third/login/wechat/deposit/auth': value<unknown, object>(),
  'GET /third/login/wechat/logininfo/:customerId': value(),
  'GET /third/login/wechat/set/detail/:channel': value(),
  'GET /third/login/wechat/status/:channel': value<boolean>(),
  'GET /third/login/wechat/weapp/getSessionKey/:code': value(),
  'POST /third/share/weChat/getSign': value<unknown, object>('reads'),
  /** Sends an SMS code, and says whether the number is new to the mall. */
  'GET /third/login/bind/sendCode/:phone/:id': record<{ isRegister: boolean }>('changes'),
  'GET /third/login/linked-account-flags': record<LinkedAccountFlagsQueryResponse>(),
  'DELETE /third/login/remove/bind/:loginType': value(),
};
