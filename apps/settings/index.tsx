import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { StoreProvider } from '~/core/state/store';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { SettingsList } from './components/SettingsList';
import { ShareApp } from './components/ShareApp';
import { SettingsStore } from './store';

/** The settings, for customers and visitors. */
class Settings extends Component {
  store!: SettingsStore;
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on('avatar:edit', () => void this.store.init());
    return this.store.init();
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    const { show } = this.store;
    const { isLoading, layer, registerContent, privacyPolicyContent } = this.store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="设置" accessibilityLabel={AccessibilityLabel.SETTING.BACK} onLeftMenuPress={openUserCentre} />
        {isLoading && <Loading />}
        <SettingsList />
        <ShareApp />
        {layer === 'agreement' && <AgreementPage title="用户协议" html={registerContent} onClose={() => show()} />}
        {layer === 'privacy' && <AgreementPage title="隐私政策" html={privacyPolicyContent} onClose={() => show()} />}
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(SettingsStore)(Settings));
