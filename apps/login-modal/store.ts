import { Map as ImmutableMap, List } from 'immutable';
import { hooks } from '../../core/hooks';
import { msg, tip } from '../../core/msg';
import { type ApiResponse, succeeded } from '../../core/request/answer';
import { session } from '../../core/session';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { AliOnePassService } from '../../tykit/AliOnePassService';
import { answerOf } from '../../tykit/account/answerOf';
import { firstPicture } from '../../tykit/account/firstPicture';
import { LOCKED } from '../../tykit/account/logIn';
import { loginModalWebapi } from '../../tykit/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/account/mergePurchase';
import { passwordDigest } from '../../tykit/account/passwordDigest';
import type { LoginRecord } from '../../tykit/account/records';
import { registerInfo } from '../../tykit/account/registerInfo';
import { testLoginPassword } from '../../tykit/account/rules';
import { showRegisterModel } from '../../tykit/account/showRegisterModel';
import { hasCoupons, keepLogin, postPushToken } from '../../tykit/account/steps';
import { startConsentedServices } from '../../tykit/consent';
import { wxLogin } from '../../tykit/share/wxAuth';
import { VAS } from '../../tykit/statistics/services';
import { TYkit } from '../../tykit/TYkit';
import { emptyEnterprise } from './registerActors';
import { RegistrationStore } from './registration';

/** Review states of an enterprise. */
const UNDER_REVIEW = 1;
const APPROVED = 2;
const REFUSED = 3;

const base64 = new TYkit.Base64();

/** The login modal: it logs people in without leaving the screen that asked for it. */
export class LoginModalStore extends RegistrationStore {
  /** Each opening begins with an empty login form. Only an opening needs the server's texts. */
  init = async (isOpening: boolean): Promise<void> => {
    this.transaction(() => {
      this.dispatch('login:init');
      this.dispatch('login:enableButton');
      this.dispatch('modal:clear:register');
    });
    if (isOpening) await Promise.all([this.#loadFace(), this.#loadTexts(), this.#startServices()]);
  };

  async #loadFace(): Promise<void> {
    const [config, wechat] = await Promise.all([
      answerOf(loginModalWebapi.fetchBaseConfig()),
      answerOf(loginModalWebapi.fetchWxLoginStatus()),
    ]);
    if (succeeded(wechat)) this.dispatch('login:wxFlag', wechat.context);
    if (!succeeded(config)) return tip(config.message);
    const { pcLogo, pcBanner = '', pcMainBanner, registerContent = '' } = config.context;
    this.transaction(() => {
      this.dispatch('login:init:pcLogo', firstPicture(pcLogo));
      this.dispatch('login:init:pcBanner', pcBanner);
      this.dispatch('login:init:pcMainBanner', firstPicture(pcMainBanner));
      this.dispatch('agree:registerContent', registerContent);
    });
  }

  async #loadTexts(): Promise<void> {
    const [isEnterpriseMall, policy] = await Promise.all([
      VAS.checkIepAuth(),
      answerOf(loginModalWebapi.fetchPrivacyPolicyConfig()),
    ]);
    this.dispatch('enterprise:iepFlag', isEnterpriseMall);
    if (succeeded(policy)) this.dispatch('agree:privacyPolicyContent', policy.context.privacyPolicy ?? '');
    const { iepInfo }: { iepInfo: { enterpriseCustomerRegisterContent?: string } } = await VAS.fetchIepInfo();
    const agreement = isEnterpriseMall && iepInfo.enterpriseCustomerRegisterContent;
    if (agreement) this.dispatch('agree:registerEnterpriseContent', agreement);
  }

