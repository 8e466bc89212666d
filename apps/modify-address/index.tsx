import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { AddressChoice } from './AddressChoice';
import { ModifyAddressStore } from './store';

const RULES = '修改地址只能原价修改且只能修改一次，若因商品已经发货，运费发生变化等原因导致修改地址失败，请您谅解';

/** Shows the order's present address, and offers other ones. */
class ModifyAddress extends Component<ScreenProps<'ModifyAddress'>> {
  store!: ModifyAddressStore;

  #load = () => this.store.query(this.props.route.params.id, this.props.route.params.addressInfo);
  override componentWillUnmount() {
    this.store.leave();
  }

  override render() {
    const { store } = this;
    const { addressList, failType } = store.state().toObject();
    const { detailAddress = '', name = '', phone = '' } = this.props.route.params.addressInfo ?? {};
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="修改地址" />
        <HintBar text={RULES} />
        <View style={styles.before}>
          <Text style={styles.soft}>原地址:</Text>
          <Text style={{ lineHeight: 20 }}>{detailAddress}</Text>
          <Text style={styles.soft}>{`${name}  ${phone}`}</Text>
        </View>
        <View style={{ flex: 1 }}>
          <LoadedPart load={this.#load}>{() => <AddressChoice />}</LoadedPart>
        </View>
        <SubmitBar text="提交修改" disabled={!addressList.length} onClick={store.submit} />
        <TyModal
          type="tip"
          visible={Boolean(failType)}
          title="修改失败"
          content={failType}
          onOk={store.closeFailure}
          onCancel={store.closeFailure}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  before: { padding: look.edge, gap: 4, backgroundColor: look.card },
  soft: { fontSize: 12, color: look.soft },
});

export default StoreProvider(ModifyAddressStore)(ModifyAddress);
