import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '../../core/msg';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import { StoreProvider } from '../../core/state/store';
import { AgreementPage } from '../../tykit/account/AgreementPage';
import { Header } from '../../tykit/Header';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { RegisterAgreementStore } from './store';

const TITLE = '注册协议';

/** What everybody agrees to who registers. */
class RegisterAgreement extends Component {
  store!: RegisterAgreementStore;

  override componentDidMount() {
    return this.store.init();
  }
  override render() {
    const state = this.store.state();
    if (state.get('isFailed'))
      return (
        <View style={{ flex: 1, backgroundColor: look.card }}>
          <Header title={TITLE} barColor="dark-content" />
          <LoadFailed onRetry={this.store.init} />
        </View>
      );
    return <AgreementPage title={TITLE} html={state.get('agreementString')} onClose={() => msg.emit('router: back')} />;
  }
}

export default CacheDecorator()(StoreProvider(RegisterAgreementStore)(RegisterAgreement));
