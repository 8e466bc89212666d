import { Component } from 'react';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { StoreProvider } from '~/core/state/store';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';
import { RegisterAgreementStore } from './store';

/** What everybody agrees to who registers. */
class RegisterAgreement extends Component {
  store!: RegisterAgreementStore;

  override componentDidMount() {
    return this.store.init();
  }
  override render() {
    const state = this.store.state();
    return (
      <AgreementPage
        title="注册协议"
        html={state.get('agreementString')}
        onRetry={state.get('isFailed') ? this.store.init : undefined}
        onClose={() => msg.emit('router: back')}
      />
    );
  }
}

export default CacheDecorator()(StoreProvider(RegisterAgreementStore)(RegisterAgreement));
