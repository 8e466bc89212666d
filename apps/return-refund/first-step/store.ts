import { ask } from '~/api/ask';
import type { ReturnApplyLine, ReturnOrderVO, ReturnType } from '~/api/records/returns';
import type { TradeVO } from '~/api/records/trade';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure, together } from '~/core/request/answer';
import { Actor, QL, Store } from '~/core/state/store';
import { NOT_RETURNABLE } from '~/tykit/biz/orders/applyRefund';
import { openReturnForm } from '~/tykit/biz/returns/openReturnForm';
import { Alert } from '~/tykit/modal/alerts';
import { extrasFor } from '../rules/extras';
import { applyLine, checkEvery, chosenOf, keepChoice, linesWith } from '../rules/lines';
import { isWholeRefund } from '../rules/offer';
import { refundFor } from '../rules/refund';

type State = {
  /** The choice is being sent. */
  loading: boolean;
  order: Partial<TradeVO>;
  returnOrderList: ReturnOrderVO[];
  /** The single line that is applied for; empty for the whole order. */
  skuId: string;
  skus: ReturnApplyLine[];
};

class FirstStepActor extends Actor<State> {
  defaultState(): State {
    return {
      loading: false,
      order: {},
      returnOrderList: [],
      skuId: '',
      skus: [],
    };
  }
}

/** Gifts and other extras of the order, each with the quantity that has to go back. */
export const extrasQL = QL('extras', ['order', 'skus', extrasFor]);
/** The whole order is refunded, without a choice of goods. */
export const isRefundQL = QL('isRefund', [
  'order',
  'skuId',
  ({ tradeState }: Partial<TradeVO>, skuId: string) => isWholeRefund(tradeState, skuId),
]);

export class FirstStepStore extends Store<State> {
  override bindActor() {
    return [new FirstStepActor()];
  }

  /** Loads the lines that can be returned. The buyer's earlier choice is kept, as far as it is still possible. */
  init = async (tid: string, skuId = ''): Promise<ApiResponse> => {
    const answer = await together(ask('GET /return/trade/:tid', { tid }), ask('GET /return/findByTid/:tid', { tid }));
    if (!succeeded(answer)) return answer;
    const [order, returnOrderList] = answer.context;
    const lines = (order.tradeItems ?? []).filter(({ canReturnNum = 0 }) => canReturnNum > 0).map(applyLine);
    // If there is nothing to choose from, all lines are ticked.
    const isAll = isWholeRefund(order.tradeState, skuId) || lines.length === 1;
    const skus = skuId ? linesWith(lines, skuId) : isAll ? checkEvery(lines, true) : lines;
    const before = this.state().get('skus');
    this.set({ order, returnOrderList, skuId, skus: keepChoice(skus, before) });
    // The buyer comes back from a return of all that was left.
    if (before.length && !skus.length) msg.emit('router: back');
    return answer;
  };

  #change(skuId: string, change: (line: ReturnApplyLine) => Partial<ReturnApplyLine>): void {
    const skus = this.state().get('skus');
    this.set({ skus: skus.map((line) => (line.skuId === skuId ? { ...line, ...change(line) } : line)) });
  }
  checkOne = (skuId: string): void => this.#change(skuId, ({ skuChecked }) => ({ skuChecked: !skuChecked }));
  changeNum = ({ skuId, skuNum }: { skuId: string; skuNum: number }): void =>
    this.#change(skuId, () => ({ num: skuNum }));
  checkAll = (allChecked: boolean): void => this.set({ skus: checkEvery(this.state().get('skus'), !allChecked) });

  /** Sends the choice to the mall, from which the second step reads it. */
  returnSkuSecond = async (returnType: ReturnType): Promise<void> => {
    const { loading, skus, returnOrderList, order } = this.state().toObject();
    const { id: tid } = order;
    if (loading || !tid) return;
    const returnItems = chosenOf(skus);
    if (!returnItems.length) return tip('请选择退货商品');
    const { price, points } = refundFor(returnItems, returnOrderList);
    this.set({ loading: true });
    const answer = await ask('POST /return/transfer', {
      body: {
        tid,
        returnGift: true,
        returnPreferentialIds: this.bigQuery(extrasQL).preferential.flatMap(({ skuId, num }) => (num ? skuId : [])),
        returnItems,
        returnPrice: { totalPrice: price },
        returnPoints: { applyPoints: points },
        returnType,
      },
    });
    this.set({ loading: false });
    if (succeeded(answer)) openReturnForm();
    else if (answer.code === NOT_RETURNABLE)
      Alert({ text: '存在不可退商品', fnText: '确定', fn: () => void this.init(tid) });
    else tipFailure(answer);
  };
}
