import { Fetch } from '../../../core/request/fetch';
import { path } from '../../../core/request/path';
import { session } from '../../../core/session';
import { passwordDigest } from './passwordDigest';
import type { LoginPageConfig, LoginRecord, PersonDetail, RegisterLimitSetting, WeChatLogin } from './records';

const post = <T>(address: string, record?: object) =>
  Fetch<T>(address, { method: 'POST', body: record && JSON.stringify(record) });

const register =
  (address: string) => (customerAccount: string, verifyCode: string, password: string, inviteCode: string) =>
    post<LoginRecord>(address, {
      customerAccount,
      customerPassword: passwordDigest(password),
      verifyCode,
      inviteCode,
    });

/** The requests with which somebody logs in or gets an account. */
export const loginModalWebapi = {
  /** Both values come encoded. */
  login: (customerAccount: string, customerPassword: string) =>
    post<LoginRecord>('/login', { customerAccount, customerPassword }),
  loginWithVerificationCode: (customerAccount: string, verificationCode: string) =>
    post<LoginRecord>('/login/verification', { customerAccount, verificationCode }),
  /** An SMS code, for logging in or for registering. */
  sendCode: (phone: string, isLogin: boolean) =>
    post(isLogin ? path`/login/verification/${phone}` : path`/checkSmsByRegister/web/modal/${phone}`),
  /** The same for enterprises, who prove with a picture code that they are no machine. */
  sendEnterpriseRegisterCode: (customerAccount: string, uuid: string, patchca: string) =>
    post('/checkSmsByRegister', { customerAccount, patchca, uuid }),

  fetchBaseConfig: () => Fetch<LoginPageConfig>('/system/baseConfig'),
  fetchWxLoginStatus: () => Fetch<boolean>('/third/login/wechat/status/APP'),
  fetchPrivacyPolicyConfig: () => Fetch<{ privacyPolicy?: string }>('/privacypolicy/queryPrivacyPolicy/0'),

  getAuthAppId: () => Fetch('/third/login/wechat/set/detail/APP'),
  /** The record that is handed in gets its `channel` too. */
  wechatAuth: (params: { code: string; appId?: string; channel?: string }) =>
    post<WeChatLogin>('/third/login/wechat/auth', Object.assign(params, { channel: 'app' })),
  wechatOpenId: (code: string) => Fetch<string>(path`/pay/getWxOpenId/${code}`),
  wxAppId: () => Fetch('/pay/getWxConfig'),

  /** Asks as the customer who is logged in, never as an account that waits for its approval. */
  isLogin: () =>
    Fetch<string>('/login', {
      headers: {
        Accept: 'application/json',
        'Content-Type': 'application/json',
        Authorization: `Bearer${session.token && ` ${session.token}`}`,
      },
    }),

  register: register('/register'),
  registerModal: register('/register/modal'),
  checkRegister: (customerAccount: string, verifyCode: string, fromPage: number) =>
    post('/register/check', { customerAccount, verifyCode, fromPage }),
  doPerfect: (record: PersonDetail = {}) => post<LoginRecord>('/perfect', record),
  doRegisterEnterprise: (record: object = {}) => post<LoginRecord>('/registerEnterprise', record),
  prefectEnterpriseInfo: (record: object = {}) => post<LoginRecord>('/prefectEnterpriseInfo', record),
  getRegisterLimitType: () => post<RegisterLimitSetting>('/getRegisterLimitType'),

  /** The server expects the token's name so. `platform`: 0 iOS, 1 Android. */
  addToken: (record: { devlceToken: string; platform: number }) => post('/umengConfig/addToken', record),
  /** Logs in with the number of the device's SIM card, which the carrier tells the server for this code. */
  aliLogin: (accessCode: string) => post<LoginRecord>('/alioneClickLogin/getMobile', { accessCode }),
};
