import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType, memo } from 'react';
import { View } from 'react-native';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { CheckoutBody } from '~/tykit/biz/checkout/views/CheckoutBody';
import { ConfirmDeliverySwitch } from '~/tykit/biz/checkout/views/ConfirmDeliverySwitch';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { ConfirmGiftsPanel } from './components/ConfirmGiftsPanel';
import { ConfirmNotices } from './components/ConfirmNotices';
import { ConfirmPayAndTotal } from './components/ConfirmPayAndTotal';
import { ConfirmSubmitBar } from './components/ConfirmSubmitBar';
import { FreightSheet } from './components/FreightSheet';
import { Reductions } from './components/Reductions';
import { ConfirmStoreList } from './components/StoreList';
import { OrderConfirmStore } from './store';

/** The checkout: the address, the choices for each store, and the payment. */
class OrderConfirm extends Component<ScreenProps<'OrderConfirm'>> {
  static override contextType = NavigationContext;
  store!: OrderConfirmStore;
  #off = noop;

  override componentDidMount() {
    this.#off = this.store.follow(this.context as ContextType<typeof NavigationContext>);
    this.store.cardType = this.props.route.params.giftCardType ?? undefined;
    return this.store.confirmInit();
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    return <Order buriedPointParams={this.props.route.params.buriedPointParams} />;
  }
}

/** Memoized: each part is drawn again only when its own values in the store change. */
const Order = memo(function Order({ buriedPointParams }: RouteParams['OrderConfirm']) {
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="确认订单" />
      <CheckoutBody foot={<ConfirmSubmitBar buriedPointParams={buriedPointParams} />}>
        <ConfirmNotices />
        <ConfirmDeliverySwitch />
        <ConfirmStoreList />
        <Reductions />
        <ConfirmPayAndTotal />
      </CheckoutBody>
      <ConfirmGiftsPanel />
      <FreightSheet />
    </View>
  );
});

export default CacheDecorator()(StoreProvider(OrderConfirmStore)(OrderConfirm));
