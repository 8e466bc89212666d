import { ask } from '~/api/ask';
import type { EnterpriseInfo, LoginRecord, PersonDetail } from '~/api/records/account';
import { submitOnce } from '~/api/submitOnce';
import { hooks } from '~/core/hooks';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { dropTyped, noCompany, UNDER_REVIEW, withTyped } from '~/tykit/biz/account/company';
import { completePerson } from '~/tykit/biz/account/completePerson';
import { awaitLogin, goOn } from '~/tykit/biz/account/goOn';
import { askDetails, beginCompletion, keepAccountToken } from '~/tykit/biz/account/incomplete';
import { fetchLimits } from '~/tykit/biz/account/limits';
import { registerInfo } from '~/tykit/biz/account/registerInfo';
import {
  testContact,
  testEnterpriseInfo,
  testName,
  testPersonInvite,
  testRegion,
  testRegisterPass,
} from '~/tykit/biz/account/rules';
import { showRegisterModel } from '~/tykit/biz/account/showRegisterModel';
import { keepLogin } from '~/tykit/biz/account/steps';
import { applicationOf, companyRecord } from '~/tykit/biz/account/submitEnterprise';
import { mergePurchase } from '~/tykit/biz/cart/mergePurchase';
import { TYkit } from '~/tykit/biz/TYkit';
import { LoginModalActor, type LoginModalState, loginFace, noRegistration } from './state';

/** The state of the login modal, and the registration of persons and enterprises. */
export class RegistrationStore extends Store<LoginModalState> {
  override bindActor() {
    return [new LoginModalActor()];
  }
  protected get form(): LoginModalState {
    return this.state().toObject();
  }

  /** Closes the modal. If the login continues on another screen, `callBack` waits for its end. */
  protected close = (): void => {
    awaitLogin(this.takeCallBack());
    this.set({ modalVisible: false });
  };
  /** Ends a step without a login. If the mall requires a login, the modal shows the login form again. */
  protected giveWay(): void {
    if (session.needLogin) return this.toggleBackLogin();
    this.close();
    msg.emit('login:declined');
  }

  /** Gives the `callBack` and clears it, so that it can run only once. */
  protected takeCallBack(): (() => void) | undefined {
    const { callBack } = this.form;
    this.set({ callBack: noop });
    return callBack === noop ? undefined : callBack;
  }

  /** Has the screens behind the modal load again for the customer. */
  protected renewScreens(): void {
    msg.emit('tabClick');
    hooks.o2oFetchStoreId();
    msg.emit('purchase:refresh');
  }

  #answerConsent: (isAgreed: boolean) => void = noop;
  setIsAgreeModal = (isAgreeModal: boolean): void => {
    this.set({ isAgreeModal });
    if (!isAgreeModal) this.#answerConsent(false);
  };
  /** Shows the agreement dialog, and runs `next` once the user has agreed. The pressed button stays busy until then. */
  protected async askConsent(next: () => unknown): Promise<void> {
    this.setIsAgreeModal(true);
    const isAgreed = await new Promise<boolean>((resolve) => {
      this.#answerConsent = resolve;
    });
    if (isAgreed) await next();
  }
  agree = (): void => {
    this.#answerConsent(true);
    this.set({ isCheck: true, isAgreeModal: false });
  };

  onChangeBox = (): void => this.set({ isCheck: !this.form.isCheck });
  toggleShowAgreement = (): void => this.set({ showAgreement: !this.form.showAgreement });
  toggleShowEnterpriseAgreement = (): void => this.set({ showEnterpriseAgreement: !this.form.showEnterpriseAgreement });
  toggleShowPrivacyPolicyAgreement = (): void => {
    this.set({ showPrivacyPolicyAgreement: !this.form.showPrivacyPolicyAgreement });
    // The text may have failed to load when the modal opened.
    if (!this.form.privacyPolicyContent) void this.loadPolicy();
  };
  protected async loadPolicy(): Promise<void> {
    const policy = await ask('GET /privacypolicy/queryPrivacyPolicy/0');
    if (succeeded(policy)) this.set({ privacyPolicyContent: policy.context.privacyPolicy ?? '' });
    else tipFailure(policy);
  }
  userRegistrationAgreement = (): void =>
    this.set({ showUserRegistrationAgreement: !this.form.showUserRegistrationAgreement });

