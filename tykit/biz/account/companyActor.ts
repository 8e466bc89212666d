import { Map as ImmutableMap, type MapOf } from 'immutable';
import { Action, Actor } from '../../../core/state/store';
import type { EnterpriseInfo, LoginRecord, RegisterLimitSetting } from './records';

export type CompanyState = {
  enterpriseInfoVO: MapOf<Pick<EnterpriseInfo, keyof EnterpriseInfo>>;
  /** 1 under review, 2 approved, 3 refused; empty for a company that the server does not know yet. */
  enterpriseCheckState: number | '';
  /** Why it was refused. */
  enterpriseCheckTip: string;
  /** 1: an invite code is needed, where `openFlag` 1 says that there are any. */
  registerLimitType: number;
  openFlag: number;
};
type State = MapOf<CompanyState>;

const unknown = { enterpriseInfoVO: ImmutableMap({}), enterpriseCheckState: '', enterpriseCheckTip: '' } as const;

/** An enterprise's information while it is filled in, and how its review stands. */
export class CompanyActor extends Actor<CompanyState> {
  defaultState() {
    return { ...unknown, registerLimitType: 0, openFlag: 0 };
  }

  @Action('enterprise:record')
  take(state: State, record: LoginRecord) {
    const { enterpriseCheckState = '', enterpriseCheckReason, enterpriseInfoVO, inviteCode = '' } = record;
    return state.merge({
      enterpriseInfoVO: ImmutableMap({ ...enterpriseInfoVO, inviteCode }) as CompanyState['enterpriseInfoVO'],
      enterpriseCheckState,
      enterpriseCheckTip: enterpriseCheckReason ?? '',
    });
  }
  @Action('enterprise:clear')
  clear(state: State) {
    return state.merge(unknown);
  }
  @Action('field:setEnterpriseFieldValue')
  setField(state: State, { field, value }: { field: keyof EnterpriseInfo; value: string | number }) {
    return state.setIn(['enterpriseInfoVO', field], value);
  }
  @Action('set:registerLimitType')
  setLimits(state: State, { registerLimitType = 0, openFlag = 0 }: RegisterLimitSetting) {
    return state.merge({ registerLimitType, openFlag });
  }
}
