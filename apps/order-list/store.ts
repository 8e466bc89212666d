import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { succeeded } from '~/core/request/answer';
import { Actor } from '~/core/state/store';
import { pause } from '~/core/util/pause';
import type { ListRules, Operation } from '~/tykit/biz/orders/buttons';
import { OrdersActor, OrdersStore } from '~/tykit/biz/orders/list/store';
import type { MoreButtons } from '~/tykit/biz/orders/OrderListItem';
import { _operationButtons } from '~/tykit/biz/orders/operate';

type State = {
  /** The search text as it is typed. */
  keywords: string;
  showCateMask: boolean;
  pointsIsOpen: boolean;
  rules: ListRules;
  /** The pick-up code on show. */
  ztCode: string | undefined;
  /** The open pop-up with an order's further buttons. */
  more: MoreButtons | undefined;
};

class OrderListActor extends Actor<State> {
  defaultState(): State {
    return {
      keywords: '',
      showCateMask: false,
      pointsIsOpen: false,
      rules: {},
      ztCode: undefined,
      more: undefined,
    };
  }
}

/** Milliseconds between searches while the buyer types. */
const PACE = 1_000;

export class OrderListStore extends OrdersStore<State> {
  /** Identifies the current pause between two searches; undefined while the buyer isn't typing. */
  #typing: object | undefined;

  override bindActor() {
    return [new OrdersActor(), new OrderListActor()];
  }

  loadAddressRule = async (): Promise<void> => {
    const answer = await ask('GET /orderConfig/simplify');
    if (succeeded(answer))
      this.set({ rules: { buyerModifyConsigneeFlag: Boolean(answer.context.buyerModifyConsigneeFlag) } });
  };
  /** Another tab starts without the search text, including text that hasn't been searched for yet. */
  protected override forgetTab(): void {
    this.#typing = undefined;
    this.set({ keywords: '' });
  }

  /** Searches for the first letter at once, then for the latest text after each pause. */
  handleQueryString = async (keywords: string): Promise<void> => {
    this.set({ keywords });
    if (this.#typing) return;
    this.#search();
    const typing = {};
    this.#typing = typing;
    await pause(PACE);
    if (typing !== this.#typing) return;
    this.#typing = undefined;
    const { keywords: latest, form } = this.state().toObject();
    if (latest !== (form.keywords ?? '')) await this.handleQueryString(latest);
  };
  /** Searches at once, for the search key of the keyboard. */
  search = (): void => {
    this.#typing = undefined;
    this.#search();
  };
  #search(): void {
    const { key = '', keywords } = this.state().toObject();
    this.set({ form: { ...(keywords && { keywords }), ...this.filterOf(key) } });
  }

  changeCateMask = (): void => {
    const isOpen = this.state().get('showCateMask');
    if (!isOpen) void this.#loadPointsRule();
    this.set({ showCateMask: !isOpen });
  };
  async #loadPointsRule(): Promise<void> {
    const answer = await ask('GET /pointsConfig');
    if (succeeded(answer) && answer.context.status === 1) this.set({ pointsIsOpen: true });
  }

  updateZtCode = (ztCode?: string): void => this.set({ ztCode });
  handleReceiveChildren = (more?: MoreButtons): void => this.set({ more });

  operate = (text: Operation, order: TradeVO): unknown => _operationButtons(text, order, { reload: this.reload });
}
