import { Component } from 'react';
import { AppState } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { CashierPage } from '~/tykit/biz/money/CashierPage';
import { PayOrderStore } from './store';

/** The cashier for one order, a whole purchase, a deposit or its rest, or a membership. */
class PayOrder extends Component<ScreenProps<'PayOrder'>> {
  store!: PayOrderStore;
  #offs: (() => void)[] = [];

  override componentDidMount() {
    const watching = AppState.addEventListener('change', this.store.handleAppStateChange);
    this.#offs = [() => watching.remove(), msg.on('payOrder:refresh', ({ tid }) => this.#refresh(tid))];
    return this.store.init(this.props.route.params);
  }
  /** Loads the bill again if the buyer has chosen this cashier's order in a list: it may have changed. */
  #refresh(tid: string): void {
    const { params } = this.props.route;
    if (tid === params.tid) void this.store.init(params);
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
    this.store.leave();
  }

  override render() {
    return <CashierPage />;
  }
}

export default CacheDecorator()(StoreProvider(PayOrderStore)(PayOrder));
