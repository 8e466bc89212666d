import { hooks } from '../../core/hooks';
import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { session } from '../../core/session';
import { noop, Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { goHome } from '../../tykit/biz/account/goHome';
import { askDetails, keepAccountToken } from '../../tykit/biz/account/incomplete';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/biz/account/mergePurchase';
import type { EnterpriseInfo, LoginRecord, PersonDetail } from '../../tykit/biz/account/records';
import { registerInfo } from '../../tykit/biz/account/registerInfo';
import {
  testBusinessLicenseUrl,
  testBusinessNatureType,
  testContact,
  testEnterpriseName,
  testName,
  testPersonInvite,
  testRegion,
  testRegisterPass,
  testSocialCreditCode,
} from '../../tykit/biz/account/rules';
import { showRegisterModel } from '../../tykit/biz/account/showRegisterModel';
import { keepLogin } from '../../tykit/biz/account/steps';
import { companyRecord } from '../../tykit/biz/account/submitEnterprise';
import { TYkit } from '../../tykit/biz/TYkit';
import { LoginActor, type LoginState } from './loginActor';
import {
  AgreementActor,
  type AgreementState,
  CustomerDetailActor,
  type CustomerDetailState,
  companyOf,
  IepFlagActor,
  RegisterActor,
  type RegisterState,
} from './registerActors';

type State = LoginState & RegisterState & CustomerDetailState & AgreementState & { iepFlag: boolean };

/** What the login modal keeps, and how people and enterprises register in it. */
export class RegistrationStore extends Store<State> {
  override bindActor() {
    return [new LoginActor(), new RegisterActor(), new CustomerDetailActor(), new IepFlagActor(), new AgreementActor()];
  }

  protected get form(): State {
    return this.state().toObject() as State;
  }

  protected put(values: Partial<LoginState>): void {
    this.transaction(() => {
      for (const [field, value] of Object.entries(values)) this.dispatch('field:loginActorValue', { field, value });
    });
  }

  toggleVisible = (payload: { visible: boolean; callBack?: (() => void) | null }): void =>
    this.dispatch('loginModal:toggleVisible', payload);
  protected close = (): void => this.toggleVisible({ visible: false });
  /** The modal has done what it can, and nobody is logged in: a mall that is closed to visitors goes on asking. */
  protected giveWay(): void {
    if (session.needLogin) this.toggleBackLogin();
    else this.close();
  }

  /** What the login was asked for. It runs once: nobody finds it again. */
  protected takeCallBack(): () => void {
    const { callBack } = this.form;
    this.put({ callBack: noop });
    return callBack;
  }

  /** The screens behind the modal ask anew, as the customer. */
  protected renewScreens(): void {
    msg.emit('tabClick');
    hooks.o2oFetchStoreId?.();
    msg.emit('purchase:refresh');
  }

  #answerConsent: (isAgreed: boolean) => void = noop;
  setIsAgreeModal = (flag: boolean): void => {
    this.dispatch('change:isAgreeModal', flag);
    if (!flag) this.#answerConsent(false);
  };
  /** Goes on once the user has agreed. The button that was pressed waits for that. */
  protected async askConsent(next: () => unknown): Promise<void> {
    this.setIsAgreeModal(true);
    const isAgreed = await new Promise<boolean>((resolve) => {
      this.#answerConsent = resolve;
    });
    if (isAgreed) await next();
  }
  agree = (): void => {
    this.#answerConsent(true);
    this.transaction(() => {
      this.setIsAgreeModal(false);
      if (!this.form.isCheck) this.onChangeBox();
    });
  };

  onChangeBox = (): void => this.dispatch('login:isCheck');
  toggleShowAgreement = (): void => this.dispatch('loginModal:toggleShowAgreement');
  toggleShowEnterpriseAgreement = (): void => this.dispatch('loginModal:toggleShowEnterpriseAgreement');
  toggleShowPrivacyPolicyAgreement = (): void => {
    this.dispatch('loginModal:toggleShowPrivacyPolicyAgreement');
    // It may not have come when the modal was opened.
    if (!this.form.privacyPolicyContent) void this.loadPolicy();
  };
  protected async loadPolicy(): Promise<void> {
    const policy = await answerOf(loginModalWebapi.fetchPrivacyPolicyConfig());
    if (succeeded(policy)) this.dispatch('agree:privacyPolicyContent', policy.context.privacyPolicy ?? '');
    else tip(policy.message);
  }
  userRegistrationAgreement = (): void => this.dispatch('loginModal:userRegistrationAgreement');

  initPage = (): void => this.dispatch('loginModal:initPage');
  toggleEnterprise = (): void => this.dispatch('loginModal:toggleEnterprise');
  toggleLogin = (): void => {
    this.dispatch('loginModal:toggleLogin');
    if (!this.form.showLogin) void this.setRegisterLimitType();
  };

  setFieldValue = <Field extends keyof RegisterState>(change: { field: Field; value: RegisterState[Field] }): void =>
    this.dispatch('field:value', change);
  setEnterpriseFieldValue = (change: { field: keyof EnterpriseInfo; value: string | number }): void =>
    this.dispatch('field:setEnterpriseFieldValue', change);
  changeCustomerDetailField = (change: { field: keyof PersonDetail; value: string }): void =>
    this.dispatch('change:customerDetailField', change);
  initCustomerDetail = (): void => this.dispatch('init:customerDetail');
  getArea = (ids: (string | number)[]): void => this.dispatch('detail:area', ids);
  setAreaInfo = (text: string): void => this.dispatch('set:areaInfo', text);
  changePickerShow = (flag: boolean): void => this.dispatch('change:picker:show', flag);

  #knowsLimits = false;
  /** Asks whether the mall wants an invite code. */
  setRegisterLimitType = async (): Promise<void> => {
    this.setFieldValue({ field: 'inviteCode', value: '' });
    const answer = await answerOf(loginModalWebapi.getRegisterLimitType());
    if (!succeeded(answer)) return;
    this.#knowsLimits = true;
    this.dispatch('set:registerLimitType', answer.context);
  };
  /** A form that does not know whether the mall wants a code has no field for it yet. */
  async #testInvite(): Promise<boolean> {
    if (!this.#knowsLimits) await this.setRegisterLimitType();
    return testPersonInvite(this.form.inviteCode, this.form);
  }

  doRegister = async (): Promise<void> => {
    const { isCheck, registerAccount, registerCode, registerPass } = this.form;
    if (!registerAccount) return tip('请输入手机号码');
    if (!testRegisterPass(registerPass)) return;
    const isProved = TYkit.testTel(registerAccount) && TYkit.testVerificationCode(registerCode);
    if (!isCheck && registerCode) return this.askConsent(this.doRegister);
    if (!isProved || !(await this.#testInvite())) return;

    const answer = await answerOf(
      loginModalWebapi.registerModal(registerAccount, registerCode, registerPass, this.form.inviteCode),
    );
    if (!succeeded(answer)) return tip(answer.message);
    const { context } = answer;
    TYkit.logout();
    await storage.remove(cache.PENDING_AND_REFUSED);
    this.close();
    if (context.isLoginFlag) this.#enterRegistered(context);
    else askDetails(context, 'router: goToNext');
  };

  #enterRegistered(record: LoginRecord): void {
    keepLogin(record);
    tip('登录成功');
    goHome(record);
    // Where the user was going comes after the home screen, not under it.
    void mergePurchase(this.takeCallBack());
  }

  /** Logged in at once by what was filled in. */
  #enterCompleted(record: LoginRecord): void {
    keepLogin(record);
    void mergePurchase(this.takeCallBack());
    tip('登录成功!');
    msg.emit('user:center:refresh');
    this.renewScreens();
    this.close();
  }
  /** The mall looks at it first. */
  #awaitReview(): void {
    tip('提交成功，将会尽快给您审核！');
    this.giveWay();
  }

  doPerfect = async (): Promise<void> => {
    const detail = this.form.customerDetail.toObject() as PersonDetail;
    const isFit =
      testName(detail.customerName) &&
      testContact(detail.contactName) &&
      TYkit.testTel(detail.contactPhone) &&
      testRegion(detail);
    if (!isFit) return;
    const answer = await answerOf(loginModalWebapi.doPerfect(detail));
    if (!succeeded(answer)) return tip(answer.message);
    const { isLoginFlag = false, couponResponse } = answer.context;
    void storage.remove(cache.PENDING_AND_REFUSED);
    if (isLoginFlag) this.#enterCompleted(answer.context);
    else this.#awaitReview();
    this.dispatch('close:showImproveInfo');
    void showRegisterModel(couponResponse, isLoginFlag);
  };

  /** An enterprise's first step: its account. */
  doEnterpriseRegister = async (): Promise<void> => {
    this.removeEnterpriseInfo();
    const { isCheck, registerAccount, registerCode, registerPass } = this.form;
    if (!testRegisterPass(registerPass)) return;
    const isProved = TYkit.testTel(registerAccount) && TYkit.testVerificationCode(registerCode);
    if (!isCheck && registerAccount && registerCode) return this.askConsent(this.doEnterpriseRegister);
    if (!isProved || !(await this.#testInvite())) return;

    const { inviteCode } = this.form;
    const info = {
      customerAccount: registerAccount,
      customerPassword: registerPass,
      verifyCode: registerCode,
      inviteeId: '',
      shareUserId: '',
      fromPage: 1,
    };
    const answer = await answerOf(
      loginModalWebapi.doRegisterEnterprise({ firstRegisterFlag: true, ...registerInfo.registrant(info), inviteCode }),
    );
    if (!succeeded(answer)) return tip(answer.message);
    registerInfo.keep(info);
    keepAccountToken(answer.context);
    this.transaction(() => {
      this.changeCustomerDetailField({ field: 'customerId', value: answer.context.customerId ?? '' });
      this.setEnterpriseFieldValue({ field: 'inviteCode', value: inviteCode });
      this.dispatch('loginModal:showEnterpriseMoreInfo');
    });
  };

  /** The second step: the company. */
  doEnterpriseSubmit = async (): Promise<void> => {
    const { enterpriseInfoVO, customerDetail } = this.form;
    const info = enterpriseInfoVO.toObject() as EnterpriseInfo;
    const isFit =
      testBusinessNatureType(info.businessNatureType) &&
      testEnterpriseName(info.enterpriseName) &&
      testSocialCreditCode(info.socialCreditCode) &&
      testBusinessLicenseUrl(info.businessLicenseUrl);
    if (!isFit) return;
    const record = companyRecord(customerDetail.get('customerId'), info);
    const answer = await answerOf(loginModalWebapi.prefectEnterpriseInfo(record));
    if (!succeeded(answer)) return tip(answer.message);
    this.removeEnterpriseInfo();
    registerInfo.drop();
    const isReviewed = answer.context.enterpriseCheckState === 1;
    if (isReviewed) {
      keepAccountToken(answer.context);
      this.#awaitReview();
    } else this.#enterCompleted(answer.context);
    void showRegisterModel(answer.context.couponResponse, !isReviewed);
  };

  removeEnterpriseInfo = (): void => {
    this.transaction(() => {
      this.#clearCompany();
      this.changeCustomerDetailField({ field: 'customerId', value: '' });
    });
  };
  #clearCompany(): void {
    this.setFieldValue({ field: 'enterpriseInfoVO', value: companyOf() });
    this.put({ enterpriseCheckTip: '', enterpriseButtonFlag: true });
  }

  toggleBackLogin = (): void => {
    registerInfo.drop();
    this.transaction(() => {
      this.dispatch('modal:clear:register');
      this.initPage();
      this.#clearCompany();
      this.put({ showEnterpriseMoreInfo: false });
    });
  };
}
