import { hosts } from '../platform/hosts';

const { server } = hosts;
const siteLink = process.env.EXPO_PUBLIC_UNIVERSAL_LINK || hosts.pages;
/** The one page that shows both agreements, unless the build names others. */
const agreements = `${siteLink}/mobile/pages/package-A/login/vip-agreement/index?type=2`;

/** The settings of this build. Values that belong to a deployment come from `EXPO_PUBLIC_…` variables at build time. */
export const config = {
  SUCCESS_CODE: 'K000000',
  BFF_HOST: server,
  /** Seconds. */
  HTTP_TIME_OUT: Number(process.env.EXPO_PUBLIC_HTTP_TIME_OUT || 20),
  PV_UV_HOST: process.env.EXPO_PUBLIC_PV_UV_HOST || server,
  VEXO_HOST: process.env.EXPO_PUBLIC_VEXO_HOST || hosts.pages,
  RENDER_HOST: process.env.EXPO_PUBLIC_RENDER_HOST || hosts.pages,
  IMAGE_SERVER: process.env.EXPO_PUBLIC_IMAGE_SERVER || server,
  /** A file whose address contains one of these texts opens only through a link that the server issues. */
  PRIVATE_STORES: (process.env.EXPO_PUBLIC_PRIVATE_STORES || 'runo-prod-pic-private,new-test').split(','),
  /** Pages of the mall's mobile web site: agreements, customer service. */
  UNIVERSAL_LINK: siteLink,
  USER_AGREEMENT_PAGE: process.env.EXPO_PUBLIC_USER_AGREEMENT_PAGE || agreements,
  PRIVACY_POLICY_PAGE: process.env.EXPO_PUBLIC_PRIVACY_POLICY_PAGE || agreements,
  WX_APP_ID: process.env.EXPO_PUBLIC_WX_APP_ID || '',
  /** Where an iPhone gets WeChat. */
  WX_APP_STORE: process.env.EXPO_PUBLIC_WX_APP_STORE || 'https://apps.apple.com/cn/app/id414478124',
  /** Where an iPhone gets mobile QQ. */
  QQ_APP_STORE: process.env.EXPO_PUBLIC_QQ_APP_STORE || 'https://apps.apple.com/cn/app/id444934666',
  MINI: {
    ORIGINAL_ID: process.env.EXPO_PUBLIC_MINI_ORIGINAL_ID || '',
    PATH: process.env.EXPO_PUBLIC_MINI_PATH || '',
    TYPE: Number(process.env.EXPO_PUBLIC_MINI_TYPE || 0),
  },
  /** Other companies' mini programs inside the app. `SERVER` hosts them; `REPLACEMENT` opens instead of `REPLACED`. */
  FINCLIP: {
    SERVER: process.env.EXPO_PUBLIC_FINCLIP_SERVER || '',
    REPLACED: process.env.EXPO_PUBLIC_FINCLIP_REPLACED || '',
    REPLACEMENT: process.env.EXPO_PUBLIC_FINCLIP_REPLACEMENT || '',
  },
  /** The hours that the mall's clock is ahead of UTC: its times come without a zone. Summer time is not provided for. */
  UTC_OFFSET: Number(process.env.EXPO_PUBLIC_UTC_OFFSET || 8),
  UNIONPAY_MODE: process.env.EXPO_PUBLIC_UNIONPAY_MODE || '01',
  APP_NAME: process.env.EXPO_PUBLIC_APP_NAME || '福利商城',
  CURRENT_VERSION: process.env.EXPO_PUBLIC_CURRENT_VERSION || '1.0.0',
  /** The merchants' telephone line, shown in the customer-service panel. Buyers must not dial an invented one. */
  MERCHANT_HOTLINE: process.env.EXPO_PUBLIC_MERCHANT_HOTLINE || (__DEV__ ? '400-800-1234' : ''),
  /** Must equal the salt on the server. */
  PASSWORD_SALT: process.env.EXPO_PUBLIC_PASSWORD_SALT || 'mall',
  /** Where the outside source JD keeps its pictures. */
  JD_IMAGE_HOST: process.env.EXPO_PUBLIC_JD_IMAGE_HOST || '360buyimg.com',
  ICP_LICENCE: process.env.EXPO_PUBLIC_ICP_LICENCE || 'ICP备案信息见商城官网',
  COPYRIGHT: process.env.EXPO_PUBLIC_COPYRIGHT || '© 福利商城 版权所有',
  blended: process.env.EXPO_PUBLIC_BLENDED === 'true',
  OWNER: '',
  START_YEAR: '',
  LAST_YEAR: '',
};
