import { ask } from '~/api/ask';
import type { EnterpriseInfo, LoginRecord, PersonDetail } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { backToLogin } from '~/tykit/biz/account/backToLogin';
import { APPROVED, companyIn, noCompany, withTyped } from '~/tykit/biz/account/company';
import { completePerson } from '~/tykit/biz/account/completePerson';
import { goOn } from '~/tykit/biz/account/goOn';
import { askDetails, beginCompletion, showReview } from '~/tykit/biz/account/incomplete';
import { fetchLimits } from '~/tykit/biz/account/limits';
import { LOCKED, logInWith, logInWithWeChat, testCredentials } from '~/tykit/biz/account/logIn';
import { registerInfo } from '~/tykit/biz/account/registerInfo';
import { testPersonDetail, testPersonInvite, testRegisterPass } from '~/tykit/biz/account/rules';
import { sendCode } from '~/tykit/biz/account/sendCode';
import { showRegisterModel } from '~/tykit/biz/account/showRegisterModel';
import { keepLogin } from '~/tykit/biz/account/steps';
import { submitEnterprise } from '~/tykit/biz/account/submitEnterprise';
import { typedPhone } from '~/tykit/biz/account/typedPhone';
import { VAS } from '~/tykit/biz/statistics/services';
import { TYkit } from '~/tykit/biz/TYkit';
import { firstForm, RegisterActor, type RegisterState } from './state';

/** This form sends every field. Those without an entry go as empty texts. */
const NOTHING_TOLD: PersonDetail = {
  customerId: '',
  customerName: '',
  provinceId: '',
  cityId: '',
  areaId: '',
  streetId: '',
  customerAddress: '',
  contactName: '',
  contactPhone: '',
};