  async #startServices(): Promise<void> {
    if (!(await storage.get(cache.AGREE_PRIVATECY_POLICY))) return;
    await AliOnePassService.init();
    startConsentedServices();
  }

  // A locked account says nothing about another number, or about another way to log in.
  setAccount = (text: string): void => {
    this.transaction(() => {
      this.dispatch('login:account', text);
      this.dispatch('login:enableButton');
    });
  };
  loginChange = (): void => {
    this.transaction(() => {
      this.dispatch('login:loginChange');
      this.dispatch('login:password', '');
      this.dispatch('login:enableButton');
    });
  };
  setPassword = (text: string): void => this.dispatch('login:password', text);
  setVerificationCode = (text: string): void => this.dispatch('login:verificationCode', text);
  showPass = (): void => this.dispatch('login:showPass', this.form.isShowpwd);

  forgetPass = (): void => {
    this.close();
    msg.emit('router: goToNext', { routeName: 'UserPassword' });
  };

  /** Rejects when no code was sent, so that another one can be asked for at once. */
  sendCode = async (phone: string): Promise<void> => {
    const answer = await answerOf(loginModalWebapi.sendCode(phone, this.form.showLogin));
    tip(succeeded(answer) ? '验证码已发送' : answer.message);
    if (!succeeded(answer)) throw answer;
  };

  doLogin = async (): Promise<void> => {
    const request = this.form.isALogin ? this.#byPassword() : this.#byCode();
    if (!request) return;
    const answer = await answerOf(request);
    if (succeeded(answer)) return this.enter(answer.context);
    if (answer.code === LOCKED) {
      this.transaction(() => {
        this.dispatch('login:buttonstate');
        this.dispatch('login:buttonvalue', answer.message);
      });
    }
    tip(answer.message);
  };

  #byPassword(): Promise<ApiResponse<LoginRecord>> | undefined {
    const { isCheck, ...typed } = this.form;
    const account = typed.account.trim();
    const password = typed.password.trim();
    if (!TYkit.testTel(account) || !testLoginPassword(password)) return undefined;
    if (isCheck) return loginModalWebapi.login(base64.urlEncode(account), base64.urlEncode(passwordDigest(password)));
    this.askConsent(this.doLogin);
    return undefined;
  }

  #byCode(): Promise<ApiResponse<LoginRecord>> | undefined {
    const { isCheck, ...typed } = this.form;
    const account = typed.account.trim();
    const code = typed.verificationCode.trim();
    const isFit = TYkit.testTel(account) && TYkit.testVerificationCode(code);
    if (isFit && isCheck) return loginModalWebapi.loginWithVerificationCode(account, code);
    if (!isCheck && account && code) this.askConsent(this.doLogin);
    return undefined;
  }

  /** With the number of the device's SIM card. The modal gives way to the login, and comes back when it is needed. */
  startOnePass = async (): Promise<void> => {
    if (!this.form.isCheck) return this.askConsent(this.startOnePass);
    await AliOnePassService.startOnePass({
      onBeforeSuccess: () => msg.emit('loginModal:toggleVisible', { visible: false }),
      onSuccess: this.enter,
      onFailed: () => {
        const { needLogin } = session;
        if (needLogin) msg.emit('loginModal:toggleVisible', { visible: true, needLogin });
      },
    });
  };

  wxLogin = async (): Promise<void> => {
    const { code, appId } = await wxLogin();
    const answer = await answerOf(loginModalWebapi.wechatAuth({ code, appId }));
    if (!succeeded(answer)) {
      tip('功能不可用');
      return this.close();
    }
    const { loginFlag, login, info } = answer.context;
    if (loginFlag && login) return this.switchLogin(login);
    this.close();
    msg.emit('router: goToNext', { routeName: 'WechatLogin', id: info?.id ?? '' });
  };

  /** What a login record leads to, and what the screens behind the modal are told. */
  enter = async (record: LoginRecord): Promise<void> => {
    msg.emit('tabClick');
    const switched = this.switchLogin(record);
    hooks.o2oFetchStoreId?.();
    msg.emit('purchase:refresh');
    await switched;
  };

  switchLogin = async (record: LoginRecord): Promise<void> => {
    // Nobody goes on with a registration that another account has begun.
    registerInfo.drop();
    if (record.logOutStatus === 1) {
      keepLogin(record);
      msg.emit('router: goToNext', { routeName: 'CancellationSuccess' });
      return this.close();
    }
    const isEnterprise = Boolean(record.customerDetail && Number(record.enterpriseCheckState));
    const switched = isEnterprise ? this.switchEnterpriseLogin(record) : this.switchCommonLogin(record);
    this.transaction(() => {
      this.setAccount('');
      this.setVerificationCode('');
    });
    await switched;
  };

  switchCommonLogin = async (record: LoginRecord): Promise<void> => {
    const { checkState, isLoginFlag, token, customerId = '', customerDetail } = record;
    if (checkState === 1) {
      keepLogin(record);
      tip('登录成功');
      await postPushToken();
      msg.emit('user:center:refresh');
      void mergePurchase(this.takeCallBack());
      return this.close();
    }
    TYkit.logout();
    session.accountToken = token;
    if (checkState === 0 && !isLoginFlag && !customerDetail?.customerName) {
      this.initCustomerDetail();
      this.setAreaInfo('');
      this.changeCustomerDetailField({ field: 'customerId', value: customerId });
      return this.put({ modalVisible: true, showLogin: false, showEnterprise: false, showImproveInfo: true });
    }
    this.close();
    await storage.setJson(cache.PENDING_AND_REFUSED, record);
    msg.emit('router: goToNext', { routeName: 'ImproveInformation', customerId });
  };

  switchEnterpriseLogin = async (record: LoginRecord): Promise<void> => {
    const { enterpriseCheckState, enterpriseCheckReason = '', couponResponse, token } = record;
    if (enterpriseCheckState === UNDER_REVIEW || enterpriseCheckState === REFUSED) {
      const isRefused = enterpriseCheckState === REFUSED;
      this.setEnterpriseLoginInfos(record);
      session.accountToken = token;
      this.put({ enterpriseCheckTip: isRefused ? enterpriseCheckReason : '', enterpriseButtonFlag: isRefused });
    } else if (enterpriseCheckState === APPROVED) {
      keepLogin(record);
      tip('登录成功');
      await postPushToken();
      void mergePurchase(this.takeCallBack());
      this.close();
      const withCoupons = hasCoupons(record);
      msg.emit('router: goToNext', { routeName: 'Main', showRegisterModel: withCoupons });
      msg.emit('showRegisterModel', withCoupons);
      void showRegisterModel(couponResponse, true);
    }
  };

  /** Shows an enterprise what it has told about itself. */
  setEnterpriseLoginInfos = (record: LoginRecord): void => {
    const { customerId = '', enterpriseCheckState = '', enterpriseInfoVO, inviteCode = '' } = record;
    const licence = enterpriseInfoVO?.businessLicenseUrl;
    const info = ImmutableMap({ ...emptyEnterprise, ...enterpriseInfoVO, inviteCode });
    this.transaction(() => {
      this.changeCustomerDetailField({ field: 'customerId', value: customerId });
      this.setFieldValue({ field: 'enterpriseInfoVO', value: info as never });
      this.setFieldValue({ field: 'images', value: List(licence ? [licence] : []) });
      this.put({
        enterpriseCheckState,
        modalVisible: true,
        showLogin: false,
        showEnterprise: true,
        showImproveInfo: false,
        showEnterpriseMoreInfo: true,
      });
    });
  };
}
