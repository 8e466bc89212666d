import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { OrdersFrame } from '~/tykit/biz/orders/list/OrdersFrame';
import { PickupCodeLayer } from '~/tykit/biz/orders/list/PickupCodeLayer';
import { CategoryMask } from './components/CategoryMask';
import { KeywordBar } from './components/KeywordBar';
import { MoreMenu } from './components/MoreMenu';
import { Orders } from './components/Orders';
import { TabBar } from './components/TabBar';
import { OrderListStore } from './store';

/** The buyer's orders, in tabs by their state. */
class OrderList extends Component<ScreenProps<'OrderList'>> {
  store!: OrderListStore;

  override componentDidMount() {
    void this.store.loadAddressRule();
    return this.store.init(this.props.route.params.tabKey);
  }

  override render() {
    return (
      <OrdersFrame title="我的订单" orderPay={this.props.route.params.orderPay}>
        <KeywordBar />
        <TabBar />
        <View style={{ flex: 1 }}>
          <Orders />
          <CategoryMask />
        </View>
        <ShownCode />
        <MoreMenu />
      </OrdersFrame>
    );
  }
}

const ShownCode = Relax<OrderListStore>()(['ztCode', 'updateZtCode'], ({ relaxProps: { ztCode, updateZtCode } }) => (
  <PickupCodeLayer code={ztCode} onClose={() => updateZtCode()} />
));

export default CacheDecorator()(StoreProvider(OrderListStore)(OrderList));
