import { Component } from 'react';
import { ScrollView, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { InvoiceAddress, InvoiceForm } from './components/InvoiceForm';
import { TitleChooser } from './components/TitleChooser';
import { OrderInvoiceStore } from './store';

/** Whether one store's order gets an invoice, and which. */
class OrderInvoice extends Component<ScreenProps<'OrderInvoice'>> {
  store!: OrderInvoiceStore;

  override componentDidMount() {
    return this.load();
  }
  load = () => this.store.init(this.props.route.params.supplierId, this.props.route.params.isVirtualGoods);

  override render() {
    const phase = this.store.state().get('phase');
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="索取发票" />
        <RenewOnReturn run={this.store.refresh} />
        {phase === 'loading' && <Loading />}
        {phase === 'failed' && <LoadFailed onRetry={this.load} />}
        {phase === 'ready' && (
          <>
            <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
              <InvoiceForm />
              <InvoiceAddress />
            </ScrollView>
            <Choice />
            <TitleChooser />
          </>
        )}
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
