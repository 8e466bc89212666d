import type { MapOf } from 'immutable';
import { Action, Actor } from '../../core/state/store';
import type { Credentials } from '../../tykit/biz/account/logIn';
import { userAgreement } from '../../tykit/biz/account/userAgreement';

export type LoginState = Credentials & {
  isShowpwd: boolean;
  /** The login button is disabled, and why. */
  buttonstate: boolean;
  buttonvalue: string;
  isCheck: boolean;
  pcMainBanner: string;
  /** With a value the screen offers no other way to log in, and no registration. */
  pcBanner: string;
  showUserRegistrationAgreement: boolean;
  showPrivacyPolicyAgreement: boolean;
};

export class LoginActor extends Actor<LoginState> {
  defaultState() {
    return {
      isALogin: false,
      account: '',
      password: '',
      isShowpwd: false,
      verificationCode: '',
      buttonstate: false,
      buttonvalue: '',
      isCheck: false,
      pcMainBanner: '',
      pcBanner: '',
      showUserRegistrationAgreement: false,
      showPrivacyPolicyAgreement: false,
    };
  }
  @Action('login:set')
  set(state: MapOf<LoginState>, values: Partial<LoginState>) {
    return state.merge(values);
  }
}

export type AgreementState = { registerContent: string; privacyPolicyContent: string };

/** The texts that users agree to, as HTML. */
export class AgreementActor extends Actor<AgreementState> {
  defaultState() {
    return { registerContent: userAgreement, privacyPolicyContent: '' };
  }
  override sets = {
    'agree:registerContent': 'registerContent',
    'agree:privacyPolicyContent': 'privacyPolicyContent',
  } as const;
}
