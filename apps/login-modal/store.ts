import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { AliOnePassService } from '~/tykit/biz/account/AliOnePassService';
import { APPROVED, companyIn, REFUSED, UNDER_REVIEW } from '~/tykit/biz/account/company';
import { startConsentedServices } from '~/tykit/biz/account/consent';
import { firstPicture } from '~/tykit/biz/account/firstPicture';
import { goOn } from '~/tykit/biz/account/goOn';
import { beginCompletion, showReview } from '~/tykit/biz/account/incomplete';
import { LOCKED, logInWith, logInWithWeChat, testCredentials } from '~/tykit/biz/account/logIn';
import { registerInfo } from '~/tykit/biz/account/registerInfo';
import { sendCode } from '~/tykit/biz/account/sendCode';
import { keepLogin } from '~/tykit/biz/account/steps';
import { mergePurchase } from '~/tykit/biz/cart/mergePurchase';
import { VAS } from '~/tykit/biz/statistics/services';
import { joinable } from '~/tykit/guards';
import { RegistrationStore } from './registration';
import { loginFace, opening, unlocked } from './state';

/** The login modal, which logs users in without leaving the current screen. */
export class LoginModalStore extends RegistrationStore {
  toggleVisible = ({ visible, callBack }: { visible: boolean; callBack?: () => void }): void =>
    this.set({ modalVisible: visible, ...(callBack && { callBack }) });

  /** Clears the login form each time. The server's texts are needed only when the modal opens. */
  init = async (isOpening: boolean): Promise<void> => {
    this.set(opening);
    this.setIsAgreeModal(false);
    if (!isOpening) return;
    await Promise.all([this.#loadFace(), this.loadPolicy(), this.#loadEnterprise(), this.#startServices()]);
  };

  async #loadFace(): Promise<void> {
    const [config, wechat] = await Promise.all([
      ask('GET /system/baseConfig'),
      ask('GET /third/login/wechat/status/:channel', { channel: 'APP' }),
    ]);
    if (succeeded(wechat)) this.set({ wxFlag: Boolean(wechat.context) });
    if (!succeeded(config)) return tipFailure(config);
    const { pcLogo, pcMainBanner, registerContent = '' } = config.context;
    this.set({ pcLogo: firstPicture(pcLogo), pcMainBanner: firstPicture(pcMainBanner), registerContent });
  }

  async #loadEnterprise(): Promise<void> {
    const iepFlag = await VAS.checkIepAuth();
    this.set({ iepFlag });
    const { iepInfo }: { iepInfo: { enterpriseCustomerRegisterContent?: string } } = await VAS.fetchIepInfo();
    const agreement = iepFlag && iepInfo.enterpriseCustomerRegisterContent;
    if (agreement) this.set({ registerEnterpriseContent: agreement });
  }

  async #startServices(): Promise<void> {
    if (!(await storage.get(cache.AGREE_PRIVATECY_POLICY))) return;
    await AliOnePassService.init();
    startConsentedServices();
  }

  // The lock applies only to the entered number and way to log in.
  setAccount = (account: string): void => this.set({ account, ...unlocked });
  loginChange = (): void => this.set({ isALogin: !this.form.isALogin, password: '', ...unlocked });
  setPassword = (password: string): void => this.set({ password });
  setVerificationCode = (verificationCode: string): void => this.set({ verificationCode });
  showPass = (): void => this.set({ isShowpwd: !this.form.isShowpwd });

  forgetPass = (): void => {
    this.close();
    msg.emit('router: goToNext', { routeName: 'UserPassword' });
  };

  sendCode = (phone: string): Promise<void> => sendCode(phone, this.form.showLogin);

  #logIn = async (): Promise<void> => {
    const { form } = this;
    const isFit = testCredentials(form);
    const isFilled = form.isALogin ? isFit : Boolean(form.account.trim() && form.verificationCode.trim());
    if (!form.isCheck && isFilled) return this.askConsent(this.#logIn);
    if (!isFit) return;
    const answer = await logInWith(form);
    if (succeeded(answer)) return this.enter(answer.context);
    if (answer.code === LOCKED) this.set({ buttonstate: true, buttonvalue: answer.message ?? '' });
    tipFailure(answer);
  };
  doLogin = joinable(this.#logIn);

  /** Logs in with the number of the SIM card. The modal closes meanwhile, and reopens if a required login fails. */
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
    const answer = await logInWithWeChat();
    // Keep the modal open, since a second try may have a connection.
    if (!isDecided(answer)) return tipFailure(answer);
    if (!succeeded(answer)) {
      tipFailure({ ...answer, message: '功能不可用' });
      return this.giveWay();
    }
    const { loginFlag, login, info } = answer.context;
    if (loginFlag && login) return this.enter(login);
    this.close();
    msg.emit('router: goToNext', { routeName: 'WechatLogin', id: info?.id ?? '' });
  };

  /** Follows up a successful login, and has the screens behind the modal load again. */
  enter = async (record: LoginRecord): Promise<void> => {
    // `switchLogin` stores the new login at once. The screens need it for their requests.
    const switched = this.switchLogin(record);
    this.renewScreens();
    await switched;
  };

  switchLogin = async (record: LoginRecord): Promise<void> => {
    // Drop a registration that was started for another account.
    registerInfo.drop();
    if (record.logOutStatus === 1) {
      keepLogin(record);
      msg.emit('router: goToNext', { routeName: 'CancellationSuccess' });
      return this.close();
    }
    const isEnterprise = Boolean(record.customerDetail && Number(record.enterpriseCheckState));
    const switched = isEnterprise ? this.switchEnterpriseLogin(record) : this.switchCommonLogin(record);
    this.set({ account: '', password: '', verificationCode: '', ...unlocked });
    await switched;
  };

  switchCommonLogin = async (record: LoginRecord): Promise<void> => {
    const { isLoginFlag, customerId, customerDetail } = record;
    const checkState = Number(record.checkState);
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
    beginCompletion(record);
    this.set({
      ...loginFace,
      modalVisible: true,
      showLogin: false,
      showImproveInfo: true,
      customerDetail: { customerId },
      areaInfo: '',
    });
  };

  switchEnterpriseLogin = (record: LoginRecord): void => {
    const state = Number(record.enterpriseCheckState);
    if (state === UNDER_REVIEW || state === REFUSED) {
      this.setEnterpriseLoginInfos(record);
      beginCompletion(record);
    } else if (state === APPROVED) {
      keepLogin(record);
      tip('登录成功');
      this.close();
      goOn(record);
    }
  };

  /** Shows an enterprise its submitted information. */
  setEnterpriseLoginInfos = (record: LoginRecord): void => {
    this.changeCustomerDetail({ customerId: record.customerId });
    this.set({
      ...companyIn(record),
      ...loginFace,
      modalVisible: true,
      showLogin: false,
      showEnterprise: true,
      showEnterpriseMoreInfo: true,
    });
    void this.setRegisterLimitType();
  };
}
