import { ask } from '~/api/ask';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import type { BrandGroup } from '~/tykit/biz/goods/brands';
import { groupsOf } from './groups';

type State = {
  /** Absent until it has been loaded. */
  brandList?: readonly BrandGroup[];
  searchText: string;
  refreshing: boolean;
};

class BrandCenterActor extends Actor<State> {
  defaultState() {
    return { brandList: undefined, searchText: '', refreshing: true };
  }
}

export class BrandCenterStore extends Store<State> {
  /** Counts the questions: an answer to an earlier one comes too late. */
  #turn = 0;

  override bindActor() {
    return [new BrandCenterActor()];
  }

  /** Loads the brands that fit the search text. What is on show stays until they are there. */
  init = async (): Promise<void> => {
    const turn = ++this.#turn;
    this.set({ refreshing: true });
    const answer = await ask('GET /goods/brandCenter?likeBrandName', { likeBrandName: this.state().get('searchText') });
    if (turn !== this.#turn) return;
    if (succeeded(answer)) return this.set({ brandList: groupsOf(answer.context), refreshing: false });
    this.set({ refreshing: false });
    tipFailure(answer);
  };
}
