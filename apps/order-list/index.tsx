import { Component } from 'react';
import { AppState, View } from 'react-native';
import { readServerClock } from '../../api/serverClock';
import { msg } from '../../core/msg';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, StoreProvider } from '../../core/state/store';
import { openUserCentre } from '../../tykit/biz/account/userCentre';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { Loading } from '../../tykit/page/Loading';
import { useBackKey } from '../../tykit/page/useBackKey';
import { CategoryMask } from './components/CategoryMask';
import { KeywordBar } from './components/KeywordBar';
import { MoreMenu } from './components/MoreMenu';
import { Orders } from './components/Orders';
import { PickupCodeLayer } from './components/PickupCodeLayer';
import { TabBar } from './components/TabBar';
import { OrderListStore } from './store';

/** The buyer's orders, by what they wait for. */
class OrderList extends Component<ScreenProps<'OrderList'>> {
  store!: OrderListStore;
  #off = noop;

  override componentDidMount() {
    const watching = AppState.addEventListener('change', (state) => state === 'active' && void readServerClock());
    this.#off = () => watching.remove();
    return this.store.init(this.props.route.params.tabKey);
  }
  override componentWillUnmount() {
    this.#off();
    this.store.leave();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Top orderPay={this.props.route.params.orderPay} />
        <KeywordBar />
        <TabBar />
        <View style={{ flex: 1 }}>
          <Orders />
          {this.store.state().get('loadingStatus') && <Loading />}
          <CategoryMask />
        </View>
        <PickupCodeLayer />
        <MoreMenu />
      </View>
    );
  }
}

/** After a payment nobody wants back to the cashier. */
function Top({ orderPay }: { orderPay?: boolean }) {
  const back = () => (orderPay ? openUserCentre() : msg.emit('router: back'));
  useBackKey(true, back);
  return <Header title="我的订单" barColor="dark-content" onLeftMenuPress={back} />;
}

export default CacheDecorator()(StoreProvider(OrderListStore)(OrderList));
