import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Store } from '../../core/state/store';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { firstPicture } from '../../tykit/biz/account/firstPicture';
import { LOCKED, logInWith, testCredentials } from '../../tykit/biz/account/logIn';
import { loginCallBack } from '../../tykit/biz/account/loginCallBack';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import { sendCode } from '../../tykit/biz/account/sendCode';
import { Confirm } from '../../tykit/modal/alerts';
import { AgreementActor, type AgreementState, LoginActor, type LoginState } from './actors';

export class LoginStore extends Store<LoginState & AgreementState> {
  override bindActor() {
    return [new LoginActor(), new AgreementActor()];
  }

  get #form(): LoginState {
    return this.state().toObject() as LoginState;
  }
  #set = (values: Partial<LoginState>): void => this.dispatch('login:set', values);

  /** Loads the screen's picture and texts. What is being typed stays. */
  init = async (): Promise<void> => {
    const [config, policy] = await Promise.all([
      answerOf(loginModalWebapi.fetchBaseConfig()),
      answerOf(loginModalWebapi.fetchPrivacyPolicyConfig()),
    ]);
    if (succeeded(config)) {
      const { pcMainBanner, pcBanner = '', registerContent } = config.context;
      this.#set({ pcMainBanner: firstPicture(pcMainBanner), pcBanner });
      this.dispatch('agree:registerContent', registerContent ?? '');
    }
    if (succeeded(policy)) this.dispatch('agree:privacyPolicyContent', policy.context.privacyPolicy ?? '');
    else tip(policy.message);
  };

  // A locked account says nothing about another number, or about another way to log in.
  loginChange = (): void =>
    this.#set({ isALogin: !this.#form.isALogin, password: '', buttonstate: false, buttonvalue: '' });
  setAccount = (account: string): void => this.#set({ account, buttonstate: false, buttonvalue: '' });
  setPass = (password: string): void => this.#set({ password });
  setVerificationCode = (verificationCode: string): void => this.#set({ verificationCode });
  showPass = (): void => this.#set({ isShowpwd: !this.#form.isShowpwd });
  onChangeBox = (): void => this.#set({ isCheck: !this.#form.isCheck });
  userRegistrationAgreement = (): void =>
    this.#set({ showUserRegistrationAgreement: !this.#form.showUserRegistrationAgreement });
  toggleShowPrivacyPolicyAgreement = (): void => {
    this.#set({ showPrivacyPolicyAgreement: !this.#form.showPrivacyPolicyAgreement });
    // It may not have come with the screen.
    if (!this.state().get('privacyPolicyContent')) void this.init();
  };

  /** The way back leads here, not to the login modal. */
  forgetPass = (): void => msg.emit('router: goToNext', { routeName: 'UserPassword', fromSetting: true });

  sendCode = (phone: string): Promise<void> => sendCode(phone, true);

  doLogin = async (): Promise<void> => {
    const form = this.#form;
    if (!testCredentials(form)) return;
    if (!form.isCheck && !(await this.#askConsent())) return;
    const answer = await answerOf(logInWith(form));
    if (succeeded(answer)) {
      this.#set({ password: '', verificationCode: '' });
      return loginCallBack(answer.context);
    }
    if (answer.code === LOCKED) this.#set({ buttonstate: true, buttonvalue: answer.message ?? '' });
    tip(answer.message);
  };

  /** Whether the user agrees after all. The login button waits for the answer. */
  #askConsent(): Promise<boolean> {
    return new Promise((answer) => {
      Confirm({
        title: '温馨提示',
        text: '请先阅读并同意《用户协议》和《隐私政策》',
        cancelText: '我再想想',
        cancelFn: () => answer(false),
        okText: '同意',
        okFn: () => {
          this.#set({ isCheck: true });
          answer(true);
        },
      });
    });
  }
}
