import { ask } from '~/api/ask';
import type { CustomerPointsExpireResponse } from '~/api/records/membership';
import { succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';

type State = {
  /** The loading indicator covers the screen. */
  loadingStatus: boolean;
  /** Absent until loaded. */
  pointsValue?: number;
  pointsRule: string;
  /** The dialog with the rules is open. */
  layerVisible: boolean;
  willExpirePointsData: CustomerPointsExpireResponse;
};

class PointsListActor extends Actor<State> {
  defaultState() {
    return {
      loadingStatus: true,
      pointsValue: undefined,
      pointsRule: '',
      layerVisible: false,
      willExpirePointsData: {},
    };
  }
}

export class PointsListStore extends Store<State> {
  override bindActor() {
    return [new PointsListActor()];
  }

  /** Values that fail to load keep their last state. The history reports its own failures. */
  init = async (): Promise<void> => {
    await Promise.all([this.#loadBalance(), this.#loadExpiring(), this.#loadRules()]);
  };
  async #loadBalance(): Promise<void> {
    const answer = await ask('GET /customer/customerCenter');
    if (succeeded(answer)) this.set({ pointsValue: answer.context.pointsAvailable ?? 0 });
  }
  async #loadExpiring(): Promise<void> {
    const answer = await ask('GET /customer/points/expire');
    if (succeeded(answer)) this.set({ willExpirePointsData: answer.context });
  }
  async #loadRules(): Promise<void> {
    const answer = await ask('GET /pointsConfig/queryWithDb');
    if (succeeded(answer)) this.set({ pointsRule: answer.context.remark ?? '' });
  }

  isSkeletonShow = (loadingStatus: boolean): void => this.set({ loadingStatus });
  changeLayer = (): void => this.set({ layerVisible: !this.state().get('layerVisible') });
}
