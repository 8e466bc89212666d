import { tip } from '../../core/msg';
import { NETWORK_FAILURE, succeeded } from '../../core/request/answer';
import { Actor, Store } from '../../core/state/store';
import type { BrandGroup } from '../../tykit/biz/goods/brands';
import { groupsOf } from './groups';
import { type Brand, brandCenterWebapi } from './webapi';

type State = {
  /** Absent until it has been loaded. */
  brandList?: BrandGroup<Brand>[];
  searchText: string;
  refreshing: boolean;
};

class BrandCenterActor extends Actor<State> {
  defaultState() {
    return { brandList: undefined, searchText: '', refreshing: true };
  }
  override sets = { 'init:list': 'brandList', search: 'searchText', refresh: 'refreshing' } as const;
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
}
