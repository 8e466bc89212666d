import { hosts } from '../platform/hosts';

/** What this build is made for. Values that belong to a deployment come from `EXPO_PUBLIC_…` variables at build time. */
export const config = {
  SUCCESS_CODE: 'K000000',
  BFF_HOST: process.env.EXPO_PUBLIC_BFF_HOST || hosts.server,
  /** Seconds. */
  HTTP_TIME_OUT: Number(process.env.EXPO_PUBLIC_HTTP_TIME_OUT || 20),
  PV_UV_HOST: process.env.EXPO_PUBLIC_PV_UV_HOST || hosts.server,
  VEXO_HOST: process.env.EXPO_PUBLIC_VEXO_HOST || hosts.pages,
  RENDER_HOST: process.env.EXPO_PUBLIC_RENDER_HOST || hosts.pages,
  IMAGE_SERVER: process.env.EXPO_PUBLIC_IMAGE_SERVER || hosts.server,
  /** Pages of the mall's mobile web site: agreements, customer service. */
  UNIVERSAL_LINK: process.env.EXPO_PUBLIC_UNIVERSAL_LINK || hosts.pages,
  WX_APP_ID: process.env.EXPO_PUBLIC_WX_APP_ID || '',
  MINI: {
    ORIGINAL_ID: process.env.EXPO_PUBLIC_MINI_ORIGINAL_ID || '',
    PATH: process.env.EXPO_PUBLIC_MINI_PATH || '',
    TYPE: Number(process.env.EXPO_PUBLIC_MINI_TYPE || 0),
  },
  UNIONPAY_MODE: process.env.EXPO_PUBLIC_UNIONPAY_MODE || '01',
  APP_NAME: process.env.EXPO_PUBLIC_APP_NAME || '福利商城',
  CURRENT_VERSION: process.env.EXPO_PUBLIC_CURRENT_VERSION || '1.0.0',
  /** The merchants' telephone line, shown in the customer-service panel. */
  MERCHANT_HOTLINE: process.env.EXPO_PUBLIC_MERCHANT_HOTLINE || '400-800-1234',
  blended: process.env.EXPO_PUBLIC_BLENDED === 'true',
  OWNER: '',
  START_YEAR: '',
  LAST_YEAR: '',
};
