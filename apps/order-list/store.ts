import { ask } from '../../api/ask';
import type { TradePageRequest, TradeVO } from '../../api/records/trade';
import { readServerClock } from '../../api/serverClock';
import { succeeded } from '../../core/request/answer';
import type { RouteParams } from '../../core/routes';
import { Actor, Store } from '../../core/state/store';
import type { Operation } from '../../tykit/biz/orders/buttons';
import type { MoreButtons } from '../../tykit/biz/orders/OrderListItem';
import { _operationButtons } from '../../tykit/biz/orders/operate';

export type TabKey = NonNullable<RouteParams['OrderList']['tabKey']>;

type State = {
  /** The tab; absent until the screen knows with which it opens. */
  key: TabKey | undefined;
  /** What the list asks for. */
  form: TradePageRequest;
  /** What is being looked for, as it is typed. */
  keywords: string;
  showCateMask: boolean;
  pointsIsOpen: boolean;
  /** A further page is on its way. */
  loadingStatus: boolean;
  orderListType: number;
  buyerModifyConsigneeFlag: boolean;
  /** The pick-up code on show. */
  ztCode: string | undefined;
  /** The open pop-up with an order's further buttons. */
  more: MoreButtons | undefined;
};

class OrderListActor extends Actor<State> {
  defaultState(): State {
    return {
      key: undefined,
      form: {},
      keywords: '',
      showCateMask: false,
      pointsIsOpen: false,
      loadingStatus: false,
      orderListType: 0,
      buyerModifyConsigneeFlag: false,
      ztCode: undefined,
      more: undefined,
    };
  }
}

/** A tab's key names a field of the filter and its value. */
export function filterOf(key: string): TradePageRequest {
  const [field, value] = key.split('-');
  return field ? { [field]: value } : {};
}

/** While somebody types, the list asks at most once in so many milliseconds. */
const PACE = 1_000;

export class OrderListStore extends Store<State> {
  #timer: ReturnType<typeof setTimeout> | undefined;
  #reload: () => unknown = () => undefined;

  override bindActor() {
    return [new OrderListActor()];
  }

  init = async (tabKey: TabKey = ''): Promise<void> => {
    this.changeTopActive(tabKey);
    await Promise.all([this.#loadShowType(), this.#loadAddressRule()]);
  };
  leave = (): void => clearTimeout(this.#timer);

  async #loadShowType(): Promise<void> {
    const answer = await ask('GET /config/orderListShowType');
    if (succeeded(answer)) this.set({ orderListType: answer.context.status ?? 0 });
  }
  async #loadAddressRule(): Promise<void> {
    const answer = await ask('GET /orderConfig/simplify');
    if (succeeded(answer)) this.set({ buyerModifyConsigneeFlag: Boolean(answer.context.buyerModifyConsigneeFlag) });
  }

  /** Another tab begins anew: nothing that was looked for before counts there, also not what was typed last. */
  changeTopActive = (key: TabKey): void => {
    if (key === this.state().get('key')) return;
    this.#stopTyping();
    this.set({ key, form: filterOf(key), keywords: '', loadingStatus: false });
  };
  tapTab = (key: TabKey): void => {
    this.changeTopActive(key);
    void readServerClock();
  };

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
    this.set({ form: { ...(keywords && { keywords }), ...filterOf(key) } });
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
    if (succeeded(answer) && Number(answer.context.status) === 1) this.set({ pointsIsOpen: true });
  }

  isSkeletonShow = (loadingStatus: boolean): void => this.set({ loadingStatus });
  /** After a change the list stays where it is. */
  initToRefresh = (_reload: unknown, renew: () => unknown): void => {
    this.#reload = renew;
  };
  updateZtCode = (ztCode?: string): void => this.set({ ztCode });
  handleReceiveChildren = (more?: MoreButtons): void => this.set({ more });

  operate = (text: Operation, order: TradeVO): unknown =>
    _operationButtons(text, order, { reload: () => this.#reload() });
}
