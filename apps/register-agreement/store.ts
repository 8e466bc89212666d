import { succeeded } from '../../core/request/answer';
import { Actor, Store } from '../../core/state/store';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';

type State = { agreementString: string; isFailed: boolean };

class RegisterAgreementActor extends Actor<State> {
  defaultState() {
    return { agreementString: '', isFailed: false };
  }
  override sets = { 'agreement:getContent': 'agreementString', 'load:failed': 'isFailed' } as const;
}

export class RegisterAgreementStore extends Store<State> {
  override bindActor() {
    return [new RegisterAgreementActor()];
  }

  init = async (): Promise<void> => {
    const answer = await answerOf(loginModalWebapi.fetchBaseConfig());
    this.dispatch('load:failed', !succeeded(answer));
    if (succeeded(answer)) this.dispatch('agreement:getContent', answer.context.registerContent ?? '');
  };
}
