import type { AppUpgrade } from '../../core/types';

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
  registerContent?: string;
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
  /** What it leads to, as JSON. */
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
  /** What it leads to. */
  link?: string;
  iconPath?: string;
  selectedIconPath?: string;
}
export interface HoverNavMobileResponse {
  hoverNavMobileVO?: { navItems?: NavItem[] };
}
export interface BottomNavMobileResponse {
  bottomNavMobileVO?: { bottomNavBackgroundColor?: string; bottomNavItems?: NavItem[] };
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
