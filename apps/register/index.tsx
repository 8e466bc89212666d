import { Component } from 'react';
import { ScrollView, View } from 'react-native';
import { msg } from '../../core/msg';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import { StoreProvider } from '../../core/state/store';
import { RegionPanel } from '../../tykit/account/PersonFields';
import type { PersonDetail } from '../../tykit/account/records';
import { Header } from '../../tykit/Header';
import { look } from '../../tykit/look';
import { EnterpriseAgreementLayer, RegisterAgreementLayer } from './components/AgreementLayers';
import { EnterpriseRegisterForm } from './components/EnterpriseRegisterForm';
import { CompletionForm, RegisterForm } from './components/RegisterForm';
import { RegisterStore } from './store';

/** A new customer, a person or an enterprise. */
class Register extends Component {
  store!: RegisterStore;

  override componentDidMount() {
    return this.store.init();
  }

  override render() {
    const { showEnterprise, showImproveInfo, pickerShow, customerDetail } = this.store.state().toObject();
    const Form = showEnterprise ? EnterpriseRegisterForm : showImproveInfo ? CompletionForm : RegisterForm;
    const isFirstForm = Form === RegisterForm;
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <Header
          title={showEnterprise ? '企业用户注册' : showImproveInfo ? '完善账户信息' : '新用户注册'}
          barColor="dark-content"
          onLeftMenuPress={isFirstForm ? () => msg.emit('router: back') : this.store.toggleBackLogin}
        />
        <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets>
          <Form />
        </ScrollView>
        {pickerShow && (
          <RegionPanel
            detail={customerDetail.toObject() as PersonDetail}
            onClose={() => this.store.set({ pickerShow: false })}
            onChoose={([provinceId, cityId, areaId, streetId], areaInfo) => {
              this.store.changeCustomerDetail({ provinceId, cityId, areaId, streetId });
              this.store.set({ areaInfo });
            }}
          />
        )}
        <RegisterAgreementLayer />
        <EnterpriseAgreementLayer />
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(RegisterStore)(Register));
