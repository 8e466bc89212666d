import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg } from '~/core/msg';
import { isAnswered, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { cancelReturn } from '~/tykit/biz/returns/ReturnActions';

type State = {
  /** Absent until it has come. */
  detail?: Partial<ReturnOrderVO>;
  rejectReason: string;
  pointsIsOpen: boolean;
  isUnreachable: boolean;
};

class ReturnDetailActor extends Actor<State> {
  defaultState(): State {
    return { detail: undefined, rejectReason: '', pointsIsOpen: false, isUnreachable: false };
  }
}

export class ReturnDetailStore extends Store<State> {
  override bindActor() {
    return [new ReturnDetailActor()];
  }

  init = async (rid: string): Promise<void> => {
    const answer = await ask('POST /return/:rid', { rid });
    // Whose login has expired comes back to this return.
    if (!isAnswered(answer) || answer.isTold) return this.set({ isUnreachable: true });
    if (!succeeded(answer)) {
      tipFailure(answer);
      return msg.emit('router: replace', { routeName: 'RefundList' });
    }
    const { returnFlowState, rejectReason = '' } = answer.context;
    const isRefused = returnFlowState === 'REJECT_REFUND';
    this.set({
      isUnreachable: false,
      rejectReason: isRefused ? await this.#refusals(rid) : rejectReason,
      detail: answer.context,
    });
  };
  async #refusals(rid: string): Promise<string> {
    const answer = await ask('GET /account/refundOrders/:returnOrderNo', { returnOrderNo: rid });
    if (!succeeded(answer)) return '';
    return (answer.context.refundOrderResponseList ?? []).map(({ refuseReason = '' }) => `${refuseReason} `).join('');
  }

  basicRules = async (): Promise<void> => {
    const answer = await ask('GET /pointsConfig');
    this.set({ pointsIsOpen: succeeded(answer) && answer.context.status === 1 });
  };

  cancel = (rid: string): Promise<void> => cancelReturn(rid, () => msg.emit('router: refresh'));
}
