import type { MapOf } from 'immutable';
import { tip } from '../../core/msg';
import { NETWORK_FAILURE, succeeded } from '../../core/request/answer';
import { Action, Actor, Store } from '../../core/state/store';
import { type BrandGroup, groupsOf } from './groups';
import { brandCenterWebapi } from './webapi';

type State = {
  /** Absent until it has been loaded. */
  brandList?: BrandGroup[];
  /** The group that the list stands at. */
  chosenIndex: number;
  searchText: string;
  refreshing: boolean;
};

class BrandCenterActor extends Actor<State> {
  defaultState() {
    return { brandList: undefined, chosenIndex: 0, searchText: '', refreshing: true };
  }
  override sets = { position: 'chosenIndex', search: 'searchText', refresh: 'refreshing' } as const;

  @Action('init:list')
  show(state: MapOf<State>, brandList: BrandGroup[]) {
    return state.merge({ brandList, chosenIndex: 0 });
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
    this.dispatch('refresh', true);
    const answer = await brandCenterWebapi.getBrands(this.state().get('searchText')).catch(() => undefined);
    if (turn !== this.#turn) return;
    this.transaction(() => {
      this.dispatch('refresh', false);
      if (answer && succeeded(answer)) this.dispatch('init:list', groupsOf(answer.context ?? {}));
      else tip((answer ?? NETWORK_FAILURE).message);
    });
  };

  searchText = (text: string): void => this.dispatch('search', text);
  position = (index: number): void => {
    if (index !== this.state().get('chosenIndex')) this.dispatch('position', index);
  };
}
