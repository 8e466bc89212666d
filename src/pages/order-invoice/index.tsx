import { Component } from 'react';
import { ScrollView, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { InvoiceAddress, InvoiceForm } from './components/InvoiceForm';
import { TitleChooser } from './components/TitleChooser';
import { OrderInvoiceStore } from './store';

/** Chooses the invoice for the order of one store, or none. */
class OrderInvoice extends Component<ScreenProps<'OrderInvoice'>> {
  store!: OrderInvoiceStore;

  override render() {
    const { supplierId, isVirtualGoods } = this.props.route.params;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="索取发票" />
        <LoadedPart load={() => this.store.load(supplierId, isVirtualGoods)}>
          {() => (
            <>
              <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
                <InvoiceForm />
                <InvoiceAddress />
              </ScrollView>
              <Choice />
              <TitleChooser />
            </>
          )}
        </LoadedPart>
      </View>
    );
  }
}

const Choice = Relax<OrderInvoiceStore>()(['decline', 'submit'], ({ relaxProps: { decline, submit } }) => (
  <BottomBar>
    <ButtonPair other={{ text: '不开发票', onPress: decline }} main={{ text: '提交申请', onPress: submit }} />
  </BottomBar>
));

export default CacheDecorator()(StoreProvider(OrderInvoiceStore)(OrderInvoice));
