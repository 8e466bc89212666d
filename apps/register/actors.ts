import type { MapOf } from 'immutable';
import { Action, Actor } from '../../core/state/store';
import { enterpriseAgreement } from '../../tykit/biz/account/enterpriseAgreement';
import type { PersonDetail } from '../../tykit/biz/account/records';
import { userAgreement } from '../../tykit/biz/account/userAgreement';

export type RegisterState = {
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
  customerDetail: MapOf<Pick<PersonDetail, keyof PersonDetail>>;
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

const emptyForm = { registerAccount: '', registerCode: '', registerPass: '', showRegisterPass: false };

export class RegisterFormActor extends Actor<RegisterState> {
  defaultState() {
    return {
      ...emptyForm,
      inviteCode: '',
      showEnterprise: false,
      showEnterpriseMoreInfo: false,
      showImproveInfo: false,
      customerDetail: {},
      areaInfo: '',
      pickerShow: false,
      iepFlag: false,
      wxFlag: false,
      buttonstate: false,
      buttonvalue: '',
      showAgreement: false,
      showEnterpriseAgreement: false,
      registerContent: userAgreement,
      registerEnterpriseContent: enterpriseAgreement,
    };
  }

  @Action('register:set')
  set(state: MapOf<RegisterState>, values: Partial<RegisterState>) {
    return state.merge(values);
  }
  @Action('change:customerDetail')
  changeDetail(state: MapOf<RegisterState>, values: PersonDetail) {
    return state.mergeIn(['customerDetail'], values);
  }
  /** The personal form, with nothing typed but its invite code. */
  @Action('modal:clear:register')
  clear(state: MapOf<RegisterState>) {
    return state.merge({
      ...emptyForm,
      showAgreement: false,
      showEnterprise: false,
      showImproveInfo: false,
      showEnterpriseMoreInfo: false,
    });
  }
}
