import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView, View } from 'react-native';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, Relax, StoreProvider } from '../../core/state/store';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { Loading } from '../../tykit/page/Loading';
import { onReturn } from '../../tykit/page/onReturn';
import { TYEmpty } from '../../tykit/page/TYEmpty';
import { ConfirmDeliverySwitch } from './components/ConfirmDeliverySwitch';
import { ConfirmGiftsPanel } from './components/ConfirmGiftsPanel';
import { ConfirmNotices } from './components/ConfirmNotices';
import { ConfirmPayAndTotal } from './components/ConfirmPayAndTotal';
import { ConfirmSubmitBar } from './components/ConfirmSubmitBar';
import { FreightSheet } from './components/FreightSheet';
import { Reductions } from './components/Reductions';
import { ConfirmStoreList } from './components/StoreList';
import { OrderConfirmStore } from './store';

/** What is about to be ordered: where it goes, what is chosen for each store, how it is paid. */
class OrderConfirm extends Component<ScreenProps<'OrderConfirm'>> {
  static override contextType = NavigationContext;
  store!: OrderConfirmStore;
  #offs: (() => void)[] = [];

  override componentDidMount() {
    const navigation = this.context as ContextType<typeof NavigationContext>;
    this.#offs = [
      onReturn(navigation, () => this.store.confirmInit()),
      navigation?.addListener('blur', this.store.leave) ?? noop,
    ];
    return this.store.confirmInit(this.props.route.params.buyType);
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
    this.store.leave();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="确认订单" barColor="dark-content" />
        <Body buriedPointParams={this.props.route.params.buriedPointParams} />
        <ConfirmGiftsPanel />
        <FreightSheet />
      </View>
    );
  }
}

const Body = Relax<OrderConfirmStore, Pick<ScreenProps<'OrderConfirm'>['route']['params'], 'buriedPointParams'>>()(
  { loading: 'loading', isUnreachable: 'isUnreachable', failure: 'failure', stores: 'stores', confirmInit: noop },
  ({ buriedPointParams, relaxProps: { loading, isUnreachable, failure, stores, confirmInit } }) => {
    if (isUnreachable) return <LoadFailed onRetry={() => void confirmInit()} />;
    if (failure) return <TYEmpty desc={failure} />;
    if (!stores.length) return <Loading />;
    return (
      <KeyboardAvoidingView behavior={Platform.OS === 'ios' ? 'padding' : undefined} style={{ flex: 1 }}>
        {loading && <Loading />}
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: look.edge }}>
          <ConfirmNotices />
          <ConfirmDeliverySwitch />
          <ConfirmStoreList />
          <Reductions />
          <ConfirmPayAndTotal />
        </ScrollView>
        <ConfirmSubmitBar buriedPointParams={buriedPointParams} />
      </KeyboardAvoidingView>
    );
  },
);

export default CacheDecorator()(StoreProvider(OrderConfirmStore)(OrderConfirm));
