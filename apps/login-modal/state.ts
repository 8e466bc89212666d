import type { PersonDetail } from '~/api/records/account';
import { noop } from '~/core/noop';
import { Actor } from '~/core/state/store';
import { type CompanyState, noCompany } from '~/tykit/biz/account/company';
import { enterpriseAgreement } from '~/tykit/biz/account/enterpriseAgreement';
import { noLimits, type RegisterLimits } from '~/tykit/biz/account/limits';
import type { Credentials } from '~/tykit/biz/account/logIn';
import { userAgreement } from '~/tykit/biz/account/userAgreement';

/** The pages of the modal: login, registration of a person, completion of an account, and an enterprise's two steps. */
type Face = { showLogin: boolean; showEnterprise: boolean; showImproveInfo: boolean; showEnterpriseMoreInfo: boolean };

type Registration = {
  registerAccount: string;
  registerCode: string;
  registerPass: string;
  showRegisterPass: boolean;
  /** The agreements that are open. */
  showAgreement: boolean;
  showEnterpriseAgreement: boolean;
  showPrivacyPolicyAgreement: boolean;
  showUserRegistrationAgreement: boolean;
  /** The region panel of the completion form is open. */
  pickerShow: boolean;
};

export type LoginModalState = Credentials &
  Face &
  Registration &
  CompanyState &
  RegisterLimits & {
    modalVisible: boolean;
    /** Runs once, after the next successful login. */
    callBack: () => void;
    /** The agreement box is ticked. */
    isCheck: boolean;
    /** The dialog that asks for the agreement is open. */
    isAgreeModal: boolean;
    isShowpwd: boolean;
    /** Disables the login button, with the reason. */
    buttonstate: boolean;
    buttonvalue: string;
    inviteCode: string;
    customerDetail: PersonDetail;
    /** The region of the account's owner, as text. */
    areaInfo: string;

    pcLogo: string;
    pcMainBanner: string;
    /** WeChat login is offered. */
    wxFlag: boolean;
    /** Enterprises can register. */
    iepFlag: boolean;
    /** The agreements, as HTML. */
    registerContent: string;
    registerEnterpriseContent: string;
    privacyPolicyContent: string;
  };

export const loginFace: Face = {
  showLogin: true,
  showEnterprise: false,
  showImproveInfo: false,
  showEnterpriseMoreInfo: false,
};

export const noRegistration: Registration = {
  registerAccount: '',
  registerCode: '',
  registerPass: '',
  showRegisterPass: false,
  showAgreement: false,
  showEnterpriseAgreement: false,
  showPrivacyPolicyAgreement: false,
  showUserRegistrationAgreement: false,
  pickerShow: false,
};

export const unlocked = { buttonstate: false, buttonvalue: '' };

/** The state with which the modal opens. */
export const opening = {
  ...loginFace,
  ...noRegistration,
  ...unlocked,
  isALogin: false,
  account: '',
  password: '',
  verificationCode: '',
};

export class LoginModalActor extends Actor<LoginModalState> {
  defaultState() {
    return {
      ...opening,
      ...noCompany,
      ...noLimits,
      modalVisible: false,
      callBack: noop,
      isCheck: false,
      isAgreeModal: false,
      isShowpwd: false,
      inviteCode: '',
      customerDetail: {},
      areaInfo: '',
      pcLogo: '',
      pcMainBanner: '',
      wxFlag: false,
      iepFlag: true,
      registerContent: userAgreement,
      registerEnterpriseContent: enterpriseAgreement,
      privacyPolicyContent: '',
    };
  }
}
