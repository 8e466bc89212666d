import { Map as ImmutableMap, type MapOf } from 'immutable';
import { Action, Actor } from '../../core/state/store';
import { enterpriseAgreement } from '../../tykit/biz/account/enterpriseAgreement';
import type { EnterpriseInfo, PersonDetail, RegisterLimitSetting } from '../../tykit/biz/account/records';
import { userAgreement } from '../../tykit/biz/account/userAgreement';

export type RegisterState = {
  registerAccount: string;
  registerCode: string;
  registerPass: string;
  showRegisterPass: boolean;
  inviteCode: string;
  /** 1: an invite code is needed, where `openFlag` 1 says that there are any. */
  registerLimitType: number;
  openFlag: number;

  /** The open texts. */
  showAgreement: boolean;
  showEnterpriseAgreement: boolean;
  showPrivacyPolicyAgreement: boolean;
  showUserRegistrationAgreement: boolean;

  enterpriseInfoVO: MapOf<Pick<EnterpriseInfo, keyof EnterpriseInfo>>;

  /** The region panel of the account's completion is open, and what was chosen there. */
  pickerShow: boolean;
  areaInfo: string;
};
type State = MapOf<RegisterState>;

const not = (flag: boolean) => !flag;

export const companyOf = (info: EnterpriseInfo = {}) => ImmutableMap(info) as RegisterState['enterpriseInfoVO'];

export class RegisterActor extends Actor<RegisterState> {
  defaultState() {
    return {
      registerAccount: '',
      registerCode: '',
      registerPass: '',
      showRegisterPass: false,
      inviteCode: '',
      registerLimitType: 0,
      openFlag: 0,
      showAgreement: false,
      showEnterpriseAgreement: false,
      showPrivacyPolicyAgreement: false,
      showUserRegistrationAgreement: false,
      enterpriseInfoVO: companyOf(),
      pickerShow: false,
      areaInfo: '',
    };
  }
  override sets = { 'change:picker:show': 'pickerShow', 'set:areaInfo': 'areaInfo' } as const;

  @Action('field:value')
  setValue(state: State, { field, value }: { field: keyof RegisterState; value: never }) {
    return state.set(field, value);
  }
  @Action('modal:clear:register')
  clear(state: State) {
    return state.merge({
      registerAccount: '',
      registerPass: '',
      registerCode: '',
      showRegisterPass: false,
      showAgreement: false,
      showEnterpriseAgreement: false,
      showPrivacyPolicyAgreement: false,
      showUserRegistrationAgreement: false,
      pickerShow: false,
    });
  }
  @Action('set:registerLimitType')
  setLimits(state: State, { registerLimitType = 0, openFlag = 0 }: RegisterLimitSetting) {
    return state.merge({ registerLimitType, openFlag });
  }

  @Action('loginModal:toggleShowAgreement')
  toggleAgreement(state: State) {
    return state.update('showAgreement', not);
  }
  @Action('loginModal:toggleShowEnterpriseAgreement')
  toggleEnterpriseAgreement(state: State) {
    return state.update('showEnterpriseAgreement', not);
  }
  @Action('loginModal:toggleShowPrivacyPolicyAgreement')
  togglePrivacyPolicy(state: State) {
    return state.update('showPrivacyPolicyAgreement', not);
  }
  @Action('loginModal:userRegistrationAgreement')
  toggleUserAgreement(state: State) {
    return state.update('showUserRegistrationAgreement', not);
  }

  @Action('field:setEnterpriseFieldValue')
  setEnterpriseField(state: State, { field, value }: { field: keyof EnterpriseInfo; value: string | number }) {
    return state.setIn(['enterpriseInfoVO', field], value);
  }
}

export type CustomerDetailState = { customerDetail: MapOf<Required<PersonDetail>> };

const emptyDetail = {
  customerId: '',
  customerName: '',
  provinceId: '',
  cityId: '',
  areaId: '',
  streetId: '',
  customerAddress: '',
  contactName: '',
  contactPhone: '',
};

/** What a person fills in to complete an account. */
export class CustomerDetailActor extends Actor<CustomerDetailState> {
  defaultState() {
    return { customerDetail: emptyDetail };
  }
  @Action('change:customerDetailField')
  setField(state: MapOf<CustomerDetailState>, { field, value }: { field: keyof PersonDetail; value: string }) {
    return state.setIn(['customerDetail', field], value);
  }
  @Action('detail:area')
  setArea(state: MapOf<CustomerDetailState>, [provinceId, cityId, areaId, streetId]: (string | number)[]) {
    return state.mergeIn(['customerDetail'], { provinceId, cityId, areaId, streetId });
  }
  @Action('init:customerDetail')
  empty(state: MapOf<CustomerDetailState>) {
    return state.mergeIn(['customerDetail'], emptyDetail);
  }
}

/** Enterprises can register. */
export class IepFlagActor extends Actor<{ iepFlag: boolean }> {
  defaultState() {
    return { iepFlag: true };
  }
  override sets = { 'enterprise:iepFlag': 'iepFlag' } as const;
}

export type AgreementState = {
  registerContent: string;
  registerEnterpriseContent: string;
  privacyPolicyContent: string;
  /** The user is asked to agree first. */
  isAgreeModal: boolean;
};

/** The texts that users agree to. */
export class AgreementActor extends Actor<AgreementState> {
  defaultState() {
    return {
      registerContent: userAgreement,
      registerEnterpriseContent: enterpriseAgreement,
      privacyPolicyContent: '',
      isAgreeModal: false,
    };
  }
  override sets = {
    'agree:registerContent': 'registerContent',
    'agree:registerEnterpriseContent': 'registerEnterpriseContent',
    'agree:privacyPolicyContent': 'privacyPolicyContent',
    'change:isAgreeModal': 'isAgreeModal',
  } as const;
}
