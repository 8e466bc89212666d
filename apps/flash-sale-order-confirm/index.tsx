import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { CheckoutBody } from '~/tykit/biz/checkout/views/CheckoutBody';
import { ConfirmDeliverySwitch } from '~/tykit/biz/checkout/views/ConfirmDeliverySwitch';
import { OrderBar } from '~/tykit/biz/checkout/views/OrderBar';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { FlashSaleStoreBlock } from './components/StoreBlock';
import { FlashSaleStorePriceBlock } from './components/StorePriceBlock';
import { FlashSaleOrderConfirmStore } from './store';

/** The checkout for flash sale goods that the buyer has won. */
class FlashSaleOrderConfirm extends Component {
  static override contextType = NavigationContext;
  store!: FlashSaleOrderConfirmStore;
  #offs = [noop];

  override componentDidMount() {
    this.#offs = [
      this.store.follow(this.context as ContextType<typeof NavigationContext>),
      msg.on('flash:order:confirm', this.store.refresh),
    ];
    return this.store.confirmInit();
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="确认订单" />
        <CheckoutBody foot={<Foot />}>
          <ConfirmDeliverySwitch />
          <FlashSaleStoreList />
          <FlashSaleStorePriceBlock />
        </CheckoutBody>
      </View>
    );
  }
}

const FlashSaleStoreList = Relax<FlashSaleOrderConfirmStore>()(['stores'], ({ relaxProps: { stores } }) =>
  stores.map((store) => <FlashSaleStoreBlock key={store.supplier.storeId} store={store} />),
);

const Foot = Relax<FlashSaleOrderConfirmStore>()(['submit'], ({ relaxProps: { submit } }) => (
  <OrderBar onSubmit={() => submit()} />
));

export default CacheDecorator()(StoreProvider(FlashSaleOrderConfirmStore)(FlashSaleOrderConfirm));
