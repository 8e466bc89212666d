import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { session } from '../../core/session';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { AliOnePassService } from '../../tykit/biz/account/AliOnePassService';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { startConsentedServices } from '../../tykit/biz/account/consent';
import { firstPicture } from '../../tykit/biz/account/firstPicture';
import { goHome } from '../../tykit/biz/account/goHome';
import { keepAccountToken, showReview } from '../../tykit/biz/account/incomplete';
import { LOCKED, logInWith, testCredentials } from '../../tykit/biz/account/logIn';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/biz/account/mergePurchase';
import type { LoginRecord } from '../../tykit/biz/account/records';
import { registerInfo } from '../../tykit/biz/account/registerInfo';
import { sendCode } from '../../tykit/biz/account/sendCode';
import { keepLogin } from '../../tykit/biz/account/steps';
import { wxLogin } from '../../tykit/biz/share/wxAuth';
import { VAS } from '../../tykit/biz/statistics/services';
import { TYkit } from '../../tykit/biz/TYkit';
import { companyOf } from './registerActors';
import { RegistrationStore } from './registration';

/** Review states of an enterprise. */
const UNDER_REVIEW = 1;
const APPROVED = 2;
const REFUSED = 3;

/** The login modal: it logs people in without leaving the screen that asked for it. */
export class LoginModalStore extends RegistrationStore {
  /** Each opening begins with an empty login form. Only an opening needs the server's texts. */
  init = async (isOpening: boolean): Promise<void> => {
    this.transaction(() => {
      this.dispatch('login:init');
      this.dispatch('login:enableButton');
      this.dispatch('modal:clear:register');
      this.setIsAgreeModal(false);
    });
    if (!isOpening) return;
    await Promise.all([this.#loadFace(), this.loadPolicy(), this.#loadEnterprise(), this.#startServices()]);
  };

  async #loadFace(): Promise<void> {
    const [config, wechat] = await Promise.all([
      answerOf(loginModalWebapi.fetchBaseConfig()),
      answerOf(loginModalWebapi.fetchWxLoginStatus()),
    ]);
    if (succeeded(wechat)) this.dispatch('login:wxFlag', wechat.context);
    if (!succeeded(config)) return tip(config.message);
    const { pcLogo, pcMainBanner, registerContent } = config.context;
    this.transaction(() => {
      this.dispatch('login:init:pcLogo', firstPicture(pcLogo));
      this.dispatch('login:init:pcMainBanner', firstPicture(pcMainBanner));
      this.dispatch('agree:registerContent', registerContent ?? '');
    });
  }

  async #loadEnterprise(): Promise<void> {
    const isEnterpriseMall = await VAS.checkIepAuth();
    this.dispatch('enterprise:iepFlag', isEnterpriseMall);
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

  sendCode = (phone: string): Promise<void> => sendCode(phone, this.form.showLogin);

  doLogin = async (): Promise<void> => {
    const { form } = this;
    const isFit = testCredentials(form);
    const isFilled = form.isALogin ? isFit : Boolean(form.account.trim() && form.verificationCode.trim());
    if (!form.isCheck && isFilled) return this.askConsent(this.doLogin);
    if (!isFit) return;
    const answer = await answerOf(logInWith(form));
    if (succeeded(answer)) return this.enter(answer.context);
    if (answer.code === LOCKED) {
      this.transaction(() => {
        this.dispatch('login:buttonstate');
        this.dispatch('login:buttonvalue', answer.message);
      });
    }
    tip(answer.message);
  };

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
      return this.giveWay();
    }
    const { loginFlag, login, info } = answer.context;
    if (loginFlag && login) return this.enter(login);
    this.close();
    msg.emit('router: goToNext', { routeName: 'WechatLogin', id: info?.id ?? '' });
  };

  /** What a login record leads to, and what the screens behind the modal are told. */
  enter = async (record: LoginRecord): Promise<void> => {
    // First the login: the screens ask anew at once, and must ask as the customer.
    const switched = this.switchLogin(record);
    this.renewScreens();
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
    const { checkState, isLoginFlag, customerId = '', customerDetail } = record;
    if (checkState === 1) {
      keepLogin(record);
      tip('登录成功');
      msg.emit('user:center:refresh');
      void mergePurchase(this.takeCallBack());
      return this.close();
    }
    if (checkState !== 0 || isLoginFlag || customerDetail?.customerName) {
      this.close();
      return showReview(record);
    }
    TYkit.logout();
    keepAccountToken(record);
    this.initCustomerDetail();
    this.setAreaInfo('');
    this.changeCustomerDetailField({ field: 'customerId', value: customerId });
    this.put({ modalVisible: true, showLogin: false, showEnterprise: false, showImproveInfo: true });
  };

  switchEnterpriseLogin = (record: LoginRecord): void => {
    const { enterpriseCheckState, enterpriseCheckReason = '' } = record;
    if (enterpriseCheckState === UNDER_REVIEW || enterpriseCheckState === REFUSED) {
      const isRefused = enterpriseCheckState === REFUSED;
      this.setEnterpriseLoginInfos(record);
      keepAccountToken(record);
      this.put({ enterpriseCheckTip: isRefused ? enterpriseCheckReason : '', enterpriseButtonFlag: isRefused });
    } else if (enterpriseCheckState === APPROVED) {
      keepLogin(record);
      tip('登录成功');
      void mergePurchase(this.takeCallBack());
      this.close();
      goHome(record);
    }
  };

  /** Shows an enterprise what it has told about itself. */
  setEnterpriseLoginInfos = (record: LoginRecord): void => {
    const { customerId = '', enterpriseInfoVO, inviteCode = '' } = record;
    this.transaction(() => {
      this.changeCustomerDetailField({ field: 'customerId', value: customerId });
      this.setFieldValue({ field: 'enterpriseInfoVO', value: companyOf({ ...enterpriseInfoVO, inviteCode }) });
      this.put({
        modalVisible: true,
        showLogin: false,
        showEnterprise: true,
        showImproveInfo: false,
        showEnterpriseMoreInfo: true,
      });
    });
  };
}
