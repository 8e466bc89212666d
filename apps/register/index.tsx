import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { StoreProvider } from '~/core/state/store';
import { RegionPanel } from '~/tykit/biz/account/PersonFields';
import { FormScroll } from '~/tykit/form/FormScroll';
import { look } from '~/tykit/look';
import { EnterpriseAgreementLayer, RegisterAgreementLayer } from './components/AgreementLayers';
import { EnterpriseRegisterForm } from './components/EnterpriseRegisterForm';
import { CompletionForm, RegisterForm } from './components/RegisterForm';
import { RegisterHeader } from './components/RegisterHeader';
import { RegisterStore } from './store';

/** Registers a new customer, a person or an enterprise. */
class Register extends Component {
  store!: RegisterStore;

  override componentDidMount() {
    return this.store.init();
  }

  override render() {
    const state = this.store.state();
    const Form = state.get('showEnterprise')
      ? EnterpriseRegisterForm
      : state.get('showImproveInfo')
        ? CompletionForm
        : RegisterForm;
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <RegisterHeader />
        <FormScroll>
          <Form />
        </FormScroll>
        {state.get('pickerShow') && (
          <RegionPanel
            detail={state.get('customerDetail')}
            onClose={() => this.store.set({ pickerShow: false })}
            onChoose={(region, areaInfo) => {
              this.store.changeCustomerDetail(region);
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
