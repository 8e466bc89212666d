import { Actor, Store } from '~/core/state/store';

/** Seconds left, whatever the name says. */
type State = { minutes: number };

class ImproveResultActor extends Actor<State> {
  defaultState() {
    return { minutes: 5 };
  }
}

export class ImproveResultStore extends Store<State> {
  override bindActor() {
    return [new ImproveResultActor()];
  }
}
