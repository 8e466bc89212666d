import { ask } from '~/api/ask';
import type { TradePageRequest } from '~/api/records/trade';
import { readServerClock } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';

export type TabKey = NonNullable<RouteParams['OrderList']['tabKey']>;

export interface OrdersState {
  /** The present tab; undefined until the screen knows with which one it opens. */
  key: TabKey | undefined;
  /** The request parameters of the list. */
  form: TradePageRequest;
  /** 0: only pictures of an order's goods; otherwise the goods one below the other. */
  orderListType: number;
  /** A further page is loading. */
  loadingStatus: boolean;
}

export class OrdersActor extends Actor<OrdersState> {
  defaultState(): OrdersState {
    return { key: undefined, form: {}, orderListType: 0, loadingStatus: false };
  }
}

/** The store of an order list: its tab and its request. `Own` is the additional state of a screen. */
export class OrdersStore<Own = object> extends Store<OrdersState & Own> {
  #reload: () => unknown = () => undefined;
  #goodsType: TradePageRequest['goodsType'];

  override bindActor(): Actor<object>[] {
    return [new OrdersActor()];
  }
  /** Sets values of the state that all order lists have in common. */
  protected setCommon = (values: Partial<OrdersState>): void => this.set(values as Partial<OrdersState & Own>);
  protected reload = (): unknown => this.#reload();

  /** `goodsType` limits the list to orders for that kind of goods; an empty text means all kinds. */
  init = async (tabKey: TabKey = '', goodsType?: TradePageRequest['goodsType']): Promise<void> => {
    this.#goodsType = goodsType;
    this.changeTopActive(tabKey);
    const answer = await ask('GET /config/orderListShowType');
    if (succeeded(answer)) this.setCommon({ orderListType: answer.context.status ?? 0 });
  };

  /** Switches to another tab, whose list starts empty. */
  changeTopActive = (key: TabKey): void => {
    if (key === this.state().get('key')) return;
    this.forgetTab();
    this.setCommon({ key, form: this.filterOf(key), loadingStatus: false });
  };
  /** Override it to drop state that belongs to the tab that is left. */
  protected forgetTab(): void {}
  /** Called when the user taps a tab. The route stores it: a reload keeps it, and other tabs open their own list. */
  tapTab = (key: TabKey): void => {
    this.changeTopActive(key);
    msg.emit('router: setParams', { tabKey: key });
    void readServerClock();
  };
  /** The key of a tab consists of a filter field and its value. */
  protected filterOf(key: TabKey): TradePageRequest {
    const [field, value] = key.split('-');
    return { ...(this.#goodsType !== undefined && { goodsType: this.#goodsType }), ...(field && { [field]: value }) };
  }

  isSkeletonShow = (loadingStatus: boolean): void => this.setCommon({ loadingStatus });
  /** After a change the list is renewed in place, and keeps its scroll position. */
  initToRefresh = (_reload: unknown, renew: () => unknown): void => {
    this.#reload = renew;
  };
}
