import { ask } from '~/api/ask';
import type { EnterpriseInfo } from '~/api/records/account';
import { tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { drafts } from '~/tykit/form/drafts';

type State = {
  iepInfo: EnterpriseInfo;
  /** Only a record that has come can be sent back whole. */
  face: 'loading' | 'failed' | 'company';
};

const DRAFT = 'company info';

class CompanyInfoActor extends Actor<State> {
  defaultState(): State {
    return { iepInfo: {}, face: 'loading' };
  }
}

export class CompanyInfoStore extends Store<State> {
  override bindActor() {
    return [new CompanyInfoActor()];
  }

  init = async (): Promise<void> => {
    this.set({ face: 'loading' });
    const answer = await ask('GET /enterpriseInfo');
    if (succeeded(answer)) {
      return this.set({ iepInfo: drafts.over(DRAFT, answer.context.enterpriseInfoVO ?? {}), face: 'company' });
    }
    tipFailure(answer);
    this.set({ face: 'failed' });
  };

  setIepInfo = (change: EnterpriseInfo): void => {
    drafts.keep(DRAFT, change);
    this.set({ iepInfo: { ...this.state().get('iepInfo'), ...change } });
  };

  /** Sends the whole record back, with what this screen does not show. */
  updateIepInfo = async (): Promise<void> => {
    const answer = await ask('PUT /enterpriseInfo', { body: this.state().get('iepInfo') });
    if (!succeeded(answer)) return tipFailure(answer);
    drafts.drop(DRAFT);
    tip('保存成功');
  };
}
