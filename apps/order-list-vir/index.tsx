import { Component } from 'react';
import type { TradeVO } from '~/api/records/trade';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import type { ListRules, Operation } from '~/tykit/biz/orders/buttons';
import { OrdersFrame } from '~/tykit/biz/orders/list/OrdersFrame';
import { OrderTabs } from '~/tykit/biz/orders/list/OrderTabs';
import { OrdersStore, type TabKey } from '~/tykit/biz/orders/list/store';
import { Trades } from '~/tykit/biz/orders/list/Trades';
import { _operationButtons } from '~/tykit/biz/orders/operate';

const VIRTUAL_GOODS = 1;
const rules: ListRules = { isVirtualList: true };
const tabs: readonly (readonly [label: string, key: TabKey])[] = [
  ['全部订单', ''],
  ['待付款', 'payState-NOT_PAID'],
  ['待收货', 'flowState-DELIVERED'],
  ['已完成', 'flowState-COMPLETED'],
];
/** Coupons arrive with the payment, so their orders need no tab for pending deliveries. */
const couponTabs = tabs.filter(([label]) => label !== '待收货');

class OrderListVirStore extends OrdersStore {
  operate = (text: Operation, order: TradeVO): unknown =>
    _operationButtons(text, order, { reload: this.reload, isVirtualList: true });
}

const Tabs = Relax<OrderListVirStore, { goodsType: number }>()(
  ['tapTab', { active: 'key' }],
  ({ goodsType, relaxProps: { active, tapTab } }) => (
    // Keeps three tabs as narrow as four.
    <OrderTabs tabs={goodsType === VIRTUAL_GOODS ? tabs : couponTabs} active={active} onPress={tapTab} tabWidth="25%" />
  ),
);

/** The buyer's orders of virtual goods, or of e-coupons. */
class OrderListVir extends Component<ScreenProps<'OrderListVir'>> {
  store!: OrderListVirStore;

  override componentDidMount() {
    const { tabKey, payload } = this.props.route.params;
    return this.store.init(tabKey, payload === undefined ? '' : Number(payload));
  }

  override render() {
    const { payload, orderPay } = this.props.route.params;
    return (
      <OrdersFrame title="我的订单" orderPay={orderPay}>
        <Tabs goodsType={Number(payload)} />
        <Trades rules={rules} onOperation={this.store.operate} />
      </OrdersFrame>
    );
  }
}

export default CacheDecorator()(StoreProvider(OrderListVirStore)(OrderListVir));
