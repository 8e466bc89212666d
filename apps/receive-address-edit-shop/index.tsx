import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { AddressSelectNew } from './components/address-select-new';
import { UserAddressEditShopPart } from './components/UserAddressEditShopPart';
import { AddressEditStore } from './store';

/** Writes a new delivery address, or changes the one that the route names. */
class ReceiveAddressEditShop extends Component<ScreenProps<'UserAddressEditShop'>> {
  store!: AddressEditStore;
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on('userAddressEditShopRouter: back', () => void this.store.takeMapPick());
    return this.#load();
  }
  override componentWillUnmount() {
    this.#off();
  }
  #load = () => this.store.init(this.props.route.params?.addressId);

  #renderBody() {
    const { isFailed, isLoading } = this.store.state().toObject();
    if (isFailed) return <LoadFailed onRetry={() => void this.#load()} />;
    // Whoever writes a new address doesn't wait.
    if (isLoading && this.#isOld()) return <Loading />;
    return (
      <>
        <UserAddressEditShopPart />
        <SubmitBar text="保存" onClick={this.store.saveAddress} />
      </>
    );
  }
  #isOld = () => Number(this.props.route.params?.addressId ?? -1) !== -1;

  override render() {
    const { address, isAddressSelectNew } = this.store.state().toObject();
    const { provinceId, cityId, areaId, streetId } = address;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={this.#isOld() ? '编辑收货地址' : '新增收货地址'} />
        {this.#renderBody()}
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

export default CacheDecorator()(StoreProvider(AddressEditStore)(ReceiveAddressEditShop));
