import { Component } from 'react';
import { StoreProvider } from '~/core/state/store';
import { AgreementText } from '~/tykit/biz/account/AgreementPage';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { RegisterAgreementStore } from './store';

/** The agreement for new customers. */
class RegisterAgreement extends Component {
  store!: RegisterAgreementStore;

  override render() {
    return (
      <LoadedPage title="注册协议" load={this.store.init}>
        {() => <AgreementText html={this.store.state().get('agreementString')} />}
      </LoadedPage>
    );
  }
}

export default StoreProvider(RegisterAgreementStore)(RegisterAgreement);
