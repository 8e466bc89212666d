import { ask } from '~/api/ask';
import type { TradePageRequest } from '~/api/records/trade';
import { readServerClock } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';

export type TabKey = NonNullable<RouteParams['OrderList']['tabKey']>;

export interface OrdersState {
  /** The tab; absent until the screen knows with which it opens. */
  key: TabKey | undefined;
  /** What the list asks for. */
  form: TradePageRequest;
  /** 0: the goods of an order by their pictures; otherwise one below the other. */
  orderListType: number;
  /** A further page is on its way. */
  loadingStatus: boolean;
}

export class OrdersActor extends Actor<OrdersState> {
  defaultState(): OrdersState {
    return { key: undefined, form: {}, orderListType: 0, loadingStatus: false };
  }
}

/** A list of orders: its tab, and what it asks for. `Own` is what a screen keeps besides. */
export class OrdersStore<Own = object> extends Store<OrdersState & Own> {
  #reload: () => unknown = () => undefined;
  #goodsType: TradePageRequest['goodsType'];

  override bindActor(): Actor<object>[] {
    return [new OrdersActor()];
  }
  protected keep = (values: Partial<OrdersState>): void => this.set(values as Partial<OrdersState & Own>);
  protected reload = (): unknown => this.#reload();

  /** `goodsType`: the only kind of goods whose orders it shows; an empty text stands for all kinds. */
  init = async (tabKey: TabKey = '', goodsType?: TradePageRequest['goodsType']): Promise<void> => {
    this.#goodsType = goodsType;
    this.changeTopActive(tabKey);
    const answer = await ask('GET /config/orderListShowType');
    if (succeeded(answer)) this.keep({ orderListType: answer.context.status ?? 0 });
  };

  /** Another tab begins anew. */
  changeTopActive = (key: TabKey): void => {
    if (key === this.state().get('key')) return;
    this.forgetTab();
    this.keep({ key, form: this.filterOf(key), loadingStatus: false });
  };
  /** Drops what a screen keeps for the tab that is left. */
  protected forgetTab(): void {}
  /** The tab belongs to the route: a reload keeps it, and who is led to another tab finds a list of its own. */
  tapTab = (key: TabKey): void => {
    this.changeTopActive(key);
    msg.emit('router: setParams', { tabKey: key });
    void readServerClock();
  };
  /** A tab's key names a field of the filter and its value. */
  protected filterOf(key: TabKey): TradePageRequest {
    const [field, value] = key.split('-');
    return { ...(this.#goodsType !== undefined && { goodsType: this.#goodsType }), ...(field && { [field]: value }) };
  }

  isSkeletonShow = (loadingStatus: boolean): void => this.keep({ loadingStatus });
  /** After a change the list stays where it is. */
  initToRefresh = (_reload: unknown, renew: () => unknown): void => {
    this.#reload = renew;
  };
}
