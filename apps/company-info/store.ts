import { Map as ImmutableMap, type MapOf } from 'immutable';
import { tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Action, Actor, Store } from '../../core/state/store';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { type CompanyRecord, companyInfoWebapi } from './webapi';

type State = {
  iepInfo: MapOf<CompanyRecord>;
  /** Only a record that has come can be sent back whole. */
  face: 'loading' | 'failed' | 'company';
};

class CompanyInfoActor extends Actor<State> {
  defaultState() {
    return { iepInfo: {}, face: 'loading' };
  }
  override sets = { 'iep:face': 'face' } as const;

  @Action('iep:getIepInfo')
  take(state: MapOf<State>, record: CompanyRecord) {
    return state.merge({ iepInfo: ImmutableMap(record) as MapOf<CompanyRecord>, face: 'company' });
  }
  @Action('iep:setIepInfo')
  set(state: MapOf<State>, { key, value }: { key: keyof CompanyRecord; value: number }) {
    return state.setIn(['iepInfo', key], value);
  }
}

export class CompanyInfoStore extends Store<State> {
  override bindActor() {
    return [new CompanyInfoActor()];
  }

  init = async (): Promise<void> => {
    this.dispatch('iep:face', 'loading');
    const answer = await answerOf(companyInfoWebapi.fetchIepInfo());
    if (succeeded(answer)) return this.dispatch('iep:getIepInfo', answer.context?.enterpriseInfoVO ?? {});
    tip(answer.message);
    this.dispatch('iep:face', 'failed');
  };

  setIepInfo = (key: keyof CompanyRecord, value: number): void => this.dispatch('iep:setIepInfo', { key, value });

  /** Sends the whole record back, with what this screen does not show. */
  updateIepInfo = async (): Promise<void> => {
    const answer = await answerOf(companyInfoWebapi.updateIepInfo(this.state().get('iepInfo').toObject()));
    tip(succeeded(answer) ? '保存成功' : answer.message);
  };
}
