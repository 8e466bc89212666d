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

    /** The enterprise form takes the personal form's place; later its company part takes that of its first step. */
    showEnterprise: boolean;
    showEnterpriseMoreInfo: boolean;
    /** A login has brought an account that has never said whose it is. */
    showImproveInfo: boolean;
    customerDetail: PersonDetail;
    areaInfo: string;
    pickerShow: boolean;

    /** Enterprises can register. */
    iepFlag: boolean;
    wxFlag: boolean;
    /** Logging in is disabled, and why. */
    buttonstate: boolean;
    buttonvalue: string;

    showAgreement: boolean;
    showEnterpriseAgreement: boolean;
    registerContent: string;
    registerEnterpriseContent: string;
  };

/** The personal form, with nothing typed but its invite code. */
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
