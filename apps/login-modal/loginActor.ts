import type { MapOf } from 'immutable';
import { Action, Actor, noop } from '../../core/state/store';

export type LoginState = {
  /** The agreement box is ticked. */
  isCheck: boolean;
  account: string;
  password: string;
  isShowpwd: boolean;
  verificationCode: string;
  /** Logging in with the password; otherwise with an SMS code. */
  isALogin: boolean;
  /** The login button is disabled, and why. */
  buttonstate: boolean;
  buttonvalue: string;
  pcLogo: string;
  pcMainBanner: string;
  /** WeChat login is offered. */
  wxFlag: boolean;

  modalVisible: boolean;
  /** Runs once, after the next successful login. */
  callBack: () => void;
  /** The faces: logging in, registering a person, completing an account, registering an enterprise in two steps. */
  showLogin: boolean;
  showEnterprise: boolean;
  showImproveInfo: boolean;
  showEnterpriseMoreInfo: boolean;

  /** Why the enterprise on show was refused. */
  enterpriseCheckTip: string;
  /** The company's information may be submitted. */
  enterpriseButtonFlag: boolean;
};
type State = MapOf<LoginState>;
type Setting = { [Key in keyof LoginState]: { field: Key; value: LoginState[Key] } }[keyof LoginState];

const not = (flag: boolean) => !flag;

export class LoginActor extends Actor<LoginState> {
  defaultState() {
    return {
      isCheck: false,
      account: '',
      password: '',
      isShowpwd: false,
      verificationCode: '',
      isALogin: false,
      buttonstate: false,
      buttonvalue: '',
      pcLogo: '',
      pcMainBanner: '',
      wxFlag: false,
      modalVisible: false,
      callBack: noop,
      showLogin: true,
      showEnterprise: false,
      showImproveInfo: false,
      showEnterpriseMoreInfo: false,
      enterpriseCheckTip: '',
      enterpriseButtonFlag: true,
    };
  }
  override sets = {
    'login:init:pcLogo': 'pcLogo',
    'login:init:pcMainBanner': 'pcMainBanner',
    'login:wxFlag': 'wxFlag',
    'login:account': 'account',
    'login:password': 'password',
    'login:verificationCode': 'verificationCode',
    'login:buttonvalue': 'buttonvalue',
  } as const;

  /** The first face, with nothing typed. */
  @Action('login:init')
  init(state: State) {
    return state.merge({
      account: '',
      password: '',
      verificationCode: '',
      showLogin: true,
      isALogin: false,
      showImproveInfo: false,
      showEnterprise: false,
      showEnterpriseMoreInfo: false,
    });
  }
  @Action('loginModal:initPage')
  initPage(state: State) {
    return state.merge({ showLogin: true, showEnterprise: false, showImproveInfo: false });
  }
  @Action('loginModal:toggleVisible')
  toggleVisible(state: State, { visible, callBack }: { visible: boolean; callBack?: (() => void) | null }) {
    const shown = state.set('modalVisible', visible);
    return callBack ? shown.set('callBack', callBack) : shown;
  }
  @Action('field:loginActorValue')
  setValue(state: State, { field, value }: Setting) {
    return state.set(field, value);
  }

  @Action('login:showPass')
  showPass(state: State, isShown: boolean) {
    return state.set('isShowpwd', !isShown);
  }
  @Action('login:loginChange')
  loginChange(state: State) {
    return state.update('isALogin', not);
  }
  @Action('login:isCheck')
  toggleCheck(state: State) {
    return state.update('isCheck', not);
  }
  @Action('login:buttonstate')
  disableButton(state: State) {
    return state.set('buttonstate', true);
  }
  @Action('login:enableButton')
  enableButton(state: State) {
    return state.merge({ buttonstate: false, buttonvalue: '' });
  }

  @Action('loginModal:toggleLogin')
  toggleLogin(state: State) {
    return state.update('showLogin', not);
  }
  @Action('loginModal:toggleEnterprise')
  toggleEnterprise(state: State) {
    return state.update('showEnterprise', not);
  }
  @Action('loginModal:showEnterpriseMoreInfo')
  showMoreInfo(state: State) {
    return state.set('showEnterpriseMoreInfo', true);
  }
  @Action('close:showImproveInfo')
  closeImproveInfo(state: State) {
    return state.set('showImproveInfo', false);
  }
}
