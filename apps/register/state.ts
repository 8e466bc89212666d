import type { PersonDetail } from '~/api/records/account';
import { Actor } from '~/core/state/store';
import { type CompanyState, noCompany } from '~/tykit/biz/account/company';
import { enterpriseAgreement } from '~/tykit/biz/account/enterpriseAgreement';
import { noLimits, type RegisterLimits } from '~/tykit/biz/account/limits';
import { userAgreement } from '~/tykit/biz/account/userAgreement';

export type RegisterState = CompanyState &
  RegisterLimits & {
    registerAccount: string;
    registerCode: string;
    registerPass: string;
    showRegisterPass: boolean;
    inviteCode: string;

    /** The enterprise form replaces the personal form. In its second step it asks for the company. */
    showEnterprise: boolean;
    showEnterpriseMoreInfo: boolean;
    /** The customer has logged in to an account that lacks its owner's details. */
    showImproveInfo: boolean;
    customerDetail: PersonDetail;
    areaInfo: string;
    pickerShow: boolean;

    /** Enterprises can register. */
    iepFlag: boolean;
    wxFlag: boolean;
    /** Disables the login button, with the reason. */
    buttonstate: boolean;
    buttonvalue: string;

    showAgreement: boolean;
    showEnterpriseAgreement: boolean;
    registerContent: string;
    registerEnterpriseContent: string;
  };

/** The state of the empty personal form. Only an invite code is kept. */
export const firstForm = {
  ...noCompany,
  registerAccount: '',
  registerCode: '',
  registerPass: '',
  showRegisterPass: false,
  showAgreement: false,
  showEnterprise: false,
  showEnterpriseMoreInfo: false,
  showImproveInfo: false,
};

export class RegisterActor extends Actor<RegisterState> {
  defaultState() {
    return {
      ...firstForm,
      ...noLimits,
      inviteCode: '',
      customerDetail: {},
      areaInfo: '',
      pickerShow: false,
      iepFlag: false,
      wxFlag: false,
      buttonstate: false,
      buttonvalue: '',
      showEnterpriseAgreement: false,
      registerContent: userAgreement,
      registerEnterpriseContent: enterpriseAgreement,
    };
  }
}
