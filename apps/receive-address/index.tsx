import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { AddressIncompleteModal } from '~/tykit/biz/address/AddressIncompleteModal';
import { screenBelow } from '~/tykit/biz/address/kept';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { AddressList } from './components/AddressList';
import { AddressListStore } from './store';

/** The buyer's delivery addresses. The screen manages them, or lets the buyer choose one for the screen before. */
class ReceiveAddress extends Component<ScreenProps<'UserReceiveAddress'>> {
  store!: AddressListStore;
  #off = noop;

  override componentDidMount() {
    const opener = screenBelow('UserReceiveAddress');
    if (opener) msg.emit('router: setParams', { opener });
    this.#off = msg.on('address-list:refresh', () => void this.store.init());
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    const { store } = this;
    const { params = {} } = this.props.route;
    const { addressList, isPulled, incomplete, toDelete } = store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="收货地址" />
        <LoadedPart load={store.init}>
          {() => (
            <AddressList
              addresses={addressList}
              isPulled={isPulled}
              onChoose={params.whereFrom ? undefined : (address) => store.choose(address, params)}
            />
          )}
        </LoadedPart>
        <AddressIncompleteModal visible={Boolean(incomplete)} onOk={() => store.edit(incomplete)} />
        <TyModal
          visible={Boolean(toDelete)}
          title="删除收货地址"
          content="您确认要删除所选收货地址？"
          cancelText="取消"
          confirmText="确定"
          onCancel={() => store.askToDelete()}
          onOk={store.deleteAddress}
        />
      </View>
    );
  }
}

export default StoreProvider(AddressListStore)(ReceiveAddress);
