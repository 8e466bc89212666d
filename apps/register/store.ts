import { Map as ImmutableMap } from 'immutable';
import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { CompanyActor, type CompanyState } from '../../tykit/biz/account/companyActor';
import { askDetails, keepAccountToken, showReview } from '../../tykit/biz/account/incomplete';
import { LOCKED, logInWith, testCredentials } from '../../tykit/biz/account/logIn';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/biz/account/mergePurchase';
import type { EnterpriseInfo, LoginRecord, PersonDetail } from '../../tykit/biz/account/records';
import { registerInfo } from '../../tykit/biz/account/registerInfo';
import { testPersonDetail, testPersonInvite, testRegisterPass } from '../../tykit/biz/account/rules';
import { sendCode } from '../../tykit/biz/account/sendCode';
import { showRegisterModel } from '../../tykit/biz/account/showRegisterModel';
import { keepLogin } from '../../tykit/biz/account/steps';
import { submitEnterprise } from '../../tykit/biz/account/submitEnterprise';
import { wxLogin } from '../../tykit/biz/share/wxAuth';
import { VAS } from '../../tykit/biz/statistics/services';
import { TYkit } from '../../tykit/biz/TYkit';
import { RegisterFormActor, type RegisterState } from './actors';

type State = RegisterState & CompanyState;

const APPROVED = 2;

/** A registration form must not be what a customer finds after a login. */
const openHome = () => msg.emit('router: goToNext', { routeName: 'Main' });

