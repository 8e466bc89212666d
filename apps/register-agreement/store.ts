import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';

type State = { agreementString: string; isFailed: boolean };

class RegisterAgreementActor extends Actor<State> {
  defaultState() {
    return { agreementString: '', isFailed: false };
  }
}

export class RegisterAgreementStore extends Store<State> {
  override bindActor() {
    return [new RegisterAgreementActor()];
  }

  init = async (): Promise<void> => {
    const answer = await ask('GET /system/baseConfig');
    this.set({ isFailed: !succeeded(answer), agreementString: answer.context?.registerContent ?? '' });
  };
}
