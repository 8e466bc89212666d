import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { CompanyForm } from '~/tykit/biz/account/CompanyForm';
import { UNDER_REVIEW } from '~/tykit/biz/account/company';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { LongButton } from '~/tykit/buttons/LongButton';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { RegisterStore } from '../store';
import { AgreementNote } from './AgreementLayers';
import { RegisterFields } from './RegisterFields';

/** An enterprise registers in two steps: its account, then the company. */
export const EnterpriseRegisterForm = Relax<RegisterStore>()(
  ['showEnterpriseMoreInfo', 'toggleShowEnterpriseAgreement', 'toggleEnterprise', 'doEnterpriseRegister'],
  ({
    relaxProps: { showEnterpriseMoreInfo, toggleShowEnterpriseAgreement, toggleEnterprise, doEnterpriseRegister },
  }) =>
    showEnterpriseMoreInfo ? (
      <CompanyPart />
    ) : (
      <View style={{ paddingHorizontal: 40, paddingTop: 24 }}>
        <RegisterFields passwordLength={16} />
        <MainButton text="下一步" onClick={doEnterpriseRegister} />
        <AgreementNote name="《企业会员注册协议》" onPress={toggleShowEnterpriseAgreement} />
        <Tap
          label="个人用户注册"
          onPress={toggleEnterprise}
          style={{ marginTop: look.gap, height: 40, justifyContent: 'center' }}
        >
          <Text style={{ color: look.soft }}>个人用户注册</Text>
        </Tap>
      </View>
    ),
);

const CompanyPart = Relax<RegisterStore>()(
  [
    'enterpriseInfoVO',
    'enterpriseCheckState',
    'isRefused',
    'enterpriseCheckTip',
    'registerLimitType',
    'openFlag',
    'setEnterpriseFieldValue',
    'doEnterpriseSubmit',
  ],
  ({ relaxProps: { enterpriseInfoVO, enterpriseCheckState, isRefused, enterpriseCheckTip, ...props } }) => {
    const { setEnterpriseFieldValue, doEnterpriseSubmit, ...limits } = props;
    const isUnderReview = enterpriseCheckState === UNDER_REVIEW;
    const refusal = isRefused && (enterpriseCheckTip || '您提交的账户信息审核未通过！');
    return (
      <>
        <Text style={{ padding: look.edge, color: refusal ? theme.getThemeColor() : look.soft }}>
          {isUnderReview ? '您提交的公司信息正在审核中，请耐心等待。' : refusal || '请填写公司信息'}
        </Text>
        <CompanyForm {...limits} info={enterpriseInfoVO} disabled={isUnderReview} onChange={setEnterpriseFieldValue} />
        <LongButton text="提交" disabled={isUnderReview} onClick={doEnterpriseSubmit} />
      </>
    );
  },
);
