import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { CompanyForm } from '~/tykit/biz/account/CompanyForm';
import { UNDER_REVIEW } from '~/tykit/biz/account/company';
import { ReviewNotice } from '~/tykit/biz/account/ReviewNotice';
import { LongButton } from '~/tykit/buttons/LongButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { Text } from '~/tykit/Text';
import { ImproveIepInfoStore } from './store';

const AuditNotice = Relax<ImproveIepInfoStore>()(
  ['enterpriseCheckState', 'enterpriseCheckTip'],
  ({ relaxProps: { enterpriseCheckState, enterpriseCheckTip } }) =>
    enterpriseCheckState === UNDER_REVIEW ? (
      <ReviewNotice icon="time" title="您提交的账户信息正在审核中，请耐心等待。" lines={[]} />
    ) : (
      <ReviewNotice
        icon="alert"
        title="您提交的账户信息审核未通过！"
        lines={[
          <>
            原因是:<Text style={{ color: theme.getThemeColor() }}>{enterpriseCheckTip}</Text>
          </>,
          '请您修改公司信息后重新提交',
        ]}
      />
    ),
);

const Company = Relax<ImproveIepInfoStore>()(
  [
    'enterpriseInfoVO',
    'enterpriseCheckState',
    'registerLimitType',
    'openFlag',
    'setEnterpriseFieldValue',
    'doEnterpriseSubmit',
  ],
  ({
    relaxProps: { enterpriseInfoVO, enterpriseCheckState, setEnterpriseFieldValue, doEnterpriseSubmit, ...limits },
  }) => {
    const isReadOnly = enterpriseCheckState === UNDER_REVIEW;
    return (
      <>
        <Rows>
          <View style={styles.heading}>
            <Text accessibilityRole="header" style={styles.title}>
              企业用户注册
            </Text>
            <Text style={{ fontSize: 12, color: look.soft }}>填写公司信息</Text>
          </View>
          <CompanyForm {...limits} info={enterpriseInfoVO} disabled={isReadOnly} onChange={setEnterpriseFieldValue} />
        </Rows>
        {!isReadOnly && <LongButton text="提交" onClick={doEnterpriseSubmit} />}
      </>
    );
  },
);

/** An enterprise learns how the review of its information stands, and corrects what was refused. */
class ImproveIepInfo extends Component<ScreenProps<'ImproveIepInfo'>> {
  store!: ImproveIepInfoStore;

  override componentDidMount() {
    return this.#load();
  }
  #load = () => this.store.init(this.props.route.params.customerId ?? '');

  override render() {
    const state = this.store.state();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="完善企业账户信息" />
        {state.get('isFailed') ? (
          <LoadFailed onRetry={this.#load} />
        ) : !state.get('customerId') ? (
          <Loading />
        ) : (
          <FormScroll>
            <AuditNotice />
            <Company />
          </FormScroll>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  heading: {
    padding: look.edge,
    gap: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
  },
  title: { fontSize: 16, fontWeight: '600' },
});

export default CacheDecorator()(StoreProvider(ImproveIepInfoStore)(ImproveIepInfo));
