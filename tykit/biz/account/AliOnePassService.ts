import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { onePass } from '~/platform/onePass';

/** The looks of the carrier's login page. Its pictures are part of the native app. */
const page = {
  statusBarHidden: true,
  navColor: '#FF1F1F',
  navTextColor: '#FFFFFF',
  navReturnImgPath: 'login_back',
  navText: '登录',
  navTextSize: 18,
  logoImgPath: 'app_logo',
  logoWidth: 80,
  logoHeight: 80,
  logBtnBackgroundPaths: ['login_btn', 'login_btn', 'login_btn'],
  logBtnBackgroundPath: 'login_btn',
  sloganTextSize: 12,
  logBtnText: '本机号码一键登录',
  logBtnTextColor: '#FFFFFF',
  logBtnTextSize: 18,
  switchAccText: '使用验证码登录',
  switchAccTextSize: 15,
  switchAccTextColor: '#999999',
  appPrivacyBaseColor: '#999999',
  appPrivacyColor: '#FF1F1F',
  checkboxHidden: true,
  vendorPrivacyPrefix: '《',
  vendorPrivacySuffix: '》',
  appPrivacyOneName: '《用户协议》',
  appPrivacyOneUrl: config.USER_AGREEMENT_PAGE,
  appPrivacyTwoName: '《隐私政策》',
  appPrivacyTwoUrl: config.PRIVACY_POLICY_PAGE,
};

const UNAVAILABLE: ApiResponse<never> = { code: 'onePass:unavailable', message: '一键登录暂不可用，请使用验证码登录' };
/** The user has chosen another way to log in. */
const DECLINED: ApiResponse<never> = { code: 'onePass:declined', isTold: true };

async function logIn(): Promise<ApiResponse<LoginRecord>> {
  if (!AliOnePassService.initSuccess) return UNAVAILABLE;
  const accessCode = await onePass.authorize(page).catch(() => undefined);
  if (accessCode === undefined) return UNAVAILABLE;
  return accessCode ? ask('POST /alioneClickLogin/getMobile', { body: { accessCode } }) : DECLINED;
}

interface Handlers {
  /** Has to complete the login with this record: none of its steps is done yet. */
  onSuccess(record: LoginRecord): unknown;
  onBeforeSuccess?(): void;
  onFailed?(answer: ApiResponse<unknown>): void;
}

/** Logs in with the number of the device's own SIM card, where the build has the carrier's SDK. */
export const AliOnePassService = {
  /** Whether one-click login can be offered. */
  initSuccess: false,

  /** Must only be called after the user has agreed to the privacy policy. */
  async init(): Promise<void> {
    const isReady = await onePass.prepare();
    if (isReady === this.initSuccess) return;
    this.initSuccess = isReady;
    msg.emit('initSuccessChange');
  },

  async startOnePass({ onSuccess, onBeforeSuccess, onFailed }: Handlers): Promise<void> {
    const answer = await logIn();
    if (!succeeded(answer)) {
      tipFailure(answer);
      onFailed?.(answer);
      return;
    }
    onBeforeSuccess?.();
    await onSuccess(answer.context);
  },
};
