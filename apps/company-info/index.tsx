import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { BusinessEmployeeNumPicker, BusinessIndustryPicker } from '~/tykit/biz/account/enterprise';
import { findBusinessIndustryName } from '~/tykit/biz/account/industries';
import { findBusinessNatureName } from '~/tykit/biz/account/natures';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { findBusinessEmployeeNumValue } from './employees';
import { CompanyInfoStore } from './store';

const label = { fontSize: 14 };

const CompanyForm = Relax<CompanyInfoStore>()(['iepInfo', 'setIepInfo'], ({ relaxProps: { iepInfo, setIepInfo } }) => {
  const { businessNatureType, enterpriseName, businessEmployeeNum, businessIndustryType } = iepInfo;
  return (
    <Rows>
      <FormItem
        labelName="公司性质"
        placeholder={findBusinessNatureName(businessNatureType) ?? ''}
        labelStyle={label}
        textStyle={styles.fixed}
      />
      <FormItem labelName="公司名称" placeholder={enterpriseName ?? ''} labelStyle={label} textStyle={styles.fixed} />
      <BusinessEmployeeNumPicker
        value={businessEmployeeNum ? [businessEmployeeNum] : undefined}
        onChange={([value]) => setIepInfo({ businessEmployeeNum: value })}
      >
        <FormSelect
          label="企业人数"
          placeholder="请选择"
          selected={{ value: findBusinessEmployeeNumValue(businessEmployeeNum) }}
        />
      </BusinessEmployeeNumPicker>
      <BusinessIndustryPicker
        value={businessIndustryType ? [businessIndustryType] : undefined}
        onChange={([value]) => setIepInfo({ businessIndustryType: value })}
      >
        <FormSelect
          label="企业行业"
          placeholder="请选择"
          selected={{ value: findBusinessIndustryName(businessIndustryType) }}
        />
      </BusinessIndustryPicker>
    </Rows>
  );
});

/** What the mall knows of an enterprise customer's company. */
class CompanyInfo extends Component {
  store!: CompanyInfoStore;

  override componentDidMount() {
    return this.store.init();
  }
  override render() {
    const face = this.store.state().get('face');
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="公司信息" />
        {face === 'loading' && <Loading />}
        {face === 'failed' && <LoadFailed onRetry={this.store.init} />}
        {face === 'company' && (
          <>
            <CompanyForm />
            <SubmitBar text="保存" onClick={this.store.updateIepInfo} />
          </>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fixed: { fontSize: 14, fontWeight: '400', color: look.soft },
});

export default CacheDecorator()(StoreProvider(CompanyInfoStore)(CompanyInfo));