  // A phone number that was typed in one form is taken over into the other.
  initPage = (): void =>
    this.set({ showLogin: true, showEnterprise: false, showImproveInfo: false, account: this.#typedPhone });
  toggleEnterprise = (): void => this.set({ showEnterprise: !this.form.showEnterprise });
  toggleLogin = (): void => {
    this.set({ showLogin: false, registerAccount: this.form.account });
    void this.setRegisterLimitType();
  };

  setEnterpriseFieldValue = (change: EnterpriseInfo): void => this.set(withTyped(this.form, change));
  changeCustomerDetail = (change: PersonDetail): void =>
    this.set({ customerDetail: { ...this.form.customerDetail, ...change } });

  #knowsLimits = false;
  /** Asks whether the mall takes or requires an invite code. */
  setRegisterLimitType = async (): Promise<void> => {
    this.set({ inviteCode: '' });
    const limits = await fetchLimits();
    if (!limits) return;
    this.#knowsLimits = true;
    this.set(limits);
  };
  /** Checks the invite code. If the mall's rule for it hasn't loaded yet, it is asked for first. */
  async #testInvite(): Promise<boolean> {
    if (!this.#knowsLimits) await this.setRegisterLimitType();
    return testPersonInvite(this.form.inviteCode, this.form);
  }

  get #typedPhone(): string {
    return this.form.registerAccount || this.form.account;
  }
  #registrant() {
    const { registerAccount, registerPass, registerCode } = this.form;
    return { customerAccount: registerAccount, customerPassword: registerPass, verifyCode: registerCode };
  }

  doRegister = async (): Promise<void> => {
    const { isCheck, registerAccount, registerCode, registerPass } = this.form;
    if (!registerAccount) return tip('请输入手机号码');
    if (!testRegisterPass(registerPass)) return;
    const isProved = TYkit.testTel(registerAccount) && TYkit.testVerificationCode(registerCode);
    if (!isCheck && registerCode) return this.askConsent(this.doRegister);
    if (!isProved || !(await this.#testInvite())) return;

    const body = { ...registerInfo.registrant(this.#registrant()), inviteCode: this.form.inviteCode };
    const answer = await ask('POST /register/modal', { body });
    if (!succeeded(answer)) return tipFailure(answer);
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
    goOn(record);
  }

  /** The completed account is logged in at once. */
  #enterCompleted(record: LoginRecord): void {
    keepLogin(record);
    void mergePurchase(this.takeCallBack());
    tip('登录成功!');
    msg.emit('user:center:refresh');
    this.renewScreens();
    this.close();
  }
  /** The mall reviews the account before it can log in. */
  #awaitReview(): void {
    tip('提交成功，将会尽快给您审核！');
    this.giveWay();
  }

  doPerfect = async (): Promise<void> => {
    const detail = this.form.customerDetail;
    const isFit =
      testName(detail.customerName) &&
      testContact(detail.contactName) &&
      TYkit.testTel(detail.contactPhone) &&
      testRegion(detail);
    if (!isFit) return;
    const record = await completePerson(detail, this.toggleBackLogin);
    if (!record) return;
    const { isLoginFlag = false, couponResponse } = record;
    void storage.remove(cache.PENDING_AND_REFUSED);
    if (isLoginFlag) this.#enterCompleted(record);
    else this.#awaitReview();
    this.set({ showImproveInfo: false });
    void showRegisterModel(couponResponse, isLoginFlag);
  };

  /** The first step for an enterprise: its account. */
  doEnterpriseRegister = async (): Promise<void> => {
    this.removeEnterpriseInfo();
    const { isCheck, registerAccount, registerCode, registerPass } = this.form;
    if (!testRegisterPass(registerPass)) return;
    const isProved = TYkit.testTel(registerAccount) && TYkit.testVerificationCode(registerCode);
    if (!isCheck && registerAccount && registerCode) return this.askConsent(this.doEnterpriseRegister);
    if (!isProved || !(await this.#testInvite())) return;

    const { inviteCode } = this.form;
    const info = { ...this.#registrant(), inviteeId: '', shareUserId: '', fromPage: 1 };
    const body = { firstRegisterFlag: true, ...registerInfo.registrant(info), inviteCode };
    const answer = await ask('POST /registerEnterprise', { body });
    if (!succeeded(answer)) return tipFailure(answer);
    registerInfo.keep(info);
    beginCompletion(answer.context);
    this.changeCustomerDetail({ customerId: answer.context.customerId });
    this.set({ enterpriseInfoVO: { inviteCode }, showEnterpriseMoreInfo: true });
  };

  /** The second step: its company information. */
  doEnterpriseSubmit = async (): Promise<void> => {
    const { enterpriseInfoVO: info, customerDetail, ...limits } = this.form;
    if (!testEnterpriseInfo(info, limits)) return;
    await submitOnce({
      ...applicationOf(customerDetail.customerId),
      send: () => ask('POST /prefectEnterpriseInfo', { body: companyRecord(customerDetail.customerId, info) }),
      done: (record) => {
        dropTyped(customerDetail.customerId);
        this.removeEnterpriseInfo();
        registerInfo.drop();
        const isReviewed = Number(record.enterpriseCheckState) === UNDER_REVIEW;
        if (isReviewed) {
          keepAccountToken(record);
          this.#awaitReview();
        } else this.#enterCompleted(record);
        void showRegisterModel(record.couponResponse, !isReviewed);
      },
    });
  };

  removeEnterpriseInfo = (): void => {
    this.set(noCompany);
    this.changeCustomerDetail({ customerId: '' });
  };

  toggleBackLogin = (): void => {
    registerInfo.drop();
    this.set({ ...noRegistration, ...loginFace, ...noCompany, account: this.#typedPhone });
  };
}
