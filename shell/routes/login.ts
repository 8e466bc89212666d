import { type RouteTable, soon } from '../navigation/table';

declare module '../../core/routes' {
  interface RouteParams {
    Login: object;
    Register: object;
    RegisterAgreement: object;
    PrivacyPolicy: object;
    InviteCode: object;
    /** Ties a phone number to a WeChat identity. */
    WechatLogin: { id: string };
    /** The account information of somebody who is not logged in yet. */
    ImproveInformation: { customerId: string };
    ImproveResult: object;
    /** The same for an enterprise whose information is under review or was refused. */
    ImproveIepInfo: { customerId: string };
    CompanyInfo: object;
    LinkedAccount: object;
  }
}

export const loginRoutes = {
  Login: () => import('../../apps/login'),
  Register: soon,
  RegisterAgreement: soon,
  PrivacyPolicy: soon,
  InviteCode: soon,
  WechatLogin: soon,
  ImproveInformation: soon,
  ImproveResult: soon,
  ImproveIepInfo: soon,
  CompanyInfo: soon,
  LinkedAccount: soon,
} satisfies RouteTable;
