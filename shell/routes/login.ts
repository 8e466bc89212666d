import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    Login: object;
    Register: object;
    RegisterAgreement: object;
    PrivacyPolicy: object;
    InviteCode: object;
    /** Links a phone number to a WeChat account. */
    WechatLogin: { id: string };
    /** The account information of a user who is not logged in yet. */
    ImproveInformation: { customerId: string };
    ImproveResult: object;
    /** `ImproveInformation` for an enterprise whose information is under review or was refused. */
    ImproveIepInfo: { customerId: string };
    CompanyInfo: object;
    LinkedAccount: object;
  }
}

export const loginRoutes = {
  Login: () => import('~/apps/login'),
  Register: () => import('~/apps/register'),
  RegisterAgreement: () => import('~/apps/register-agreement'),
  PrivacyPolicy: () => import('~/apps/privacy-policy'),
  InviteCode: () => import('~/apps/invite-code'),
  WechatLogin: () => import('~/apps/wechat-login'),
  ImproveInformation: () => import('~/apps/improve-information'),
  ImproveResult: () => import('~/apps/improve-result'),
  ImproveIepInfo: () => import('~/apps/improve-iep-info'),
  CompanyInfo: () => import('~/apps/company-info'),
  LinkedAccount: () => import('~/apps/linked-account'),
} satisfies RouteTable;
