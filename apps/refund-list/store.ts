import { noop } from '~/core/noop';
import { Actor, Store } from '~/core/state/store';
import { cancelReturn } from '~/tykit/biz/returns/ReturnActions';
import type { ReturnFlowState } from '~/tykit/constants';

/** By the state that each asks for. */
export const tabs: readonly (readonly [key: ReturnFlowState | undefined, label: string])[] = [
  [undefined, '全部'],
  ['INIT', '待审核'],
  ['AUDIT', '待填写物流'],
  ['DELIVERED', '待商家收货'],
  ['RECEIVED', '待退款'],
  ['COMPLETED', '已完成'],
  ['REJECT_REFUND', '拒绝退款'],
  ['REJECT_RECEIVE', '拒绝收货'],
  ['VOID', '已作废'],
];

type State = {
  isLoadingFlag: boolean;
  /** Loads the list anew. */
  toRefresh: () => unknown;
};

class RefundListActor extends Actor<State> {
  defaultState(): State {
    return { isLoadingFlag: true, toRefresh: noop };
  }
}

export class RefundListStore extends Store<State> {
  override bindActor() {
    return [new RefundListActor()];
  }
  cancel = (rid: string): Promise<void> => cancelReturn(rid, () => this.state().get('toRefresh')());
}
