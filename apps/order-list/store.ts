import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { succeeded } from '~/core/request/answer';
import { Actor } from '~/core/state/store';
import type { ListRules, Operation } from '~/tykit/biz/orders/buttons';
import { OrdersActor, OrdersStore } from '~/tykit/biz/orders/list/store';
import type { MoreButtons } from '~/tykit/biz/orders/OrderListItem';
import { _operationButtons } from '~/tykit/biz/orders/operate';

type State = {
  /** What is being looked for, as it is typed. */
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

/** While somebody types, the list asks at most once in so many milliseconds. */
const PACE = 1_000;

export class OrderListStore extends OrdersStore<State> {
  #timer: ReturnType<typeof setTimeout> | undefined;

  override bindActor() {
    return [new OrdersActor(), new OrderListActor()];
  }

  loadAddressRule = async (): Promise<void> => {
    const answer = await ask('GET /orderConfig/simplify');
    if (succeeded(answer))
      this.set({ rules: { buyerModifyConsigneeFlag: Boolean(answer.context.buyerModifyConsigneeFlag) } });
  };
  leave = (): void => clearTimeout(this.#timer);

  /** Nothing that was looked for counts on another tab, also not what was typed last. */
  protected override forgetTab(): void {
    this.#stopTyping();
    this.set({ keywords: '' });
  }

  /** The first letter counts at once, then the latest text once in a while. */
  handleQueryString = (keywords: string): void => {
    this.set({ keywords });
    if (this.#timer) return;
    this.#search();
    this.#timer = setTimeout(() => {
      this.#timer = undefined;
      if (this.state().get('keywords') !== (this.state().get('form').keywords ?? ''))
        this.handleQueryString(this.state().get('keywords'));
    }, PACE);
  };
  /** The key of the keyboard: the list asks now. */
  search = (): void => {
    this.#stopTyping();
    this.#search();
  };
  #search(): void {
    const { key = '', keywords } = this.state().toObject();
    this.set({ form: { ...(keywords && { keywords }), ...this.filterOf(key) } });
  }
  #stopTyping(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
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
