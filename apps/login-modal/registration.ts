import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { noop, Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { answerOf } from '../../tykit/account/answerOf';
import { askDetails, keepAccountToken } from '../../tykit/account/incomplete';
import { loginModalWebapi } from '../../tykit/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/account/mergePurchase';
import type { EnterpriseInfo, LoginRecord, PersonDetail } from '../../tykit/account/records';
import { registerInfo } from '../../tykit/account/registerInfo';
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
} from '../../tykit/account/rules';
import { showRegisterModel } from '../../tykit/account/showRegisterModel';
import { keepLogin, postPushToken } from '../../tykit/account/steps';
import { TYkit } from '../../tykit/TYkit';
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

const REVIEWED_SOON = '提交成功，将会尽快给您审核！';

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

  /** Goes on once the user has agreed. */
  #afterConsent: () => unknown = noop;

  toggleVisible = (payload: { visible: boolean; callBack?: (() => void) | null }): void =>
    this.dispatch('loginModal:toggleVisible', payload);
  protected close = (): void => this.toggleVisible({ visible: false });

  /** What the login was asked for. It runs once: nobody finds it again. */
  protected takeCallBack(): () => void {
    const { callBack } = this.form;
    this.put({ callBack: noop });
    return callBack;
  }

  setIsAgreeModal = (flag: boolean): void => this.dispatch('change:isAgreeModal', flag);
  protected askConsent(next: () => unknown): void {
    this.#afterConsent = next;
    this.setIsAgreeModal(true);
  }
  agree = (): void => {
    this.transaction(() => {
      this.setIsAgreeModal(false);
      if (!this.form.isCheck) this.onChangeBox();
    });
    this.#afterConsent();
  };

  onChangeBox = (): void => this.dispatch('login:isCheck');
  toggleShowAgreement = (): void => this.dispatch('loginModal:toggleShowAgreement');
  toggleShowEnterpriseAgreement = (): void => this.dispatch('loginModal:toggleShowEnterpriseAgreement');
  toggleShowPrivacyPolicyAgreement = (): void => this.dispatch('loginModal:toggleShowPrivacyPolicyAgreement');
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

  /** Asks whether the mall wants an invite code. */
  setRegisterLimitType = async (): Promise<void> => {
    this.setFieldValue({ field: 'inviteCode', value: '' });
    const answer = await answerOf(loginModalWebapi.getRegisterLimitType());
    if (succeeded(answer)) this.dispatch('set:registerLimitType', answer.context);
  };

  doRegister = async (): Promise<void> => {
    const { isCheck, registerAccount, registerCode, registerPass, inviteCode, ...limits } = this.form;
    if (!registerAccount) return tip('请输入手机号码');
    if (!testRegisterPass(registerPass)) return;
    const isProved = TYkit.testTel(registerAccount) && TYkit.testVerificationCode(registerCode);
    if (!isCheck && registerCode) return this.askConsent(this.doRegister);
    if (!isProved || !testPersonInvite(inviteCode, limits)) return;

    const answer = await answerOf(
      loginModalWebapi.registerModal(registerAccount, registerCode, registerPass, inviteCode),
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
    void postPushToken();
    msg.emit('router: goToNext', { routeName: 'Main' });
    // Where the user was going comes after the home screen, not under it.
    void mergePurchase(this.takeCallBack());
    void showRegisterModel(record.couponResponse, true);
  }

  /** Logged in at once by what was filled in. */
  #enterCompleted(record: LoginRecord): void {
    keepLogin(record);
    void mergePurchase(this.takeCallBack());
    tip('登录成功!');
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
    else tip(REVIEWED_SOON);
    this.close();
    this.dispatch('close:showImproveInfo');
    void showRegisterModel(couponResponse, isLoginFlag);
  };

  /** An enterprise's first step: its account. */
  doEnterpriseRegister = async (): Promise<void> => {
    this.removeEnterpriseInfo();
    const { isCheck, registerAccount, registerCode, registerPass, inviteCode, ...limits } = this.form;
    if (!testRegisterPass(registerPass)) return;
    const isProved = TYkit.testTel(registerAccount) && TYkit.testVerificationCode(registerCode);
    if (!isCheck && registerAccount && registerCode) return this.askConsent(this.doEnterpriseRegister);
    if (!isProved || !testPersonInvite(inviteCode, limits)) return;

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
      this.dispatch('loginModal:showEnterpriseMoreInfo');
    });
  };

  /** The second step: the company. */
  doEnterpriseSubmit = async (): Promise<void> => {
    const { enterpriseInfoVO, customerDetail, inviteCode } = this.form;
    const info = enterpriseInfoVO.toObject() as EnterpriseInfo;
    const { businessNatureType, enterpriseName, socialCreditCode, businessLicenseUrl } = info;
    const isFit =
      testBusinessNatureType(businessNatureType) &&
      testEnterpriseName(enterpriseName) &&
      testSocialCreditCode(socialCreditCode) &&
      testBusinessLicenseUrl(businessLicenseUrl);
    if (!isFit) return;
    const answer = await answerOf(
      loginModalWebapi.prefectEnterpriseInfo({
        customerId: customerDetail.get('customerId'),
        firstRegisterFlag: false,
        ...registerInfo.registrant(),
        inviteCode: inviteCode || info.inviteCode,
        businessNatureType,
        enterpriseName,
        socialCreditCode,
        businessLicenseUrl,
      }),
    );
    if (!succeeded(answer)) return tip(answer.message);
    this.removeEnterpriseInfo();
    registerInfo.drop();
    const isReviewed = answer.context.enterpriseCheckState === 1;
    if (isReviewed) {
      tip(REVIEWED_SOON);
      keepAccountToken(answer.context);
    } else this.#enterCompleted(answer.context);
    this.close();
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