export class RegisterStore extends Store<State> {
  override bindActor() {
    return [new RegisterFormActor(), new CompanyActor()];
  }
  get #form(): State {
    return this.state().toObject() as State;
  }
  setFields = (values: Partial<RegisterState>): void => this.dispatch('register:set', values);

  init = async (): Promise<void> => {
    await Promise.all([this.#loadFace(), this.#loadLimits()]);
  };

  async #loadFace(): Promise<void> {
    const [config, wechat, iepFlag] = await Promise.all([
      answerOf(loginModalWebapi.fetchBaseConfig()),
      answerOf(loginModalWebapi.fetchWxLoginStatus()),
      VAS.checkIepAuth(),
    ]);
    if (succeeded(wechat)) this.setFields({ wxFlag: wechat.context });
    if (!succeeded(config)) return tip(config.message);
    this.setFields({ registerContent: config.context.registerContent ?? '', iepFlag });
    const { iepInfo }: { iepInfo: { enterpriseCustomerRegisterContent?: string } } = await VAS.fetchIepInfo();
    const agreement = iepInfo.enterpriseCustomerRegisterContent;
    if (agreement) this.setFields({ registerEnterpriseContent: agreement });
  }

  /** The mall has said whether it takes invite codes, so the form asks for one where it does. */
  #knowsLimits = false;
  async #loadLimits(): Promise<void> {
    const limits = await answerOf(loginModalWebapi.getRegisterLimitType());
    if (!succeeded(limits)) return;
    this.#knowsLimits = true;
    this.dispatch('set:registerLimitType', limits.context);
  }
  async #takesInvites(): Promise<boolean> {
    const limits = await answerOf(loginModalWebapi.getRegisterLimitType());
    return succeeded(limits) && limits.context.openFlag === 1;
  }

  // A locked account says nothing about another number.
  setAccount = (registerAccount: string): void =>
    this.setFields({ registerAccount, buttonstate: false, buttonvalue: '' });
  toggleShowAgreement = (): void => this.setFields({ showAgreement: !this.#form.showAgreement });
  toggleShowEnterpriseAgreement = (): void =>
    this.setFields({ showEnterpriseAgreement: !this.#form.showEnterpriseAgreement });
  toggleEnterprise = (): void => this.setFields({ showEnterprise: !this.#form.showEnterprise });
  changeCustomerDetail = (values: PersonDetail): void => this.dispatch('change:customerDetail', values);
  setEnterpriseFieldValue = (change: { field: keyof EnterpriseInfo; value: string | number }): void =>
    this.dispatch('field:setEnterpriseFieldValue', change);

  sendCode = (phone: string): Promise<void> => sendCode(phone, false);

  /** What every road to a login ends with. */
  #enter(record: LoginRecord): void {
    keepLogin(record);
    void mergePurchase();
    openHome();
  }

  doRegister = async (): Promise<void> => {
    const { registerAccount, registerCode, registerPass, inviteCode, ...limits } = this.#form;
    const isFit =
      testRegisterPass(registerPass) &&
      TYkit.testTel(registerAccount) &&
      TYkit.testVerificationCode(registerCode) &&
      testPersonInvite(inviteCode, limits);
    if (!isFit) return;
    if (!this.#knowsLimits && (await this.#takesInvites())) {
      // This form had no place for a code: the next step asks for it, and registers.
      registerInfo.keep({
        customerAccount: registerAccount,
        customerPassword: registerPass,
        verifyCode: registerCode,
      });
      return msg.emit('router: goToNext', { routeName: 'InviteCode' });
    }
    const answer = await answerOf(loginModalWebapi.register(registerAccount, registerCode, registerPass, inviteCode));
    if (!succeeded(answer)) return tip(answer.message);
    TYkit.logout();
    await storage.remove(cache.PENDING_AND_REFUSED);
    if (!answer.context.isLoginFlag) return askDetails(answer.context);
    tip('登录成功');
    this.#enter(answer.context);
    void showRegisterModel(answer.context.couponResponse, true);
  };

  /** Somebody finds out that the number has an account already: what is typed logs in too. */
  doLogin = async (): Promise<void> => {
    const { registerAccount: account, registerPass: password } = this.#form;
    const credentials = { isALogin: true, account, password, verificationCode: '' };
    if (!testCredentials(credentials)) return;
    const answer = await answerOf(logInWith(credentials));
    if (succeeded(answer)) {
      await this.switchLogin(answer.context);
      return msg.emit('purchase:refresh');
    }
    if (answer.code === LOCKED) this.setFields({ buttonstate: true, buttonvalue: answer.message });
    tip(answer.message);
  };

  wxLogin = async (): Promise<void> => {
    const { code, appId } = await wxLogin();
    const answer = await answerOf(loginModalWebapi.wechatAuth({ code, appId }));
    if (!succeeded(answer)) return tip(answer.message);
    const { loginFlag, login, info } = answer.context;
    if (loginFlag && login) return this.switchLogin(login);
    msg.emit('router: goToNext', { routeName: 'WechatLogin', id: info?.id ?? '' });
  };

  switchLogin = async (record: LoginRecord): Promise<void> => {
    if (record.logOutStatus === 1) {
      keepLogin(record);
      return msg.emit('router: goToNext', { routeName: 'CancellationSuccess' });
    }
    // Nobody goes on with a registration that another account has begun.
    registerInfo.drop();
    if (record.customerDetail && Number(record.enterpriseCheckState)) return this.switchEnterpriseLogin(record);
    await this.switchCommonLogin(record);
  };

  switchCommonLogin = async (record: LoginRecord): Promise<void> => {
    const { checkState, isLoginFlag, customerId, customerDetail } = record;
    if (checkState === 1) return this.#enterApproved(record);
    if (checkState !== 0 || isLoginFlag || customerDetail?.customerName) return showReview(record);
    TYkit.logout();
    keepAccountToken(record);
    // What was typed for another account stays with it.
    if (this.#form.customerDetail.get('customerId') !== customerId)
      this.setFields({ customerDetail: ImmutableMap({ customerId }), areaInfo: '' });
    this.setFields({ showImproveInfo: true });
  };

  switchEnterpriseLogin = (record: LoginRecord): void => {
    if (record.enterpriseCheckState === APPROVED) return this.#enterApproved(record);
    keepAccountToken(record);
    this.transaction(() => {
      this.changeCustomerDetail({ customerId: record.customerId });
      this.dispatch('enterprise:record', record);
      this.setFields({ showEnterprise: true, showImproveInfo: false, showEnterpriseMoreInfo: true });
    });
  };

  #enterApproved(record: LoginRecord): void {
    tip('登录成功');
    this.#enter(record);
  }

  doPerfect = async (): Promise<void> => {
    const detail = this.#form.customerDetail.toObject() as PersonDetail;
    if (!testPersonDetail(detail)) return;
    const answer = await answerOf(loginModalWebapi.doPerfect(detail));
    if (!succeeded(answer)) return tip(answer.message);
    const { isLoginFlag = false, couponResponse } = answer.context;
    void storage.remove(cache.PENDING_AND_REFUSED);
    tip(isLoginFlag ? '登录成功!' : '提交成功，将会尽快给您审核！');
    if (isLoginFlag) this.#enter(answer.context);
    else msg.emit('router: back');
    void showRegisterModel(couponResponse, isLoginFlag);
  };

  /** An enterprise's first step makes its account. */
  doEnterpriseRegister = async (): Promise<void> => {
    this.dispatch('enterprise:clear');
    const { registerAccount: customerAccount, registerPass: customerPassword, registerCode: verifyCode } = this.#form;
    const isFit =
      TYkit.testTel(customerAccount) && TYkit.testPass(customerPassword) && TYkit.testVerificationCode(verifyCode);
    if (!isFit) return;
    const info = { customerAccount, customerPassword, verifyCode, inviteeId: '', shareUserId: '', fromPage: 1 };
    const answer = await answerOf(
      loginModalWebapi.doRegisterEnterprise({ firstRegisterFlag: true, ...registerInfo.registrant(info) }),
    );
    if (!succeeded(answer)) return tip(answer.message);
    registerInfo.keep(info);
    keepAccountToken(answer.context);
    this.changeCustomerDetail({ customerId: answer.context.customerId });
    // The company part has a place for an invite code.
    if (!this.#knowsLimits) await this.#loadLimits();
    this.setFields({ showEnterpriseMoreInfo: true });
  };

  /** The second step tells about the company. */
  doEnterpriseSubmit = async (): Promise<void> => {
    const { customerDetail, enterpriseInfoVO, registerLimitType, openFlag } = this.#form;
    const info = enterpriseInfoVO.toObject() as EnterpriseInfo;
    const limits = { registerLimitType, openFlag };
    if (await submitEnterprise(customerDetail.get('customerId') ?? '', info, limits)) openHome();
  };

  toggleBackLogin = (): void => {
    registerInfo.drop();
    this.transaction(() => {
      this.dispatch('modal:clear:register');
      this.dispatch('enterprise:clear');
    });
  };
}