export class RegisterStore extends Store<RegisterState> {
  override bindActor() {
    return [new RegisterActor()];
  }
  get #form(): RegisterState {
    return this.state().toObject();
  }

  init = async (): Promise<void> => {
    this.set({ registerAccount: typedPhone.take() });
    await Promise.all([this.#loadFace(), this.#loadEnterprise(), this.#loadLimits()]);
  };

  async #loadFace(): Promise<void> {
    const [config, wechat] = await Promise.all([
      ask('GET /system/baseConfig'),
      ask('GET /third/login/wechat/status/:channel', { channel: 'APP' }),
    ]);
    if (succeeded(wechat)) this.set({ wxFlag: Boolean(wechat.context) });
    if (!succeeded(config)) return tipFailure(config);
    this.set({ registerContent: config.context.registerContent ?? '' });
  }
  async #loadEnterprise(): Promise<void> {
    this.set({ iepFlag: await VAS.checkIepAuth() });
    const { iepInfo }: { iepInfo: { enterpriseCustomerRegisterContent?: string } } = await VAS.fetchIepInfo();
    const agreement = iepInfo.enterpriseCustomerRegisterContent;
    if (agreement) this.set({ registerEnterpriseContent: agreement });
  }

  /** Whether the mall's rule for invite codes has loaded, and the form has a field for them if needed. */
  #knowsLimits = false;
  async #loadLimits(): Promise<void> {
    const limits = await fetchLimits();
    if (!limits) return;
    this.#knowsLimits = true;
    this.set(limits);
  }

  // The lock applies only to the entered number.
  setAccount = (registerAccount: string): void => this.set({ registerAccount, buttonstate: false, buttonvalue: '' });
  toggleShowAgreement = (): void => this.set({ showAgreement: !this.#form.showAgreement });
  toggleShowEnterpriseAgreement = (): void =>
    this.set({ showEnterpriseAgreement: !this.#form.showEnterpriseAgreement });
  toggleEnterprise = (): void => this.set({ showEnterprise: !this.#form.showEnterprise });
  changeCustomerDetail = (change: PersonDetail): void =>
    this.set({ customerDetail: { ...this.#form.customerDetail, ...change } });
  setEnterpriseFieldValue = (change: EnterpriseInfo): void => this.set(withTyped(this.#form, change));

  sendCode = (phone: string): Promise<void> => sendCode(phone, false);

  /** Completes a login, however it was reached. */
  #enter(record: LoginRecord): void {
    keepLogin(record);
    goOn(record);
  }

  doRegister = async (): Promise<void> => {
    const { registerAccount, registerCode, registerPass, inviteCode, ...limits } = this.#form;
    const isFit =
      testRegisterPass(registerPass) &&
      TYkit.testTel(registerAccount) &&
      TYkit.testVerificationCode(registerCode) &&
      testPersonInvite(inviteCode, limits);
    if (!isFit) return;
    const info = { customerAccount: registerAccount, customerPassword: registerPass, verifyCode: registerCode };
    if (!this.#knowsLimits && (await fetchLimits())?.openFlag === 1) {
      // This form has no field for the required code. The next step asks for it, and then sends the registration.
      registerInfo.keep(info);
      return msg.emit('router: goToNext', { routeName: 'InviteCode' });
    }
    const answer = await ask('POST /register', { body: { ...registerInfo.registrant(info), inviteCode } });
    if (!succeeded(answer)) return tipFailure(answer);
    TYkit.logout();
    await storage.remove(cache.PENDING_AND_REFUSED);
    if (!answer.context.isLoginFlag) return askDetails(answer.context);
    tip('登录成功');
    this.#enter(answer.context);
  };

  /** Logs in with the entered number and password, for users whose number already has an account. */
  doLogin = async (): Promise<void> => {
    const { registerAccount: account, registerPass: password } = this.#form;
    const credentials = { isALogin: true, account, password, verificationCode: '' };
    if (!testCredentials(credentials)) return;
    const answer = await logInWith(credentials);
    if (succeeded(answer)) {
      await this.switchLogin(answer.context);
      return msg.emit('purchase:refresh');
    }
    if (answer.code === LOCKED) this.set({ buttonstate: true, buttonvalue: answer.message ?? '' });
    tipFailure(answer);
  };

  wxLogin = async (): Promise<void> => {
    const answer = await logInWithWeChat();
    if (!succeeded(answer)) return tipFailure(answer);
    const { loginFlag, login, info } = answer.context;
    if (loginFlag && login) return this.switchLogin(login);
    msg.emit('router: goToNext', { routeName: 'WechatLogin', id: info?.id ?? '' });
  };

  switchLogin = async (record: LoginRecord): Promise<void> => {
    if (record.logOutStatus === 1) {
      keepLogin(record);
      return msg.emit('router: goToNext', { routeName: 'CancellationSuccess' });
    }
    // Drop a registration that was started for another account.
    registerInfo.drop();
    if (record.customerDetail && Number(record.enterpriseCheckState)) return this.switchEnterpriseLogin(record);
    await this.switchCommonLogin(record);
  };

  switchCommonLogin = async (record: LoginRecord): Promise<void> => {
    const { isLoginFlag, customerId, customerDetail } = record;
    const checkState = Number(record.checkState);
    if (checkState === 1) return this.#enterApproved(record);
    if (checkState !== 0 || isLoginFlag || customerDetail?.customerName) return showReview(record);
    beginCompletion(record);
    // Clear the entries for another account.
    if (this.#form.customerDetail.customerId !== customerId) this.set({ customerDetail: { customerId }, areaInfo: '' });
    this.set({ showImproveInfo: true });
  };

  switchEnterpriseLogin = (record: LoginRecord): void => {
    if (Number(record.enterpriseCheckState) === APPROVED) return this.#enterApproved(record);
    beginCompletion(record);
    this.changeCustomerDetail({ customerId: record.customerId });
    this.set({ ...companyIn(record), showEnterprise: true, showImproveInfo: false, showEnterpriseMoreInfo: true });
    if (!this.#knowsLimits) void this.#loadLimits();
  };

  #enterApproved(record: LoginRecord): void {
    tip('登录成功');
    this.#enter(record);
  }

  doPerfect = async (): Promise<void> => {
    const detail = this.#form.customerDetail;
    if (!testPersonDetail(detail)) return;
    const record = await completePerson({ ...NOTHING_TOLD, ...detail }, backToLogin);
    if (!record) return;
    const { isLoginFlag = false, couponResponse } = record;
    void storage.remove(cache.PENDING_AND_REFUSED);
    tip(isLoginFlag ? '登录成功!' : '提交成功，将会尽快给您审核！');
    if (isLoginFlag) return this.#enter(record);
    msg.emit('router: back');
    void showRegisterModel(couponResponse, false);
  };

  /** The first step for an enterprise: its account. */
  doEnterpriseRegister = async (): Promise<void> => {
    this.set(noCompany);
    const { registerAccount: customerAccount, registerPass: customerPassword, registerCode: verifyCode } = this.#form;
    const isFit =
      TYkit.testTel(customerAccount) && TYkit.testPass(customerPassword) && TYkit.testVerificationCode(verifyCode);
    if (!isFit) return;
    const info = { customerAccount, customerPassword, verifyCode, inviteeId: '', shareUserId: '', fromPage: 1 };
    const body = { firstRegisterFlag: true, ...registerInfo.registrant(info) };
    const answer = await ask('POST /registerEnterprise', { body });
    if (!succeeded(answer)) return tipFailure(answer);
    registerInfo.keep(info);
    beginCompletion(answer.context);
    this.changeCustomerDetail({ customerId: answer.context.customerId });
    // Needed for the invite code field of the company part.
    if (!this.#knowsLimits) await this.#loadLimits();
    this.set({ showEnterpriseMoreInfo: true });
  };

  /** The second step for an enterprise: its company information. */
  doEnterpriseSubmit = async (): Promise<void> => {
    const { customerDetail, enterpriseInfoVO, registerLimitType, openFlag } = this.#form;
    const limits = { registerLimitType, openFlag };
    await submitEnterprise(customerDetail.customerId ?? '', enterpriseInfoVO, limits, (record) => goOn(record));
  };

  toggleBackLogin = (): void => {
    registerInfo.drop();
    this.set(firstForm);
  };
}
