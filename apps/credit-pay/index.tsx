import { Component } from 'react';
import { AppState } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { CashierPage } from '~/tykit/biz/money/CashierPage';
import { CreditPayStore } from './store';

/** The cashier for a repayment of credit. */
class CreditPay extends Component<ScreenProps<'CreditPay'>> {
  store!: CreditPayStore;
  #watching?: { remove: () => void };

  override componentDidMount() {
    this.#watching = AppState.addEventListener('change', this.store.handleAppStateChange);
    return this.store.init(this.props.route.params.repayOrderCode ?? '');
  }
  override componentWillUnmount() {
    this.#watching?.remove();
    this.store.leave();
  }
  override render() {
    return <CashierPage />;
  }
}

export default CacheDecorator()(StoreProvider(CreditPayStore)(CreditPay));
