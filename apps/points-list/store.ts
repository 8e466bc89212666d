import type { MapOf } from 'immutable';
import { succeeded } from '../../core/request/answer';
import { Action, Actor, Store } from '../../core/state/store';
import { type ExpiringPoints, pointsListWebapi } from './webapi';

type State = {
  /** The loading badge lies over the screen. */
  loadingStatus: boolean;
  pointsValue: number;
  pointsRule: string;
  /** The rules are open. */
  layerVisible: boolean;
  willExpirePointsData: ExpiringPoints;
};

class PointsListActor extends Actor<State> {
  defaultState() {
    return {
      loadingStatus: true,
      pointsValue: 0,
      pointsRule: '',
      layerVisible: false,
      willExpirePointsData: undefined,
    };
  }
  override sets = {
    'goodSkeleton:show': 'loadingStatus',
    'points:value': 'pointsValue',
    'points:rule': 'pointsRule',
    'points:willExpire': 'willExpirePointsData',
  } as const;

  @Action('change: layerVisible')
  toggleLayer(state: MapOf<State>) {
    return state.update('layerVisible', (open) => !open);
  }
}

export class PointsListStore extends Store<State> {
  override bindActor() {
    return [new PointsListActor()];
  }

  /** The balance, and what of it is about to expire. Each stands also while the other can't be had. */
  init = async (): Promise<void> => {
    await Promise.allSettled([
      pointsListWebapi.queryPointsInfo().then((answer) => {
        if (succeeded(answer)) this.dispatch('points:value', answer.context.pointsAvailable ?? 0);
      }),
      pointsListWebapi.queryWillExpirePoints().then((answer) => {
        if (succeeded(answer)) this.dispatch('points:willExpire', answer.context);
      }),
    ]);
  };

  rule = async (): Promise<void> => {
    const answer = await pointsListWebapi.pointsRemarkRules();
    if (succeeded(answer)) this.dispatch('points:rule', answer.context.remark ?? '');
  };

  isSkeletonShow = (flag: boolean): void => this.dispatch('goodSkeleton:show', flag);
  changeLayer = (): void => this.dispatch('change: layerVisible');
}
