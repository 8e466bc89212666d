import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useWayOn } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { AddressSelectNew } from './components/address-select-new';
import { UserAddressEditShopPart } from './components/UserAddressEditShopPart';
import { AddressEditStore } from './store';

/** Adds a delivery address, or edits the one in the route. */
class ReceiveAddressEditShop extends Component<ScreenProps<'UserAddressEditShop'>> {
  store!: AddressEditStore;
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on('userAddressEditShopRouter: back', () => void this.store.takeMapPick());
    return this.store.init(this.#isNew);
  }
  override componentWillUnmount() {
    this.#off();
  }
  get #isNew(): boolean {
    return Number(this.props.route.params?.addressId ?? -1) === -1;
  }
  #load = () => this.store.load(this.props.route.params?.addressId ?? '');

  #renderForm = () => (
    <>
      <UserAddressEditShopPart />
      <SaveBar save={this.store.saveAddress} />
    </>
  );

  override render() {
    const { address, isAddressSelectNew } = this.store.state().toObject();
    const { provinceId, cityId, areaId, streetId } = address;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={this.#isNew ? '新增收货地址' : '编辑收货地址'} />
        {this.#isNew ? (
          this.#renderForm()
        ) : (
          <LoadedPart load={this.#load}>
            {() => (address.deliveryAddressId ? this.#renderForm() : <TYEmpty desc="收货地址不存在" />)}
          </LoadedPart>
        )}
        <AddressSelectNew
          visible={isAddressSelectNew}
          areaIds={[provinceId, cityId, areaId, streetId].flatMap((id) => (id ? String(id) : []))}
          onCloseClick={this.store.onAddressSelectNewVisibleChange}
          onOkClick={this.store.takeRegions}
        />
      </View>
    );
  }
}

function SaveBar({ save }: { save: (close: () => void) => Promise<void> }) {
  const close = useWayOn(() => msg.emit('router: back'));
  return <SubmitBar text="保存" onClick={() => save(close)} />;
}

export default CacheDecorator()(StoreProvider(AddressEditStore)(ReceiveAddressEditShop));
