import { ask } from '~/api/ask';
import { Actor, Store } from '~/core/state/store';

type State = { agreementString: string };

class RegisterAgreementActor extends Actor<State> {
  defaultState() {
    return { agreementString: '' };
  }
}

export class RegisterAgreementStore extends Store<State> {
  override bindActor() {
    return [new RegisterAgreementActor()];
  }

  init = async () => {
    const answer = await ask('GET /system/baseConfig');
    this.set({ agreementString: answer.context?.registerContent ?? '' });
    return answer;
  };
}
