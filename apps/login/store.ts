import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { firstPicture } from '~/tykit/biz/account/firstPicture';
import { awaitLogin } from '~/tykit/biz/account/goOn';
import { type Credentials, LOCKED, logInWith, testCredentials } from '~/tykit/biz/account/logIn';
import { loginCallBack } from '~/tykit/biz/account/loginCallBack';
import { sendCode } from '~/tykit/biz/account/sendCode';
import { typedPhone } from '~/tykit/biz/account/typedPhone';
import { userAgreement } from '~/tykit/biz/account/userAgreement';
import { joinable } from '~/tykit/guards';
import { Confirm } from '~/tykit/modal/alerts';

type State = Credentials & {
  isShowpwd: boolean;
  /** Disables the login button, with the reason. */
  buttonstate: boolean;
  buttonvalue: string;
  isCheck: boolean;
  pcMainBanner: string;
  /** If set, the screen offers neither the other way to log in nor the registration. */
  pcBanner: string;
  /** The agreements as HTML, and the flags that open them. */
  registerContent: string;
  privacyPolicyContent: string;
  showUserRegistrationAgreement: boolean;
  showPrivacyPolicyAgreement: boolean;
};

const unlocked = { buttonstate: false, buttonvalue: '' };

class LoginActor extends Actor<State> {
  defaultState() {
    return {
      isALogin: false,
      account: '',
      password: '',
      isShowpwd: false,
      verificationCode: '',
      ...unlocked,
      isCheck: false,
      pcMainBanner: '',
      pcBanner: '',
      registerContent: userAgreement,
      privacyPolicyContent: '',
      showUserRegistrationAgreement: false,
      showPrivacyPolicyAgreement: false,
    };
  }
}

export class LoginStore extends Store<State> {
  override bindActor() {
    return [new LoginActor()];
  }
  get #form(): State {
    return this.state().toObject();
  }

  /** Loads the picture and the texts of the screen. The user's entries are kept. */
  init = async (): Promise<void> => {
    awaitLogin();
    const [config, policy] = await Promise.all([
      ask('GET /system/baseConfig'),
      ask('GET /privacypolicy/queryPrivacyPolicy/0'),
    ]);
    if (succeeded(config)) {
      const { pcMainBanner, pcBanner = '', registerContent = '' } = config.context;
      this.set({ pcMainBanner: firstPicture(pcMainBanner), pcBanner, registerContent });
    }
    if (succeeded(policy)) this.set({ privacyPolicyContent: policy.context.privacyPolicy ?? '' });
    else tipFailure(policy);
  };

  // The lock applies only to the entered number and way to log in.
  loginChange = (): void => this.set({ isALogin: !this.#form.isALogin, password: '', ...unlocked });
  setAccount = (account: string): void => this.set({ account, ...unlocked });
  setPass = (password: string): void => this.set({ password });
  setVerificationCode = (verificationCode: string): void => this.set({ verificationCode });
  showPass = (): void => this.set({ isShowpwd: !this.#form.isShowpwd });
  onChangeBox = (): void => this.set({ isCheck: !this.#form.isCheck });
  userRegistrationAgreement = (): void =>
    this.set({ showUserRegistrationAgreement: !this.#form.showUserRegistrationAgreement });
  toggleShowPrivacyPolicyAgreement = (): void => {
    this.set({ showPrivacyPolicyAgreement: !this.#form.showPrivacyPolicyAgreement });
    // The text may have failed to load with the screen.
    if (!this.#form.privacyPolicyContent) void this.init();
  };

  /** `fromSetting` has the password screens lead back here, not to the login modal. */
  forgetPass = (): void => msg.emit('router: goToNext', { routeName: 'UserPassword', fromSetting: true });

  register = (): void => {
    typedPhone.keep(this.#form.account);
    msg.emit('router: goToNext', { routeName: 'Register' });
  };

  sendCode = (phone: string): Promise<void> => sendCode(phone, true);

  doLogin = joinable(async (): Promise<void> => {
    const form = this.#form;
    if (!testCredentials(form)) return;
    if (!form.isCheck && !(await this.#askConsent())) return;
    const answer = await logInWith(form);
    if (succeeded(answer)) {
      this.set({ password: '', verificationCode: '' });
      return loginCallBack(answer.context);
    }
    if (answer.code === LOCKED) this.set({ buttonstate: true, buttonvalue: answer.message ?? '' });
    tipFailure(answer);
  });

  /** Asks for the agreement. The login button stays busy until the answer. */
  #askConsent(): Promise<boolean> {
    return new Promise((answer) => {
      Confirm({
        title: '温馨提示',
        text: '请先阅读并同意《用户协议》和《隐私政策》',
        cancelText: '我再想想',
        cancelFn: () => answer(false),
        okText: '同意',
        okFn: () => {
          this.set({ isCheck: true });
          answer(true);
        },
      });
    });
  }
}
