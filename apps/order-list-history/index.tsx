import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { OrdersFrame } from '~/tykit/biz/orders/list/OrdersFrame';
import { OrdersStore } from '~/tykit/biz/orders/list/store';
import { ordersView } from '~/tykit/biz/orders/list/view';
import { TyListView } from '~/tykit/list/TyListView';
import { Loading } from '~/tykit/page/Loading';
import { HistoryOrder } from './HistoryOrder';

const HistoryOrders = Relax<OrdersStore>()(
  ['form', 'orderListType', 'isSkeletonShow', 'initToRefresh', { tab: 'key', isLoading: 'loadingStatus' }],
  ({ relaxProps: { tab, form, orderListType, isLoading, isSkeletonShow, initToRefresh } }) =>
    tab !== undefined && (
      <View style={{ flex: 1 }}>
        <TyListView
          {...ordersView}
          url="/nporder/page"
          dataPropsName="context.npOrderVOPage.content"
          keyProps="orderId"
          params={{ ...form }}
          extraData={orderListType}
          loadingStatus={isSkeletonShow}
          toRefresh={initToRefresh}
          renderRow={(order, type) => <HistoryOrder order={order} orderListType={type} />}
        />
        {isLoading && <Loading />}
      </View>
    ),
);

/** Orders from the mall's former system. They can only be viewed. */
class OrderListHistory extends Component<ScreenProps<'OrderListHistory'>> {
  store!: OrdersStore;

  override componentDidMount() {
    const { tabKey, payload } = this.props.route.params;
    return this.store.init(tabKey, payload ?? '');
  }

  override render() {
    return (
      <OrdersFrame title="历史订单" orderPay={this.props.route.params.orderPay}>
        <HistoryOrders />
      </OrdersFrame>
    );
  }
}

export default CacheDecorator()(StoreProvider(OrdersStore)(OrderListHistory));
