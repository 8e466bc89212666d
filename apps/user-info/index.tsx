import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { StoreProvider } from '~/core/state/store';
import { AddressSelect } from '~/tykit/biz/region/AddressSelect';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { GiftEntry, GiftModal } from './components/GiftModal';
import { UserInfoForm } from './components/UserInfoForm';
import { UserInfoStore } from './store';

/** The customer's profile. Fields that are edited on separate screens are saved here, too. */
class UserInfo extends Component {
  store!: UserInfoStore;
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on('userinfo:refresh', () => void this.store.getLocal());
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    const { store } = this;
    const { userInfo, pickerShow } = store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="基础信息" renderRight={() => <GiftEntry />} />
        <LoadedPart load={store.init}>
          {() => (
            <>
              <UserInfoForm />
              <SubmitBar text="保存" onClick={store.updateUserInfo} />
            </>
          )}
        </LoadedPart>
        {pickerShow && (
          <AddressSelect
            title="地址选择"
            areaIds={[userInfo?.provinceId, userInfo?.cityId, userInfo?.areaId, userInfo?.streetId]}
            onCancel={() => store.changePickerShow(false)}
            onSelect={store.saveArea}
          />
        )}
        <GiftModal />
      </View>
    );
  }
}

export default StoreProvider(UserInfoStore)(UserInfo);
